#include "runtime/Feature.h"

#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/News.h"
#include "model/PlayerStatic.h"
#include "module/shengWangUnlock/ShengWangUnlockView.h"
#include "runtime/Module.h"

namespace {
struct ShengWangUnlockProxy : BaseProxy {
  ShengWangUnlockProxy() : BaseProxy("ShengWangUnlockProxy") {}

  std::vector<SocketInterest> listSocketInterests() override {
    return {{Cmd::SEND_PLAYER_UNLOCK_LIST, handler<&ShengWangUnlockProxy::onUnlocked>(this)}};
  }

  // Nobody announces them during a match: the main screen will after it.
  void onUnlocked(const Value& nations) {
    for (const Value& nation : nations.items())
      for (size_t i = 1; i < nation.size(); i++)
        if (auto player = PlayerStatic::getPlayerById(nation[i].toInt())) player->lockedOrNot = 0;
    if (nations.size() == 0) return;
    if (the<Dynamic>().inMatch) {
      the<News>().shengWangUnlockData = nations;
      return;
    }
    Module::CloseModule("ShengWangUnlockModule");
    Module::OpenModule("ShengWangUnlockModule", {{"data", nations}});
  }
};
}  // namespace

const Feature shengWangUnlockFeature = screen<ShengWangUnlockView, ShengWangUnlockProxy>({.stem = "ShengWangUnlock",
                                                                                          .life = Feature::eachLogin,
                                                                                          .kind = Feature::dialog,
                                                                                          .leavesTopAlone = true,
                                                                                          .isWayBack = false});
