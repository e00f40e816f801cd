/*
 * Takes a user from login into the game by walking waits_, an ordered list of messages that must
 * have come. start asks for the role, onMessage marks waits as over, and next moves at_ past them
 * and asks for what is still to come. When time runs out, a needed wait ends in a login error and
 * the last one is skipped. After the list come the notices, and finish then picks a match to
 * rejoin, the match tools or the guide. Timers hang on running_, and messages that come without it
 * are ignored.
 */
#include "module/login/LoginChain.h"

#include "base/Convert.h"
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "model/GuideProgress.h"
#include "model/Manager.h"
#include "model/News.h"
#include "model/Room.h"
#include "model/notifications.h"
#include "model/refusal.h"
#include "quick/Session.h"
#include "quick/guide.h"
#include "quick/matchRoad.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "runtime/SceneFrame.h"
#include "sdk/AnalyticsSDK.h"
#include "sdk/Stores.h"
#include "utils/Log.h"
#include "utils/daily.h"

namespace {
constexpr double mostMs = 15'000, mostMsForTheRest = 5'000;

void logOutcome(const MatchBasisInfoVO* match, bool rejoins) {
  int step = the<GuideProgress>().step;
  Quick::logs("============获取赛事信息：" + std::string(match ? "MatchBasisInfoVO" : "null"), Log::system);
  if (match)
    Quick::logs("============赛事状态：" + std::to_string(match->matchState) +
                    " 赛事类型:" + std::to_string(match->matchTypeId) + " 赛事ID:" + std::to_string(match->matchId),
                Log::system);
  if (match && !rejoins) {
    if (step == 0) return Quick::logs("引导为0  打开主界面", Log::system);
    Quick::logs("未打开主界面 " + std::to_string(step), Log::system);
  }
  Quick::logs("============存在新手引导 :" + std::to_string(step), Log::system);
}
}  // namespace

// The order here is the order of waiting. The first three share one request, as the bag and the
// talk list are awaited from the role request too; only the last can be done without.
LoginChain::LoginChain()
    : waits_{{this, Cmd::CMD_LOGIN_LOAD_DATA, Cmd::CMD_LOGIN_LOAD_DATA},
             {this, Cmd::GET_MY_BAG_LIST, Cmd::CMD_LOGIN_LOAD_DATA},
             {this, Cmd::GET_ROLE_MATCHTALK_LIST, Cmd::CMD_LOGIN_LOAD_DATA},
             {this, Cmd::SYSTEM_NOTICE, Cmd::SYSTEM_NOTICE},
             {this, Cmd::GET_CURR_TEAM_FORMATION_INFO, Cmd::GET_CURR_TEAM_FORMATION_INFO},
             {this, Cmd::GET_TODAY_LEFT_COUNT, Cmd::GET_TODAY_LEFT_COUNT, false}} {
  constexpr int afterOthers = -1;  // so that what a wait was for has been stored when it is over
  for (Wait& wait : waits_)
    the<GameSocket>().addMsgListener(wait.command, handler<&Wait::onMessage>(&wait), afterOthers);
}

// The handlers point into waits_, so none may stay registered when it is gone.
LoginChain::~LoginChain() {
  for (Wait& wait : waits_) the<GameSocket>().removeMsgListener(wait.command, handler<&Wait::onMessage>(&wait));
}

void LoginChain::start() {
  running_ = std::make_unique<Scope>();
  at_ = 0;
  for (Wait& wait : waits_) wait.over = false;
  Quick::showBusy(true, "正在进入游戏...");
  Quick::logs("===发送获取登录角色信息命令！===");
  ask(Cmd::CMD_LOGIN_LOAD_DATA);
}

void LoginChain::repeat() {
  // The request, not the command: while the bag is awaited this asks for the role again, so
  // takeRole can run twice in one login.
  if (running_ && at_ < waits_.size()) ask(waits_[at_].request);
}

void LoginChain::ask(int command) {
  auto& game = the<GameSocket>();
  if (!game.connected()) return;
  limitWait();
  if (command == Cmd::CMD_LOGIN_LOAD_DATA)
    askForRole();
  else
    game.sendData(command);
}

// It can't go out while the answer to another request is on its way.
void LoginChain::askForRole() {
  auto& game = the<GameSocket>();
  timers().cancel(retry_);
  // Looked at again because a retry may fire after the connection is lost.
  if (!game.connected()) return;
  if (the<LoginInfoCache>().commandMap)
    retry_ = timers().after(100, *running_, [this] { askForRole(); });
  else
    game.sendDataWithSequence(Cmd::CMD_LOGIN_LOAD_DATA);
}

