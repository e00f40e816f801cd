#pragma once
#include "match/controllers/MatchSession.h"
#include "runtime/BaseMediator.h"

namespace match {

// A pop-up over the running match: how both sides play ("openType" CHAKAN), or advice on tactics (any other).
class MatchAdditionalView : public BaseView {
 public:
  MatchAdditionalView(BaseMediator& mediator, MatchSession& session);

 private:
  void showSide(MatchSession& session, bool home);
};

}  // namespace match
