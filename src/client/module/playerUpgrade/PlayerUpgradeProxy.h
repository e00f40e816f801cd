#pragma once
#include "model/PlayerVO.h"
#include "model/wire/PlayerDTO.h"
#include "model/wire/PlayerTrainerVO.h"
#include "model/wire/TrainingGroundVO.h"
#include "runtime/BaseProxy.h"

// The training ground, who trains there, and what else makes a player better. Announces each answer.
class PlayerUpgradeProxy : public BaseProxy {
 public:
  static constexpr Notification<> GROUND{"1400"};
  static constexpr Notification<> GROUND_UPGRADED{"1401"};
  static constexpr Notification<> PLACE_ADDED{"1402"};
  static constexpr Notification<> GOLD_TRAINING{"1403"};
  static constexpr Notification<> DIAMOND_TRAINING{"1404"};
  static constexpr Notification<> CARD_TRAINING{"1405"};
  static constexpr Notification<> TRAINING_ENDED{"1406"};
  static constexpr Notification<> STAR_TRIED{"1327"};
  static constexpr Notification<> STARS_TRIED{"1328"};
  static constexpr Notification<> SKILL_FOR_GOLD{"1330"};
  static constexpr Notification<> SKILL_FOR_BOOKS{"1331"};
  static constexpr Notification<> CHANCE_RAISED{"1335"};
  PlayerUpgradeProxy() : BaseProxy("PlayerUpgradeProxy") {}

  Ref<TrainingGroundVO> trainingGroundVO = make<TrainingGroundVO>();  // all zero before the server has told
  std::map<int, Ref<PlayerTrainerVO>> trainingPlayerMap;              // by player
  int diamondTrainTimes = 0;                                          // today
  Ref<PlayerVO> curPlayer;                                            // whom the manager has chosen

  bool isBetter = false;  // whether the last try at a star has brought one

  // Of the chosen player, by one of their two commands.
  void upgradeStar(int command);
  void upgradeSkill(int command, int skillId);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onGround(const Value& reply);
  void onGroundLevel(const Ref<TrainingGroundVO>& ground);
  void onGroundPosition(const Ref<TrainingGroundVO>& ground);
  void onGoldTraining(const Ref<PlayerTrainerVO>& training);
  void onDiamondTraining();
  void onCardTraining(const Ref<PlayerTrainerVO>& training);
  void onTrainingEnded(const PlayerTrainerVO& training);
  void onStar(const PlayerDTO& player) { takeStars(player, STAR_TRIED); }
  void onStars(const PlayerDTO& player) { takeStars(player, STARS_TRIED); }
  void onChance(const PlayerDTO& player);
  void onSkillForGold(const PlayerSkillDTO& skill) { takeSkill(skill, SKILL_FOR_GOLD); }
  void onSkillForBooks(const PlayerSkillDTO& skill) { takeSkill(skill, SKILL_FOR_BOOKS); }
  void takeGround(const Ref<TrainingGroundVO>& ground);
  void takeTraining(const Ref<PlayerTrainerVO>& training);
  void takeStars(const PlayerDTO& player, const Notification<>& notification);
  void takeSkill(const PlayerSkillDTO& skill, const Notification<>& notification);

  PlayerVO before_;  // the chosen player when the server was asked to make him better
};