void LoginChain::limitWait() {
  timers().cancel(patience_);
  // Each call starts the limit afresh: 15 s, or 5 s for a wait that isn't needed.
  patience_ = timers().after(waits_[at_].needed ? mostMs : mostMsForTheRest, *running_, [this] { expire(); });
}

void LoginChain::expire() {
  if (!the<GameSocket>().connected()) return;  // `repeat` follows when it is
  // An empty value passes for the answer, so that next goes on.
  if (!waits_[at_].needed) return onMessage(waits_[at_], {});
  stop();
  the<GameSocket>().loginError("服务器没有响应，请重新登录。");
}

void LoginChain::onMessage(Wait& wait, const Value& data) {
  if (!running_ || at_ == waits_.size()) return;
  if (wait.command == wait.request && &wait > &waits_[at_]) return;  // a push: it has not been asked for yet
  if (wait.command == Cmd::CMD_LOGIN_LOAD_DATA) {
    timers().cancel(retry_);
    takeRole(data);
  }
  // An answer ahead of its turn is kept: if the bag comes while at_ is 0, next later steps from 0
  // straight to 2.
  wait.over = true;
  if (&wait == &waits_[at_]) next();
}

void LoginChain::next() {
  timers().cancel(retry_);
  while (at_ < waits_.size() && waits_[at_].over) at_++;
  if (at_ == waits_.size()) return showNotices();
  const Wait& wait = waits_[at_];
  if (wait.command == Cmd::GET_TODAY_LEFT_COUNT)
    Module::OpenModule("ChatModule", {{"hideAnimation", false}, {"hasLoadingBar", false}});
  if (wait.command == wait.request)
    ask(wait.request);
  else
    limitWait();
}

// By index, data holds: 0 the role, 1 the match, 2 the blood, 3 the guide's step, 4 its finished
// groups, 5 the main coach, 6 to 8 lists for other listeners, 9 the notices, which showNotices
// reads from roleData_.
void LoginChain::takeRole(const Value& data) {
  auto role = data[0].record<RoleVO>();
  // Thrown before anything is stored and before onMessage marks the wait over, so the time limit
  // keeps running.
  if (!role) throw std::invalid_argument("role data without a role");
  Quick::logs("===角色信息详情: roleVO id: " + std::to_string(role->id) + " name: " + role->roleName +
              " 当前所在区: " + role->thisServer + " 引导: " + data[3].toText() + " ===");
  roleData_ = data;
  the<Dynamic>().isLogin = true;
  Quick::openRoleStore(role->id);

  Manager& manager = the<Manager>();
  manager.setManager(role);
  manager.blood = data[2].record<BloodVO>();
  if (auto coach = data[5].record<MainCoachVO>()) manager.mainCoachVO = *coach;
  the<Room>().matchBasisInfo = data[1].record<MatchBasisInfoVO>();
  AnalyticsSDK::onLogin(*role);
  the<Stores>().reportRole(role);
  GuideProgress& guide = the<GuideProgress>();
  // Role data can come twice, so the old groups go first.
  guide.finishedGroups.clear();
  for (const Value& group : data[4].items()) guide.finishedGroups.insert(group.toInt());
  guide.resume(data[3].toInt(), role->roleLevel);
  // next then passes over the wait for the line-up; start clears the mark again.
  if (role->warTeamId == 0)
    for (Wait& wait : waits_)
      if (wait.command == Cmd::GET_CURR_TEAM_FORMATION_INFO) wait.over = true;  // he has no line-up

  // What came with the role data goes to those who would have heard it as an answer. It comes before the line-up, whose
  // strength it adds to.
  if (!data[6].isNull())
    for (auto [index, command] : {std::pair{6, Cmd::GET_MY_TRAINER_LIST},
                                  {7, Cmd::GET_MY_TEAM_ACHIEVEMENT_ID_LIST},
                                  {8, Cmd::GET_PLAYER_COMBO_ID_LIST}})
      guarded("login", [&] { the<GameSocket>().dispatchMsg(command, data[index]); });

  Module::OpenModule("ShareSceneModule", {{"loading", false}});
  Module::SendNotification(NativeEvent::UPDATE_MANAGER);
  Module::SendNotification(NativeEvent::UPDATE_MANAGER_BLOOD);
}

