#include "runtime/Feature.h"

#include "layout/LayoutPack.h"
#include "model/Manager.h"
#include "quick/guide.h"
#include "quick/nation.h"
#include "runtime/SceneFrame.h"

namespace {
// One national team: the manager's own, or one from the choice of them all. The body says which: "teamId".
class TeamReplaseMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;

  Ref<BaseView> createView() override {
    constexpr int lastStepWithoutBuying = 1024;
    if (Quick::guideID() <= lastStepWithoutBuying) {
      enableSceneResources(false);
      buying_.emplace(scope(), [] { enableSceneResources(true); });
    }
    auto view = make<BaseView>(this, layoutPack()->createSprite("spr_team_show_ui"));
    Quick::showNation(openBody()["teamId"].toInt(), *view->ui()->child<Container>("teamDetail"), *layoutPack());
    view->on(Event::triggered, view->scope(), [this](Event& event) {
      if (event.target->name == "close") back("");
    });
    return view;
  }

  void back(ModuleName) override {
    if (Quick::roleVO()->warTeamId == 0) return BaseMediator::back("NationModule");
    BaseMediator::back("MainScreenModule");
  }

 private:
  std::optional<AtEnd> buying_;  // comes back with the screen's end
};
}  // namespace

const Feature teamReplaseFeature = screen<TeamReplaseMediator>({.stem = "TeamReplase", .title = "球队"});
