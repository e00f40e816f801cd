#pragma once
#include "module/playerUpgrade/ExpCardDialog.h"
#include "module/playerUpgrade/UpgradePage.h"

// What the chosen player can do, and how he trains: for gold, which takes its time and a position on the ground, for
// diamonds, or with the cards of the bag.
class TrainingPage : public UpgradePage {
 public:
  TrainingPage(Ref<Container> page, PlayerUpgradeProxy& proxy, Ref<LayoutPack> pack);
  void update();
  std::function<void()> trainingOver;       // somebody's time is up
  std::function<void(bool trains)> onTick;  // each second and at each update, of the chosen player

 private:
  void onTriggered(const std::string& button);
  void upgradeGround();
  void addPosition();
  void trainForGold();
  void trainForDiamonds();
  void trainWithCards();
  void endNow();
  void onClock(double serverTime);
  int groundLevel() const { return proxy_.trainingGroundVO->groundLevel; }

  std::unique_ptr<ExpCardDialog> cards_;
};