// The server's notices, unless the user has had enough of them today.
void LoginChain::showNotices() {
  // expire reads waits_[at_], and at_ now stands past the end.
  timers().cancel(patience_);
  Quick::hideBusy();
  removeLoadUIBG();
  if (roleData_[9].size() == 0 || Quick::areNoticesSilenced()) {
    Quick::logs("不存在登陆公告！");
    return finish();
  }
  Quick::logs("存在登陆公告！");
  constexpr ModuleName notices = "SystemNoticeModule";
  // Called by the notices' own callback or by the check below, whichever comes first.
  Callback<> goOn(*running_, [this] { finish(); });
  Module::OpenModule(notices, {{"data", roleData_[9]}, {"loginCallBack", Value::function([goOn](auto&) { goOn(); })}});
  timers().every(100, *running_, [=] {
    if (!Module::IsOpening() && !Module::IsOpenModule(notices)) goOn();  // it couldn't open, or has gone unasked
  });
}

void LoginChain::finish() {
  stop();
  the<News>().mayArrive = true;
  Module::EnabledRoot();
  if (!the<ModuleManager>().top()) showSceneAnimation();  // after a store's login no screen lies over the town
  auto match = the<Room>().matchBasisInfo;
  // State NONE is no match to go back to, nor is PLAYING with id 0. PLAYING with id 7 is, and so
  // is any other state, whatever the id.
  bool rejoins = match && match->matchState != MatchBasisInfoVO::NONE &&
                 (match->matchState != MatchBasisInfoVO::PLAYING || match->matchId != 0);
  logOutcome(match.get(), rejoins);
  if (rejoins) return rejoinMatch();
  if (the<Settings>().showsMatchTools()) return Module::OpenModule("MatchToolsModule");
  Module::SendNotification(NativeEvent::RESUME_GUIDE);  // without a step to go on with, it opens the main screen
}

// His match goes on: its messages open the screens.
void LoginChain::rejoinMatch() {
  const MatchBasisInfoVO& match = *the<Room>().matchBasisInfo;
  the<Dynamic>().isHalfWayEnter = true;
  Quick::runGuide();
  Quick::logs(match.isViewer ? "===中途进入比赛 作为观察者===" : "===中途进入比赛 作为参与者===");
  // Before play starts a viewer just waits for the line-ups, without a join request or the waiting
  // notice below.
  if (match.isViewer && match.matchState != MatchBasisInfoVO::PLAYING) return Quick::waitForLineups();
  if (match.isViewer) {
    Quick::joinRunningMatch(match.matchId);
  } else {
    the<GameSocket>().sendData(Cmd::JOIN_ROOM, match.matchTypeId);
    Quick::awaitMatch(Quick::joiningPatienceMs);
    if (match.matchState == MatchBasisInfoVO::PLAYING) missSides();
  }
  Quick::showWaiting(true, "正在返回比赛...", mostMs);
}

// A running match is pushed to him although the answer with its sides was refused or lost. He couldn't change his own.
void LoginChain::missSides() {
  constexpr double askAgainMs = 5000;
  constexpr int mostRefusals = 2;  // he is told no more often
  struct Answer {
    bool missed = false;
    int refusals = 0;
  };
  // Shared, since the listeners and the timer outlive this call.
  auto answer = std::make_shared<Answer>();
  // The login's own run is over and at_ is past the end, so repeat and onMessage leave this new
  // scope alone.
  running_ = std::make_unique<Scope>();
  Module::Listen(*running_, {NativeEvent::MATCHPROXY_MATCH_END, [this] { stop(); }});
  // A refusal counts once per request: for a second one before the next request goes out, exchange
  // gives true and 0 is added.
  Module::Listen(*running_,
                 {NativeEvent::SERVER_REFUSED, [answer] { answer->refusals += !std::exchange(answer->missed, true); }});
  the<GameSocket>().listen("lost", *running_, [answer](auto&) { answer->missed = true; });
  timers().every(askAgainMs, *running_, [this, answer, match = the<Room>().matchBasisInfo] {
    bool isAnswered = the<CurrentMatch>().homeTeamVO || the<Room>().competeMatchData;  // another loads the match anew
    if (isAnswered || the<Room>().matchBasisInfo != match || answer->refusals == mostRefusals) return stop();
    if (!answer->missed || !the<GameSocket>().connected()) return;
    // Refused, asked again at a later check, refused again: refusals is 2 and the check after that
    // stops. A failed send leaves missed set, so it is tried again.
    answer->missed = !the<GameSocket>().sendData(Cmd::JOIN_ROOM, match->matchTypeId);
  });
}
