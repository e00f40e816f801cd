/*
 * Shows the national team named by "teamId" in a view built from a plain sprite, with no view
 * class of its own. The factory at the end hands the opening body to the mediator, which reads the
 * id when the view is created.
 */
#include "layout/LayoutPack.h"
#include "quick/nation.h"
#include "runtime/BaseMediator.h"

namespace {
// One national team, looked at from the choice of them all. The body says which: "teamId".
class TeamReplaseMediator : public BaseMediator {
 public:
  explicit TeamReplaseMediator(Ref<OpenBody> body) : BaseMediator("TeamReplaseMediator", std::move(body)) {
    title = "球队";
  }

  Ref<BaseView> createView() override {
    auto view = make<BaseView>(this, layoutPack()->createSprite("spr_team_show_ui"));
    Quick::showNation(openBody()["teamId"].toInt(), *view->ui()->child<LayoutSprite>("teamDetail"), *layoutPack());
    view->on(Event::triggered, view->scope(), [this](Event& event) {
      if (event.target->name == "close") back("");
    });
    return view;
  }

  // Whatever name is passed, the way leads to the choice of nations, so the close button can pass
  // an empty one.
  void back(const std::string&) override { BaseMediator::back("NationModule"); }
};
}  // namespace

Ref<BaseMediator> createTeamReplaseMediator(Ref<OpenBody> body) { return make<TeamReplaseMediator>(std::move(body)); }
