#pragma once
#include "components/Components.h"
#include "module/playerUpgrade/GrowthLines.h"
#include "module/playerUpgrade/StarPage.h"
#include "module/playerUpgrade/TrainingPage.h"
#include "runtime/BaseView.h"

// The national team's players in a row, the chosen one on his card, and beside it two tabs on which he gets better.
// Whatever he gains is shown.
class PlayerUpgradeView : public BaseView {
 public:
  explicit PlayerUpgradeView(BaseMediator& mediator);
  void fill();        // the players
  void showPlayer();  // the chosen one
  void update();      // the same, and what he has gained since
  void release() override;

 private:
  PlayerUpgradeProxy& proxy() const;
  Ref<WidgetList> buildList();
  void updateContainer(const std::string& tab) override;
  void onTriggered(const Node& target);
  void choose();
  void celebrate(const PlayerVO& before);
  void showExperience(double ratio);
  void showTeamPower();

  const Ref<Container> card_, experience_, levelUp_, starUp_;
  TrainingPage training_;
  StarPage stars_;
  GrowthLines growth_;
  const Ref<WidgetList> players_;
  const Ref<Container> ground_;  // below the frame of all screens
  PlayerVO shown_;
  int teamPower_ = 0;
};
