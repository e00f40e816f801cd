#pragma once
#include "match/controllers/MatchSession.h"
#include "runtime/BaseView.h"

namespace match {

// The two teams face to face, while the 3D window is built.
class MatchLoadingView : public BaseView {
 public:
  MatchLoadingView(BaseMediator& mediator, MatchSession& session);

 private:
  void fillSide(const std::string& side, const std::string& name, const std::string& emblem, double power);
  void fillRatings(const MatchPlayersInfo& list, bool home, bool isOwn);
  void slideIn(const std::string& side, double from);
};

}  // namespace match
