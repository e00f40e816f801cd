#pragma once
#include "components/Components.h"
#include "module/playerUpgrade/StarPage.h"
#include "module/playerUpgrade/Trainee.h"
#include "module/playerUpgrade/TrainingPage.h"
#include "runtime/BaseView.h"

// The national team's players in a row, the chosen one on the grass, and beside it two tabs on which he gets better.
class PlayerUpgradeView : public BaseView {
 public:
  explicit PlayerUpgradeView(BaseMediator& mediator);
  void fill();        // the players
  void showPlayer();  // the chosen one
  void update();      // the same, and his power counts to what it has become
  void showByAnimation() override;
  void hideByAnimation() override;
  void release() override;

 private:
  PlayerUpgradeProxy& proxy() const;
  Ref<WidgetList> buildList();
  void updateContainer(const std::string& tab) override;
  void updateLayout() override;
  void followTraining();
  void addGuideHooks();
  void onTriggered(const Node& target);
  void choose();
  void showTeamPower();

  const Ref<Container> experience_, levelUp_, starUp_;
  TrainingPage training_;
  StarPage stars_;
  const Ref<WidgetList> players_;
  const Ref<Showroom> window_;
  std::optional<Trainee> trainee_;
  PlayerVO shown_;
  int teamPower_ = 0;
};
