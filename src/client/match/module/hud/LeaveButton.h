#pragma once
#include "layout/Button.h"
#include "match/controllers/MatchSession.h"

namespace match {

// Leaves a live match, and skips the rest of a recording or a replay.
class LeaveButton {
 public:
  LeaveButton(Ref<Button> button, MatchSession& session, std::function<void()> skipping);
  const Ref<Button> matchOverBtn;

  void onOtherSkip();  // the opponent has left
  void withdrawQuestion() const;

 private:
  void leaveLive();
  void askToGiveUp();
  void skip(double timeOutMs = 0) const;  // to the end; the server is asked unless it is done with the match

  MatchSession& session_;
  std::weak_ptr<Container> question_;  // whether he wants to leave
};

}  // namespace match
