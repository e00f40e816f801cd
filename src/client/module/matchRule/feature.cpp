#include "runtime/Feature.h"

#include "layout/LayoutPack.h"
#include "model/table/MatchTypeVO.h"
#include "utils/texts.h"

namespace {
// A competition's name and rules. The layout has those of the all-star war; no other one has any yet.
struct MatchRuleView : BaseView {
  explicit MatchRuleView(BaseMediator& mediator)
      : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_match_rule")) {
    constexpr int notOpenYet = 51048;
    ui()->child<Button>("btn_close")->on(Event::triggered, scope(), [this](Event&) { onClose(); });
    Value type = mediator.openBody()["matchTypeVO"];
    if (type.isNull()) return;
    std::string title = ui()->child<TextField>("window_title")->text = type["name"].toText();
    if (type["id"].toInt() != MatchTypeVO::allStars)
      ui()->child<TextField>("rule_text")->text = title + Quick::getLanguage(notOpenYet);
  }
};
}  // namespace

const Feature matchRuleFeature = screen<MatchRuleView>(
    {.stem = "MatchRule", .life = Feature::wholeRun, .kind = Feature::dialog, .leavesTopAlone = true});
