/*
 * Registers the national team screen. Its proxy asks for the team's players by the body's "teamId"
 * on connection, and its mediator builds the view and goes back to the choice of nations, whatever
 * name it is given.
 */
#include "runtime/Feature.h"

#include "module/teamShow/TeamShowView.h"
#include "quick/squad.h"

namespace {
struct TeamShowProxy : BaseProxy {
  TeamShowProxy() : BaseProxy("TeamShowProxy") {}
  void connection(const OpenBody& body) override { Quick::getPlayerByTeam(*this, body["teamId"].toInt()); }
};

struct TeamShowMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<TeamShowView>(*this); }
  void back(ModuleName) override { BaseMediator::back("NationModule"); }
};
}  // namespace

const Feature teamShowFeature =
    screen<TeamShowMediator, TeamShowProxy>({.stem = "TeamShow", .title = "国家详情", .life = Feature::wholeRun});
