#include "runtime/Feature.h"

#include "layout/LayoutPack.h"
#include "model/CurrentMatch.h"
#include "quick/matchRoad.h"

namespace {
// What has come of a stake. After the match's end its button leads on to the screen that follows the match.
struct MatchGuessResultView : BaseView {
  explicit MatchGuessResultView(BaseMediator& mediator)
      : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_guess_result_ui")) {
    ui()->child<Button>("leave")->on(Event::triggered, scope(),
                                     [this](Event&) { the<CurrentMatch>().matchEnd ? Quick::matchEnd() : onClose(); });
  }
};
}  // namespace

const Feature matchGuessResultFeature = screen<MatchGuessResultView>(
    {.stem = "MatchGuessResult", .life = Feature::wholeRun, .kind = Feature::dialog, .leavesTopAlone = true});
