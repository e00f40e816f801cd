#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "module/coachMatch/CoachMatchProxy.h"

// What is known of the selected opponent, and the stars and the cup of its league.
class OpponentPanel {
 public:
  OpponentPanel(Ref<Container> ui, Ref<LayoutPack> pack, CoachMatchProxy& proxy);

  void showOpponent(const CoachMatchVO* opponent);  // null: nobody
  void showLeague();                                // the proxy's `listItem`

 private:
  void showAchievement(const Value& answer);
  void offerCup(int achievementId);
  void requestForLeague(int command);
  void setText(const std::string& field, const std::string& text) { ui_->child<TextField>(field)->text = text; }

  const Ref<Container> ui_;
  const Ref<LayoutPack> pack_;
  CoachMatchProxy& proxy_;
  const Ref<WidgetList> drops_;
  Scope& scope_;  // of `ui_`
};
