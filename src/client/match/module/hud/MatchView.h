#pragma once
#include "layout/LayoutPack.h"
#include "match/controllers/MatchSession.h"
#include "runtime/BaseMediator.h"

namespace match {

// The screen over the 3D match.
class MatchView : public BaseView {
 public:
  MatchView(BaseMediator& mediator, MatchSession& session)
      : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_match_ui")) {
    hear(MatchEvent::OUTPUT_TIME, [this](const std::string& time) { ui()->child<TextField>("timeTf")->text = time; });
    hear(MatchEvent::OUTPUT_SCORE, [this, &session] {
      ui()->child<TextField>("redScoreTf")->text = std::to_string(session.playback.redScore);
      ui()->child<TextField>("blueScoreTf")->text = std::to_string(session.playback.blueScore);
    });
  }
};

}  // namespace match
