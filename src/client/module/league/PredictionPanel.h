#pragma once
#include "components/Components.h"
#include "module/league/LeaguePanel.h"

// The fixtures, and the bar that makes a bet of the picks.
class PredictionPanel : public LeaguePanel {
 public:
  PredictionPanel(Ref<LayoutPack> pack, LeagueProxy& proxy);

  void fill();
  void updateOne(int index);
  Ref<Node> firstLookButton() const;

 private:
  void onTap(const std::string& button);
  void showBar();
  void offerBet();

  const Ref<Container> bar_;
  const Ref<WidgetList> list_;
};
