#include "quick/matchRoad.h"

#include "display/Tweens.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "model/Room.h"
#include "model/refusal.h"
#include "quick/Alert.h"
#include "quick/guide.h"
#include "quick/place.h"
#include "quick/waiting.h"
#include "runtime/ModuleManager.h"
#include "utils/Defined.h"
#include "utils/Log.h"

namespace {
constexpr int beginnersLevel = 6;  // the last one at which the tutorial leads on from a match
int roleLevel() { return Quick::roleVO() ? Quick::roleVO()->roleLevel : 0; }

Quick::ScreenAfterMatch screenWithoutReward(const CurrentMatch& match, int roleLevel) {
  if (match.matchType && match.matchType->type == MatchTypeVO::COACH_MATCH && roleLevel > beginnersLevel)
    return {"CoachMatchModule",
            {{"isMatchEnd", true}, {"isBoss", match.isBoss || match.matchType->id == MatchTypeVO::bossMatches}}};
  return {"MainScreenModule", {}};
}

void leadTo(ModuleName module, const OpenBody& body) {
  if (module == "MainScreenModule") return Quick::BackToMainScreen();
  Module::OpenModule(module, body);
}

constexpr ModuleName roomScreens[] = {"MatchMappingModule", "FormationAnimationModule", "FormationModule"};

struct AwaitedMatch : AccountData {
  std::unique_ptr<Scope> patience;
  void resetAccount() override { patience.reset(); }
};

struct BackLayer {
  Ref<Quad> quad;
};
}  // namespace

void Quick::awaitMatch(double patienceMs, double kickOff) {
  constexpr double longestLineup = 99 * 60'000;
  double lineupMs = std::min(longestLineup, std::max(0.0, kickOff - the<Defined>().serverTime));  // 0 for no number
  stopAwaitingMatch();
  auto& patience = the<AwaitedMatch>().patience = std::make_unique<Scope>();
  timers().after(lineupMs + patienceMs, *patience, missMatch);
}

void Quick::stopAwaitingMatch() {
  the<AwaitedMatch>().patience.reset();
  the<Dynamic>().isIgnored_9002 = false;
}

bool Quick::isInRoom() { return std::ranges::any_of(roomScreens, &Module::IsOpenModule); }

void Quick::missMatch() {
  bool isAwaited = the<AwaitedMatch>().patience != nullptr;
  stopAwaitingMatch();
  if (the<Dynamic>().inMatch || Module::IsOpenModule("MatchWaitingModule") ||
      Module::IsOpenModule("MatchLoadingModule"))
    return;
  bool isInRoom = Quick::isInRoom();
  for (ModuleName screen : roomScreens)  // one that still loads would open without a room
    if (!Module::GetMediator(screen)) isInRoom |= the<ModuleManager>().cancel(screen);
  if (!isAwaited && !isInRoom) return;  // he may still be logging in
  hideBusy();
  the<Room>().resetAccount();
  if (!isInRoom && the<ModuleManager>().top() && !Module::IsOpenModule("LoginModule")) return;
  hideWaiting();
  the<LoginInfoCache>().commandMap = nullptr;  // what was asked in the room may get no answer any more
  Module::OpenModule("MainScreenModule");
}

void Quick::waitForLineups() {
  showBusy(true, "已成功加入观看，请耐心等待双方调整阵容...");
  awaitMatch();
}

// Until the answer, what is pushed of the match belongs to a time that the client doesn't know yet.
void Quick::joinRunningMatch(int matchId) {
  the<GameSocket>().sendData(Cmd::MATCH_MIDWAY, matchId);
  awaitMatch(joiningPatienceMs);
  the<Dynamic>().isIgnored_9002 = true;
  // His own match is still pushed to him, whatever the message was about.
  if (const auto& match = the<Room>().matchBasisInfo; match && match->isViewer)
    Module::Listen(*the<AwaitedMatch>().patience, {NativeEvent::SERVER_REFUSED, missMatch});
}

void Quick::matchStart(int kind) {
  CurrentMatch& match = the<CurrentMatch>();
  match.matchEnd = false;
  if (!kind) return;
  // What he has looked at since the line-up, or a new login, has replaced the type that the room told.
  if (!match.matchType || match.matchType->type != kind) match.matchType = rowBy<&MatchTypeVO::type>(kind);
  // It may have taken his side, too, and the word that both are ready may be lost.
  const auto& room = the<Room>().competeMatchData;
  if (room && !match.myTeamVO && !isSingle()) match.myTeamVO = room->matchTeamVO;
}

void Quick::CloseOthersInMatch() {
  for (ModuleName module :
       std::initializer_list<ModuleName>{"FormationModule", "TacticsModule", "MatchAdditionalModule"})
    Module::CloseModule(module);
}

Quick::ScreenAfterMatch Quick::screenAfter(const CurrentMatch& match, int roleLevel, int result) {
  int kind = match.matchType ? match.matchType->type : 0;
  switch (kind) {
    case MatchTypeVO::DREAM_CUP_FOUR_MATCH:
    case MatchTypeVO::DREAM_CUP_SIXTEEN_MATCH:
      return {"CupMatchGroupModule", {}};
    case MatchTypeVO::GUESS_MATCH:
      return {"LeagueModule", {}};
    case MatchTypeVO::PLAYER_FAN_MATCH:
      return {"PlayerFanModule", {{"result", result > 0 ? 1 : -1}}};
  }
  if (match.rewardVO && match.rewardVO->hasItems()) return {"RewardModule", {}};
  return screenWithoutReward(match, roleLevel);
}

void Quick::afterReward() {
  auto [module, body] = screenWithoutReward(the<CurrentMatch>(), roleLevel());
  leadTo(module, body);
}

void Quick::matchEnd() {
  CurrentMatch& match = the<CurrentMatch>();
  match.matchEnd = true;
  if (the<Settings>().showsMatchTools() && !isSingle()) return Module::OpenModule("MatchToolsModule");
  logs("当前获得的比赛奖励:" + std::string(match.rewardVO ? "RewardVO" : "null"));
  if (match.matchType)
    logs("当前获得的赛事类型: " + match.matchType->name + " 赛事类型: " + std::to_string(match.matchType->type));
  auto [module, body] =
      isSingle() ? ScreenAfterMatch{"MainScreenModule", {}} : screenAfter(match, roleLevel(), the<Dynamic>().result);
  leadTo(module, body);
}

void Quick::BackToMainScreen() {
  Module::OpenModule("MainScreenModule");
  if (the<Dynamic>().result >= 0 || roleLevel() <= beginnersLevel) return;
  the<Dynamic>().result = 0;
  Alert::competeFailed();
  ReRunGuide();
}

void Quick::playBackLayer(double seconds, Callback<> cleared) {
  auto& quad = the<BackLayer>().quad;
  if (quad) quad->dispose();
  quad = fullScreenQuad(1);
  quad->touchable = false;
  layers().layerLoading->add(quad);
  tween(quad->scope(), *quad, seconds).to(&Node::alpha, 0).onEnd([cleared] {
    auto& layer = the<BackLayer>().quad;
    if (auto old = std::exchange(layer, nullptr)) old->dispose();
    cleared();
  });
}
