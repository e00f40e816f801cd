#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "module/league/LeagueProxy.h"

// A fixture: its picks before the kick-off, the way into the match while it is played, and then its result.
class LeagueRender : public ListRow {
 public:
  LeagueRender(const LayoutPack& pack, LeagueProxy& proxy);
  void setData(const Value& item) override;

 private:
  void onTap(const std::string& button);
  void showPicks(const LeagueRenderVO& fixture);
  void showPlay(const LeagueRenderVO& fixture);
  void showResult(const LeagueRenderVO& fixture);

  LeagueProxy& proxy_;
  const Ref<Container> ui_;
};
