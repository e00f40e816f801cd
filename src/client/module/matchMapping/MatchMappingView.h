#pragma once
#include "model/wire/MatchDataVo.h"
#include "runtime/BaseView.h"

// The wait in a room: for an opponent, and then for the count-down to the line-up.
class MatchMappingView : public BaseView {
 public:
  explicit MatchMappingView(BaseMediator& mediator);
  void onPeople(int count);  // in the room

 private:
  void onTap(const std::string& name);
  Ref<MemberVO> memberAt(int position) const;
  void showMembers();
  void onPoints(const Value& sides);
  void showPoints();
  void hidePoints();
  void countDown(int seconds);
  void countOne();
  void resumeWaiting();

  const Ref<Clip> pairing_;
  const Ref<TextField> clock_;
  Ref<MatchDataVo> room_;
  Value points_;  // of both sides, as the server has told them
  bool matched_ = false;
  int waited_ = 0, secondsLeft_ = 0;
  Timer waiting_{1000};
  Ref<Clip> digits_;
  std::unique_ptr<Scope> countdown_;
};
