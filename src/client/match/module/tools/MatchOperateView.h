#pragma once
#include "match/controllers/MatchSession.h"
#include "runtime/BaseView.h"
#include "widget/Slider.h"

namespace match::tools {

// Over a match: its frame counters, and at test level 2 a slider, pause and replay.
class MatchOperateView : public BaseView {
 public:
  MatchOperateView(BaseMediator& mediator, MatchSession& session);

 private:
  void wirePlayback();
  void showFrame();

  MatchSession& session_;
  const Ref<Slider> slider_;
  bool seeking_ = false;
  AtEnd atEndOfSession_;
};

}  // namespace match::tools
