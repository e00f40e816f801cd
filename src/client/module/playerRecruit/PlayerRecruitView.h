#pragma once
#include <array>

#include "module/playerRecruit/PlayerRecruitProxy.h"
#include "runtime/BaseView.h"

// The three who were found, as cards, and those who are talked to. A tap on one opens the menu of what can be done with
// him.
class PlayerRecruitView : public BaseView {
 public:
  explicit PlayerRecruitView(BaseMediator& mediator);
  void refresh(bool reveal);  // the found cards are turned over, one after another
  void release() override;

 private:
  void addGuideHooks();
  Ref<Container> firstCard() const;  // null when that place is empty
  void fillCards();
  void fillSeats();
  void revealNext();
  void showTimes(double serverTime);

  void onTriggered(const Node& target);
  void onPlace(const Node& place, const std::string& tapped, int playerId);
  void searchForDiamonds();
  void unlockSeat();
  void askToRecruit(int playerId);

  PlayerRecruitProxy& proxy() const;
  std::array<int, 3> found() const;
  Ref<PlayerTalkVO> talkAt(size_t seat) const;  // null when nobody sits there

  std::array<Ref<Container>, 3> cards_;
  std::array<Ref<Container>, 6> seats_;
  const Ref<Clip> reveal_;
  size_t revealed_ = 0;
  double serverTime_ = 0;
  std::weak_ptr<Container> searchDialog_, recruitDialog_;
  bool refreshed_ = false;  // the found cards, since the tutorial has asked for a search
};
