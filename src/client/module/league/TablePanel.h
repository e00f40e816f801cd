#pragma once
#include "module/league/LeaguePanel.h"

// The league table, and the nation that the manager supports this week.
class TablePanel : public LeaguePanel {
 public:
  TablePanel(Ref<LayoutPack> pack, LeagueProxy& proxy);
  void fill(const Value& answer);  // see `LeagueProxy::UPDATE_RANK`

 private:
  void onTap(const Node& target);
  void select(int teamId);
  void offerSupport();
  void offerSupportOf(int teamId);

  std::vector<Ref<Container>> rows_;  // each has its team's id as data
  int supported_ = 0, candidate_ = 0;
};
