#include "module/guide/GuideProxy.h"

#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "quick/guide.h"
#include "quick/waiting.h"
#include "runtime/ModuleManager.h"
#include "runtime/SceneFrame.h"
#include "utils/Log.h"

namespace {
constexpr ModuleName home = "MainScreenModule";

// The others need something that only their opener knows, or come after a match.
constexpr ModuleName resumable[] = {"CoachMatchModule", "NationModule",       "PlayerUpgradeModule",
                                    "LeagueModule",     "SystemNoticeModule", "VipDetailModule",
                                    "DailyTasksModule", "WorldServerModule"};

void openScreenOf(const GuideCfgVO& row) {
  ModuleName module = row.module();
  if (row.opensModule() && module == "NationModule" && Quick::roleVO()->warTeamId) module = home;
  if (!std::ranges::count(resumable, module)) module = home;
  if (Module::IsOpenModule(module)) return;
  if (module == home) return Module::OpenModule(home);
  OpenBody body;
  for (const auto& [key, value] : row.body) body.put(key, value);
  showScene();
  Module::OpenModule(module, body);
}
}  // namespace

std::vector<SocketInterest> GuideProxy::listSocketInterests() {
  return {{Cmd::END_NEWGUIDE, noted()}, {Cmd::NEWGUIDE_TRIGGER_TO_CLIENT, handler<&GuideProxy::onTrigger>(this)}};
}

std::vector<NotificationInterest> GuideProxy::listNotificationInterests() {
  return {{NativeEvent::RESUME_GUIDE, this, &GuideProxy::resume},
          {NativeEvent::RUN_GUIDE, this, &GuideProxy::run},
          {NativeEvent::END_GUIDE, this, &GuideProxy::end},
          {NativeEvent::NEXT_GUIDE, this, &GuideProxy::next},
          {NativeEvent::RERUN_GUIDE, this, &GuideProxy::dropMask},
          {NativeEvent::RESTORE_GUIDE, this, &GuideProxy::putBack}};
}

void GuideProxy::onRemove() {
  BaseProxy::onRemove();
  watch_ = nullptr;
  runner_ = nullptr;
}

void GuideProxy::onTrigger(const Value& body) { Quick::logs("收到触发式新手引导: " + body.toText(), Log::system); }

void GuideProxy::resume() {
  constexpr int first = 1001;
  int& id = the<GuideProgress>().step;
  Quick::logs("收到新手引导ID: " + std::to_string(id), Log::system);
  auto row = rowBy<&GuideCfgVO::id>(id == 1 ? first : id);
  if (row && row->changeId()) {
    Quick::logs("===变更引导ID为:" + std::to_string(row->changeId()) + "===", Log::system);
    row = rowBy<&GuideCfgVO::id>(row->changeId());
  }
  id = row ? row->id : 0;
  if (!row) return openScreenOf({});
  if (!watch_) watchForStraying();
  if (id == first) {
    Quick::hideBusy();
    Module::OpenModule("WorldServerModule");
  } else {
    openScreenOf(*row);
  }
  runner_->run();
}

// The main screen asks for 0 each time that it opens.
void GuideProxy::run(int id) {
  if (id) return runner_->jumpTo(id);
  auto main = Module::GetView(home);
  if (main && main->mIsTweening && waitsElsewhere()) return takeUp();
  runner_->run();
}

bool GuideProxy::waitsElsewhere() const {
  auto row = runner_->waiting();
  return row && row->changeId() && !row->ui.empty() && row->module() != home;
}

// A manager who has strayed from a step takes it up where he would after a login. If he doesn't get past it then
// either, it can't be done: leading him there for ever would keep him from the rest of the game.
void GuideProxy::takeUp() {
  auto row = runner_->waiting();
  runner_->stop();
  GuideProgress& progress = the<GuideProgress>();
  progress.isSingle = false;
  progress.step = row->id;
  auto first = rowBy<&GuideCfgVO::id>(row->changeId());
  bool leadsBack = first && first->step <= row->step;
  if (!leadsBack || strayedFrom_.insert(row->id).second) return resume();
  progress.step = 0;  // without a way round, the course rests until the next login
  if (first->skipTo()) skipTo(first->skipTo());
}

// The step before it is reported, so that the next login doesn't lead back.
void GuideProxy::skipTo(int id) {
  if (auto row = rowBy<&GuideCfgVO::id>(id); row && row->step > 1)
    sendData(Cmd::END_NEWGUIDE, rowsBy<&GuideCfgVO::group>(row->group).at(row->step - 2)->id);
  the<GuideProgress>().step = id;
  runner_->run();
}

// A broken connection can put him on the main screen while a step is still shown, which begins to wait only afterwards.
void GuideProxy::watchForStraying() {
  constexpr int patience = 6;  // seconds
  watch_ = std::make_unique<Scope>();
  timers().every(1000, *watch_, [this, seconds = 0]() mutable {
    auto top = the<ModuleManager>().top();
    bool idle = top && top->moduleName() == home && !Module::IsOpening() && !the<Dynamic>().inMatch;
    seconds = idle && waitsElsewhere() ? seconds + 1 : 0;
    if (seconds < patience) return;
    seconds = 0;  // he may stray again before the next look
    takeUp();
  });
}
