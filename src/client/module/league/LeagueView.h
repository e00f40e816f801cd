#pragma once
#include "module/league/LeagueFormationUI.h"
#include "module/league/LeagueResultUI.h"
#include "module/league/PredictionPanel.h"
#include "module/league/TablePanel.h"
#include "runtime/BaseView.h"

// The league's screen: a clock, and four tabs with a panel each.
class LeagueView : public BaseView {
 public:
  explicit LeagueView(BaseMediator& mediator);

 private:
  enum Tab { predictions, table, results, rules };

  void addGuideHooks();
  void onTap(const Node& target);
  void updateDatas();
  void passSecond(double serverTime);
  void changeTab(Tab tab);
  void showPanel(Tab tab);
  void closeResults();
  void showRewardMarks(const Value& waiting);
  void showFormationUI(const Value& answer);
  void hideFormationUI();
  LeagueProxy& proxy() const;

  Ref<PredictionPanel> predictions_;
  Ref<TablePanel> table_;
  Ref<LeagueResultUI> results_;
  std::array<Ref<LeaguePanel>, 4> panels_;  // by tab
  Tab tab_ = predictions;
  Ref<LeagueFormationUI> formation_;
  enum { notYet, soon, begun } guidedTurn_ = notYet;  // to the second page of `formation_`
};
