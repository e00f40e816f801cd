/*
 * Keeps the state of the training ground and turns server replies into notifications for the
 * screen. Each handler stores what came before it announces it, so listeners read the new state. A
 * try at a star or skill begins with a copy of the chosen player in before_, and the reply is
 * measured against that copy to tell success from failure. upgradeStar() and upgradeSkill() need
 * curPlayer to be set.
 */
#include "module/playerUpgrade/PlayerUpgradeProxy.h"

#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

std::vector<SocketInterest> PlayerUpgradeProxy::listSocketInterests() {
  return {{Cmd::GET_MY_TRAINDING_GROUND, handler<&PlayerUpgradeProxy::onGround>(this)},
          {Cmd::UPGRADE_TRAINGING_GROUND, handler<&PlayerUpgradeProxy::onGroundLevel>(this)},
          {Cmd::ADD_TRAINING_GROUND_POSITION, handler<&PlayerUpgradeProxy::onGroundPosition>(this)},
          {Cmd::PLAYER_GOLD_TRAINER, handler<&PlayerUpgradeProxy::onGoldTraining>(this)},
          {Cmd::PLAYER_DIAMOND_TRAINER, handler<&PlayerUpgradeProxy::onDiamondTraining>(this)},
          {Cmd::PLAYER_CARD_TRAINER, handler<&PlayerUpgradeProxy::onCardTraining>(this)},
          {Cmd::PLAYER_FAST_END_TRAINER, handler<&PlayerUpgradeProxy::onTrainingEnded>(this)},
          {Cmd::UPGRADE_PLAYER_STAR, handler<&PlayerUpgradeProxy::onStar>(this)},
          {Cmd::FAST_UPGRADE_PLYAER_SKILL, handler<&PlayerUpgradeProxy::onStars>(this)},
          {Cmd::ADD_UPDATESTAR_PROBOBILITY, handler<&PlayerUpgradeProxy::onChance>(this)},
          {Cmd::UPGRADE_PLAYER_SKILL_GOLD, handler<&PlayerUpgradeProxy::onSkillForGold>(this)},
          {Cmd::UPGRADE_PLAYER_SKILL_CARD, handler<&PlayerUpgradeProxy::onSkillForBooks>(this)}};
}

void PlayerUpgradeProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO);  // what the line-up is worth follows its players
}

// [the ground, those who train, trainings for diamonds today]
void PlayerUpgradeProxy::onGround(const Value& reply) {
  takeGround(reply[0].record<TrainingGroundVO>());
  // The reply lists who trains now, so those from an earlier reply must go first.
  trainingPlayerMap.clear();
  for (const Value& training : reply[1].items()) takeTraining(training.record<PlayerTrainerVO>());
  diamondTrainTimes = reply[2].toInt();
  Module::SendNotification(GROUND);
}

void PlayerUpgradeProxy::onGroundLevel(const Ref<TrainingGroundVO>& ground) {
  takeGround(ground);
  Module::SendNotification(GROUND_UPGRADED);
  Quick::openPrompt("恭喜你的场地等级提升了，球员特训将获得更多的经验！");
}

void PlayerUpgradeProxy::onGroundPosition(const Ref<TrainingGroundVO>& ground) {
  takeGround(ground);
  Module::SendNotification(PLACE_ADDED);
  Quick::openPrompt("恭喜你的特训位置增加了，你可以对更多的球员进行特训！");
}

void PlayerUpgradeProxy::takeGround(const Ref<TrainingGroundVO>& ground) {
  // Without a ground in the reply the old one stays, so this never puts a null in its place.
  if (ground) trainingGroundVO = ground;
}

void PlayerUpgradeProxy::takeTraining(const Ref<PlayerTrainerVO>& training) {
  // Filed by playerXmlId, so a second training of the same player replaces the first.
  if (training) trainingPlayerMap[training->playerXmlId] = training;
}

void PlayerUpgradeProxy::onGoldTraining(const Ref<PlayerTrainerVO>& training) {
  takeTraining(training);
  Module::SendNotification(GOLD_TRAINING);
}

void PlayerUpgradeProxy::onDiamondTraining() {
  // This handler takes no data from the reply, so the count is kept by hand until onGround() sets
  // it again.
  diamondTrainTimes++;
  Module::SendNotification(DIAMOND_TRAINING);
}

void PlayerUpgradeProxy::onCardTraining(const Ref<PlayerTrainerVO>& training) {
  takeTraining(training);
  Module::SendNotification(CARD_TRAINING);
}

void PlayerUpgradeProxy::onTrainingEnded(const PlayerTrainerVO& training) {
  trainingPlayerMap.erase(training.playerXmlId);
  Module::SendNotification(TRAINING_ENDED);
}

void PlayerUpgradeProxy::upgradeStar(int command) {
  // A copy, since the chosen player himself may have changed by the time the two are compared.
  before_ = *curPlayer;
  request(command, curPlayer->id);
}

void PlayerUpgradeProxy::upgradeSkill(int command, int skillId) {
  before_ = *curPlayer;
  request(command, Value::list({curPlayer->id, skillId}));
}

// A star level may fail, and the player comes back as he was.
void PlayerUpgradeProxy::takeStars(const PlayerDTO& player, const Notification<>& notification) {
  PlayerStatic::updatePlayerVoByDto(player);
  // Level counts before stars: from level 2 with 9 stars to level 3 with 0 is better, as (3, 0) >
  // (2, 9). Set before the notification, since the view reads it to decide on a cheer.
  isBetter = std::pair(player.starLevel, player.stars) > std::pair(before_.starLevel, before_.stars);
  Module::SendNotification(notification);
  Quick::openPrompt(isBetter ? "恭喜升星成功，球员的属性得到了提升！" : "抱歉球员升星失败！");
}

void PlayerUpgradeProxy::onChance(const PlayerDTO& player) {
  PlayerStatic::updatePlayerVoByDto(player);
  Module::SendNotification(CHANCE_RAISED);
}

void PlayerUpgradeProxy::takeSkill(const PlayerSkillDTO& skill, const Notification<>& notification) {
  auto isIt = [&](const PlayerSkillVO& own) { return own.id == skill.skillXmlId; };
  auto& skills = before_.playerSkillVOVec;
  auto old = std::find_if(skills.begin(), skills.end(), isIt);
  // Compared with the copy, so level 4 after 3 is a success, and the same or a lower level a
  // failure.
  bool better = old != skills.end() && skill.skillLevel > old->skillLevel;
  // Nobody may be chosen: a newly built view clears curPlayer.
  if (curPlayer)
    for (PlayerSkillVO& own : curPlayer->playerSkillVOVec)
      if (isIt(own)) own.skillLevel = skill.skillLevel;
  Quick::openPrompt(better ? "恭喜球员技能升级成功！" : "抱歉球员技能升级失败！");
  Module::SendNotification(notification);
}
