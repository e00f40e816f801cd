#pragma once
#include "module/league/LeaguePanel.h"
#include "module/league/LeagueResultRender.h"

// The manager's bets. A tap unfolds one or folds it.
class LeagueResultUI : public LeaguePanel {
 public:
  LeagueResultUI(Ref<LayoutPack> pack, LeagueProxy& proxy);

  void fill(const std::vector<Ref<GuessBetVO>>& bets);
  void recived(int betId);
  void unfold(const LeagueProxy::BetDetail& detail);

 private:
  void onTap(const Node& target);
  Ref<BetEntry> entryOf(int betId) const;  // null when there is none
  void redraw(const Ref<BetEntry>& entry);

  const Ref<WidgetList> list_;
  std::vector<Ref<BetEntry>> entries_;
};
