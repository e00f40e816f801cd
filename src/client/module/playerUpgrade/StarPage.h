#pragma once
#include "module/playerUpgrade/UpgradePage.h"

struct PlayerStarLevelUpInfo;

// The chosen player's stars, nine small ones for each large one, and the skills that come with the large ones.
class StarPage : public UpgradePage {
 public:
  StarPage(Ref<Container> page, PlayerUpgradeProxy& proxy, Ref<LayoutPack> pack);
  void update();

 private:
  void showCards(const PlayerVO& player);
  void showStars(const PlayerVO& player);
  void showChance(const PlayerVO& player);
  void showSkills(const PlayerVO& player);
  void onTriggered(const std::string& button);
  void addStar(const PlayerVO& player);
  void addStars(const PlayerVO& player);
  void improveChance(const PlayerVO& player);
  void openSkill(const PlayerSkillVO& skill, int quality);
  void upgradeForGold(const PlayerSkillVO& skill);
  void upgradeForBooks(const PlayerSkillVO& skill);
};
