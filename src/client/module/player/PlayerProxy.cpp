/*
 * Receives the server's replies about players and writes them into Squad or the players
 * themselves, then tells the screens by notification. The order matters: a listener such as
 * PlayerView reads Squad when it hears the notification, so the data must be there first. The
 * reserve and the achievements are asked for by public methods, the buffs on connection, and the
 * replies come back through the handlers listed in listSocketInterests().
 */
#include "module/player/PlayerProxy.h"

#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/notifications.h"
#include "runtime/Module.h"
#include "utils/Log.h"

std::vector<SocketInterest> PlayerProxy::listSocketInterests() {
  return {{Cmd::GET_MY_PLAYER_BY_TEAM, handler<&PlayerProxy::onPlayers>(this)},
          {Cmd::SET_ROLE_PLAYER_DEPUTY, noted()},
          {Cmd::GET_PLAYER_BUFF_XMLID_LIST, handler<&PlayerProxy::onBuffs>(this)},
          {Cmd::UPDATE_PLAYER_PROPERTY, handler<&PlayerProxy::onPlayer>(this)},
          {Cmd::GET_MY_PLAYER_STORAGE, handler<&PlayerProxy::onReserve>(this)},
          {Cmd::PLAYER_MOVE_TO_STORAGE, handler<&PlayerProxy::onToReserve>(this)},
          {Cmd::PLAYER_OUT_STORAGE, handler<&PlayerProxy::onFromReserve>(this)},
          {Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST, handler<&PlayerProxy::onAchievements>(this)},
          {Cmd::GET_PLAYER_COMBO_ID_LIST, handler<&PlayerProxy::onCombos>(this)},
          {Cmd::DISMISSAL_PLAYER, handler<&PlayerProxy::onDismissed>(this)},
          {Cmd::UNLOCK_NATION_PLAYER, handler<&PlayerProxy::onUnlocked>(this)},
          {Cmd::GET_PLAYER_SKILL_LIST, handler<&PlayerProxy::onSkills>(this)}};
}

void PlayerProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  // Follows the base class's own connection step; the reply lands in onBuffs().
  sendData(Cmd::GET_PLAYER_BUFF_XMLID_LIST);
}

void PlayerProxy::getMyPlayerInStorage() { request(Cmd::GET_MY_PLAYER_STORAGE); }

void PlayerProxy::getTeamAchievementIds() { request(Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST); }

void PlayerProxy::onPlayers(const std::vector<Ref<PlayerDTO>>& players) {
  the<Squad>().setPlayers(players);
  Module::SendNotification(NativeEvent::TEAM_PLAYERS);
}

void PlayerProxy::onPlayer(Ref<PlayerDTO> player) {
  if (player) PlayerStatic::updatePlayerVoByDto(*player);
  // Sent even when the reply holds no player, so whoever reads the notification's body must be
  // ready for null.
  Module::SendNotification(NativeEvent::PLAYER_CHANGED, player);
}

void PlayerProxy::onReserve(const std::vector<Ref<PlayerDTO>>& players) {
  the<Squad>().setReserve(players);
  Module::SendNotification(NativeEvent::RESERVE_PLAYERS);
}

void PlayerProxy::onToReserve(const PlayerDTO& player) {
  the<Squad>().moveToReserve(player);
  Module::SendNotification(NativeEvent::MOVED_TO_RESERVE);
}

void PlayerProxy::onFromReserve(const PlayerDTO& player) {
  the<Squad>().moveFromReserve(player);
  Module::SendNotification(NativeEvent::MOVED_FROM_RESERVE);
}

// Unlike the other handlers here, this one sends no notification.
void PlayerProxy::onBuffs(const std::vector<int>& buffIds) { the<Squad>().setBuffs(buffIds); }

void PlayerProxy::onAchievements(const std::vector<int>& ids) {
  // The reply is the complete list: it replaces the former set, so an id missing from it no longer
  // counts as reached.
  the<Squad>().achievements = {ids.begin(), ids.end()};
  Module::SendNotification(NativeEvent::TEAM_ACHIEVEMENTS);
  // Sent besides TEAM_ACHIEVEMENTS, for listeners that follow the fighting strength; onCombos()
  // sends the same.
  Module::SendNotification(NativeEvent::UPDATE_FIGHTVALUE, 0);
}

void PlayerProxy::onCombos(std::vector<int> ids) {
  the<Squad>().combos = std::move(ids);
  Module::SendNotification(NativeEvent::UPDATE_FIGHTVALUE, 0);
}

// [[player id, a skill, a skill, …], …]
void PlayerProxy::onSkills(const Value& players) {
  for (const Value& entry : players.items()) {
    auto player = PlayerStatic::getPlayerById(entry[0].toInt());
    if (!player) {
      // An unknown id costs just its own entry: it is logged, the loop goes on, and the
      // notification after the loop is still sent once for all.
      Quick::logs("没找到球员 id：" + entry[0].toText());
      continue;
    }
    std::vector<Ref<PlayerSkillDTO>> skills;
    for (const Value& skill : entry.items()) skills.push_back(skill.record<PlayerSkillDTO>());  // none of the id
    // The player's former skills are replaced as a whole, not added to.
    player->playerSkillVOVec = PlayerStatic::skillsOf(skills);
  }
  Module::SendNotification(NativeEvent::PLAYER_SKILLS);
}

void PlayerProxy::onDismissed(int playerId) {
  the<Squad>().dismiss(playerId);
  Module::SendNotification(NativeEvent::PLAYER_FIRED);
}

void PlayerProxy::onUnlocked() {
  // The reply does not say who was unlocked, so the id is taken from Squad::unlocking, which must
  // still hold it when the reply comes. A lockedOrNot of 0 means that the manager has the player.
  if (auto player = PlayerStatic::getPlayerById(the<Squad>().unlocking)) player->lockedOrNot = 0;
  Module::SendNotification(NativeEvent::UPDATE_PLAYER_INFO);
}
