#pragma once
#include "model/notifications.h"
#include "model/wire/PlayerDTO.h"
#include "runtime/BaseProxy.h"

// Keeps `Squad` and the manager's players as the server has them, whatever screen is open, and announces each change:
// see "Squad and line-up" in model/notifications.h.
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
