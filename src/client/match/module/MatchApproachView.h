#pragma once
#include "lineup/MatchFormationItem.h"
#include "match/controllers/MatchSession.h"
#include "runtime/BaseView.h"

namespace match {

// Both line-ups, revealed row by row: over a backdrop before the kick-off, and over the pitch when a script asks.
class MatchApproachView : public BaseView {
 public:
  MatchApproachView(BaseMediator& mediator, MatchSession& session);
  void openView() override;

 private:
  void fill(const MatchPlayersInfo& list);
  void startTweens(std::function<void()> revealed);
  void endTweens(std::function<void()> gone);
  void startMatch();
  void revealInMatch(int frame);

  MatchSession& session_;
  Ref<Node> backdrop_, shade_;  // the backdrop until the match can be seen
  const Ref<Container> panel_;
  const double restingY_;
  MatchFormationItem home_, away_;
};

}  // namespace match
