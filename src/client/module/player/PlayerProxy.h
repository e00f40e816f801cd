#pragma once
#include "model/notifications.h"
#include "model/wire/PlayerDTO.h"
#include "runtime/BaseProxy.h"

// Keeps `Squad` and the manager's players as the server has them, whatever screen is open. Tells of each answer by its
// command:
//   NativeEvent::TEAM_PLAYERS            the players of a team, with their number
//   NativeEvent::PLAYER_CHANGED            a player has changed, with his `PlayerDTO`
//   NativeEvent::MOVED_TO_RESERVE, NativeEvent::MOVED_FROM_RESERVE    a player has gone to the reserve, or come back
//   from it, with his `PlayerVO` PLAYER_FIRED, UPDATE_PLAYER_INFO    one has been dismissed, one has been unlocked
//   NativeEvent::RESERVE_PLAYERS, "1315", NativeEvent::TEAM_ACHIEVEMENTS, "1336", NativeEvent::PLAYER_SKILLS    the
//   reserve, good days, achievements, combinations, skills
class PlayerProxy : public BaseProxy {
 public:
  PlayerProxy() : BaseProxy("PlayerProxy") {}

  void getMyPlayerInStorage();
  void getTeamAchievementIds();

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onPlayers(const std::vector<Ref<PlayerDTO>>& players);
  void onPlayer(Ref<PlayerDTO> player);
  void onReserve(const std::vector<Ref<PlayerDTO>>& players);
  void onToReserve(const PlayerDTO& player);
  void onFromReserve(const PlayerDTO& player);
  void onBuffs(const std::vector<int>& buffIds);
  void onAchievements(const std::vector<int>& ids);
  void onCombos(std::vector<int> ids);
  void onSkills(const Value& players);
  void onDismissed(int playerId);
  void onUnlocked();
};
