/*
 * Takes the server's list of unlocked players, marks them as unlocked and queues each nation in
 * News for the view. The proxy only fills the queue and calls showNextArrival; the view takes
 * entries out as the manager taps.
 */
#include "runtime/Feature.h"

#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "module/shengWangUnlock/ShengWangUnlockView.h"
#include "quick/arrivals.h"

namespace {
struct ShengWangUnlockProxy : BaseProxy {
  ShengWangUnlockProxy() : BaseProxy("ShengWangUnlockProxy") {}

  std::vector<SocketInterest> listSocketInterests() override {
    return {{Cmd::SEND_PLAYER_UNLOCK_LIST, handler<&ShengWangUnlockProxy::onUnlocked>(this)}};
  }

  void onUnlocked(const Value& nations) {
    for (const Value& nation : nations.items()) {
      // In an entry such as [12, 501, 502], 12 is the team and the rest are players; ids without a
      // player are skipped.
      for (size_t i = 1; i < nation.size(); i++)
        if (auto player = PlayerStatic::getPlayerById(nation[i].toInt())) player->lockedOrNot = 0;
      // The whole entry is queued, team id included, because the view reads the nation from index
      // 0.
      the<News>().shengWangUnlockData.push_back(nation);
    }
    Quick::showNextArrival();
  }
};
}  // namespace

const Feature shengWangUnlockFeature = screen<ShengWangUnlockView, ShengWangUnlockProxy>({.stem = "ShengWangUnlock",
                                                                                          .life = Feature::eachLogin,
                                                                                          .kind = Feature::dialog,
                                                                                          .leavesTopAlone = true,
                                                                                          .isWayBack = false});
