/*
 * Presents queued arrivals one at a time. A call returns when something is on show or nothing
 * waits, looks again after half a second while a login or a dialog is in the way, and otherwise
 * opens the module that is needed next. isPresenting is set before a player's card opens and holds
 * back further calls while it stays set.
 */
#include "quick/arrivals.h"

#include "load/SoundUtil.h"
#include "model/Dynamic.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "sdk/extensions.h"

namespace {
struct Waiting {
  std::unique_ptr<Scope> scope;
};
}  // namespace

void Quick::showNextArrival() {
  constexpr int excellent = 4;
  constexpr double lookAgainMs = 500;
  News& news = the<News>();
  if (the<Dynamic>().inMatch || news.isPresenting || Module::IsOpenModule("ShengWangUnlockModule")) return;
  if (news.shengWangUnlockData.empty() && news.cocahUnlockPlayerData.empty()) return;
  // Replacing the scope drops a retry that is still pending, so repeated calls leave one timer.
  auto& waiting = the<Waiting>().scope = std::make_unique<Scope>();
  // The screen that the login leads to would close it; a question or a purchase would lie over it.
  bool isEntering = !news.mayArrive || Module::GetMediator("LoginModule") || Module::IsOpening();
  if (isEntering || layers().layerTip->count()) {
    timers().after(lookAgainMs, *waiting, showNextArrival);
    return;
  }
  if (!news.shengWangUnlockData.empty()) return Module::OpenModule("ShengWangUnlockModule");
  auto top = the<ModuleManager>().top();
  // The player stays in the queue while the recruitment screen opens; a later call takes him out.
  if (!top || top->moduleName() != "PlayerRecruitModule") return Module::OpenModule("PlayerRecruitModule");

  auto player = news.cocahUnlockPlayerData.front();
  news.cocahUnlockPlayerData.pop_front();
  news.isPresenting = true;
  the<SoundUtil>().playEffect(SoundType::SOUND_GET_CARD);
  Module::OpenModule("Player2DDetailModule", {{"data", player}, {"lastFromModule", "PlayerRecruitModule"}});
  if (player->quality >= excellent) VibrateUtil::vibrate();
}
