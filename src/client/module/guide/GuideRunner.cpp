/*
 * Walks the manager through the tutorial one table row at a time. start() replaces step_ with a
 * fresh Step, and on every frame tick() calls whatever its eachFrame holds: awaitScreen(), then
 * awaitTarget(), then, once show() has run, watch() or the wait for a match. next() reports the
 * row and starts the following one in its group, or calls end() after the last. A call into a
 * screen can change step_ in the meantime, so methods keep their own reference and compare it with
 * step_ before they go on.
 */
#include "module/guide/GuideRunner.h"

#include "base/Text.h"
#include "match/controllers/MatchSession.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/GuideProgress.h"
#include "model/Manager.h"
#include "model/table/MatchTypeVO.h"
#include "module/guide/targets.h"
#include "quick/ShowAlertMessage.h"
#include "quick/pictures.h"
#include "quick/waiting.h"
#include "runtime/ModuleManager.h"
#include "utils/Log.h"

namespace {
constexpr int blackStep = 101, stepWithTeam = 1024, skippedStep = 1155;
constexpr double dialogMask = 0.2;

bool isBetween(int id, int first, int last) { return id >= first && id <= last; }
bool hasTeam() { return Quick::roleVO()->warTeamId != 0; }
void note(const std::string& text, int id) { Quick::logs(text + std::to_string(id), Log::system); }

// Steps count from 1 and the vector from 0, so group[row.step] is already the following row. In a
// group of three, step 1 gives the second row, while step 3, like a step of 0, gives null.
Ref<const GuideCfgVO> rowAfter(const GuideCfgVO& row) {
  const auto& group = rowsBy<&GuideCfgVO::group>(row.group);
  return isBetween(row.step, 1, std::ssize(group) - 1) ? group[row.step] : nullptr;
}

// The town stands still while a step is shown.
void playScene(bool plays) {
  auto scene = Module::GetView("ShareSceneModule");
  if (!scene) return;
  auto top = the<ModuleManager>().top();
  // Asking to play is not enough: unless the frame of the top module wants the scene to play, it
  // is stopped here as well.
  if (plays && top && top->frame.isPlayScene) return scene->play();
  scene->stop();
}
}  // namespace

void GuideRunner::run() {
  int id = the<GuideProgress>().step;
  if (!Quick::roleVO() || id <= 0) return;
  // A run in progress is left alone, so repeated calls are harmless; only jumpTo() breaks one off.
  if (step_) return note("尝试运行 新手引导: 新手引导正在运行 :", id);
  note("尝试运行新手引导 ！！！ 引导ID:", id);
  auto row = rowBy<&GuideCfgVO::id>(id);
  // A row without a model only bridges a gap in the ids. A login into a running match gets here with it.
  if (row && !row->model && row->changeId()) row = rowBy<&GuideCfgVO::id>(row->changeId());
  if (row) start(row);
}

void GuideRunner::jumpTo(int id) {
  end();
  // Set after end(), because stop() resets the step to 0 and run() would then return without doing
  // anything.
  the<GuideProgress>().step = id;
  jump_ = std::make_unique<Scope>();
  timers().after(100, *jump_, [this] { run(); });
}

void GuideRunner::start(Ref<const GuideCfgVO> row) {
  int instead = 0;
  // These rows are replaced once the manager has a team: 117, for example, becomes 120. The test
  // on the row's ui comes second and wins if both apply.
  if (hasTeam() && isBetween(row->id, 115, 119)) instead = 120;
  if (hasTeam() && row->ui == "OPEN_NationModule") instead = stepWithTeam;
  if (instead && instead != row->id) row = rowBy<&GuideCfgVO::id>(instead);
  if (!row) return stop();

  int id = row->id;
  note("新手引导 步骤:", id);
  GuideProgress& progress = the<GuideProgress>();
  progress.step = id;
  // Worked out anew for each step, so it can change within a group: 1016 sets it, 1017 clears it
  // and 1018 sets it again.
  progress.isSingle = id <= 1003 || isBetween(id, 1009, 1016) || isBetween(id, 1018, 1025);
  progress.skipFrame = isBetween(id, 1002, 1081) ? row->option("skipFrame") : "";
  if (!view_) view_ = std::make_unique<GuideView>([this] { onTap(); }, [this] { skip(); });
  view_->clear();
  // True when the same row is started over, as awaitTarget() and watch() do. Its module is then
  // not opened a second time.
  bool again = step_ && step_->row == row;
  // Ends the old step's listeners and timers before the new one takes over, or its enter-frame
  // listener would call tick() too.
  if (step_) step_->scope.end();
  step_ = make<Step>();
  step_->row = row;
  layers().layerSystem->on(Event::enterFrame, step_->scope, [this](Event&) { tick(); });
  if (id == blackStep) view_->showMask(1, 0);
  keepMaskAWhile();

  bool opens = row->opensModule() && (!hasTeam() || row->module() == "PlayerRecruitModule");
  if (opens && !again && !Module::GetMediator(row->module())) Module::OpenModule(row->module());
  step_->eachFrame = [this] { awaitScreen(); };
}

void GuideRunner::keepMaskAWhile() {
  constexpr double mostMs = 4000;
  // Each call starts the four seconds afresh. Without the cancel, an earlier timer would drop the
  // mask too soon.
  timers().cancel(step_->maskLimit);
  step_->maskLimit = timers().after(mostMs, step_->scope, [this] { dropMask(); });
}

void GuideRunner::tick() {
  // Both the step and the function are copied, since the call may replace eachFrame or the step
  // itself, which would destroy the closure while it is running.
  if (auto step = step_; step && step->eachFrame) std::function(step->eachFrame)();
}

void GuideRunner::awaitScreen() {
  const GuideCfgVO& row = *step_->row;
  // A row without a ui has no screen to find. It is shown as soon as no module is being opened.
  if (row.ui.empty()) return Module::IsOpening() ? void() : show();
  auto screen = guide::screenOf(row);
  if (!screen) {
    auto coming = Module::GetView(row.module());
    if (!layers().layerTip->children().empty()) {
      dropMask();  // the manager must be able to answer that dialog
    } else if (coming && coming->mIsTweening && !row.isSoft()) {
      view_->showMask(0);  // or he could do the step before it is shown, which would then wait for ever
      keepMaskAWhile();
    }
    return;
  }
  Quick::logs("新手引导  : 目标UI已经打开", Log::system);
  step_->screen = screen;
  // Polling stops here, because a dialog or callback target goes on by an event. Otherwise the
  // next frame would come through here again and open another dialog.
  step_->eachFrame = nullptr;
  std::string last = guide::lastPart(row.target);
  auto view = std::dynamic_pointer_cast<BaseView>(screen);
  if (row.target.starts_with("AUTO")) {
    leaveBy(row.target);
  } else if (row.target.starts_with("TO") && last == "POP") {
    ShowAlertMessage::onShow(row.introduction, {.style = Dialog::YES, .ok = {step_->scope, [this] { next(); }}});
  } else if (row.target.starts_with("CALLBACK") && view) {
    view->guideCallbacks[last] = {step_->scope, [this] { show(); }};
  } else if (row.target.empty() || row.target == "True" || row.target.starts_with("TO")) {
    show();
  } else {
    step_->eachFrame = [this] { awaitTarget(); };
    // Tried at once too, so a target that is already there doesn't wait for another frame.
    awaitTarget();
  }
}

void GuideRunner::awaitTarget() {
  auto step = step_;
  auto screen = step->screen.lock();
  if (!screen || !guide::isShown(*screen)) return start(step->row);
  GuideAnswer answer = guide::targetOf(*step->row, screen);
  // Looking for the target can call into the screen, which may have ended this step; its answer
  // must then not be shown in another one.
  if (step != step_ || !answer.ready) return;
  step->targets = std::move(answer.targets);
  show();
}

void GuideRunner::show() {
  auto step = step_;
  const GuideCfgVO& row = *step->row;
  Quick::logs("新手引导  : 目标Target已经打开", Log::system);
  step->shown = true;
  timers().cancel(step->maskLimit);
  playScene(false);
  view_->showSkipButton(row.id < skippedStep && !the<Dynamic>().inMatch);
  // Remembers how many dialogs are open now, so that only those opened later make the view step
  // aside. It is set before the switch, since showMatch() puts its own wait in its place.
  step->eachFrame = [this, dialogs = layers().layerTip->count()] { watch(dialogs); };
  auto goOn = [this] { next(); };
  switch (row.model) {
    case GuideCfgVO::narrator:
    case GuideCfgVO::dialog:
      // A tap anywhere on the mask moves speech on. With no targets left, watch() asks no finish
      // hook and restarts the step only if its screen goes.
      step->targets.clear();
      view_->showMask(row.model == GuideCfgVO::narrator ? 1 : dialogMask);
      view_->say(row);
      if (row.autoSeconds()) timers().after(row.autoSeconds() * 1000, step->scope, goOn);
      break;
    case GuideCfgVO::dialogAndArrow:
      if (!row.introduction.empty()) view_->say(row);
      [[fallthrough]];
    case GuideCfgVO::arrow:
      showArrow();
      break;
    case GuideCfgVO::effect:
      view_->showMask(0);
      // Returns early because the effect is the step itself: its end calls next(), and the line
      // after the switch must not play it again.
      return view_->playEffect(row.animation, goOn);
    case GuideCfgVO::match:
      return showMatch();
    default:
      return next();
  }
  // showArrow() may already have gone on to another step, and this row's effect doesn't belong
  // there.
  if (step == step_ && row.model != GuideCfgVO::arrow) view_->playEffect(row.animation);
}

void GuideRunner::showArrow() {
  const GuideCfgVO& row = *step_->row;
  // A forced step without a target would lock the manager behind the mask with nothing to tap, so
  // it is passed over.
  if (row.ui.empty() || (step_->targets.empty() && row.enforce)) return next();
  row.enforce ? view_->showMask(row.maskAlpha()) : view_->hideMask();
  // An optional step without a target goes on by the timer even if the row gives no seconds: 0 *
  // 1000 makes a timer of 0 ms.
  if (row.autoSeconds() || step_->targets.empty())
    timers().after(row.autoSeconds() * 1000, step_->scope, [this] { next(); });
  if (step_->targets.empty()) return;
  Pointer& pointer = view_->point(row, step_->targets);
  // Without a finish hook the tap itself completes the step. With one, watch() asks the screen on
  // each frame until it is ready, and a tap only limits how long the mask may stay.
  if (row.finishHook().empty()) return pointer.onTap([this] { next(); });
  // The server may never grant what the tap asks for.
  step_->targets[0]->on(Event::triggered, step_->scope, [this](Event&) { keepMaskAWhile(); });
}

void GuideRunner::showMatch() {
  MatchVO record;
  record.id = MatchTypeVO::coachMatches;
  record.matchType = MatchTypeVO::COACH_MATCH;
  record.matchPath = step_->row->option("url");
  auto isPlain = [](const std::string& part) { return Quick::isPlainName(part.substr(0, part.rfind('.'))); };
  // Checks each part of the path without its last extension: "a/b.c" is tested as "a" and "b". If
  // one isn't a plain name, no match starts and the step counts as done.
  if (!std::ranges::all_of(text::split(record.matchPath, "/"), isPlain)) return next();
  view_->showMask(1);
  keepMaskAWhile();
  the<GuideProgress>().isSingle = true;
  // Takes the place of watch(), since the match replaces the screens. The step ends when the
  // loading module appears, which also takes away the busy sign shown below.
  step_->eachFrame = [this] {
    if (!Module::GetMediator("MatchLoadingModule")) return;
    Quick::hideBusy();
    next();
  };
  match::MatchSession::start(record);
  Quick::showBusy();
}

// A step that has lost its screen or its target waits for them anew.
void GuideRunner::watch(size_t dialogsBefore) {
  auto step = step_;
  if (step->row->ui.empty()) return;
  view_->stepAside(layers().layerTip->count() > dialogsBefore);
  auto screen = step->screen.lock();
  auto view = std::dynamic_pointer_cast<BaseView>(screen);
  std::string hook = step->targets.empty() ? "" : step->row->finishHook();
  bool done = view && !view->disposed() && !hook.empty() && view->callGuide(hook).ready;
  // The hook runs code of the screen, which may itself have moved the tutorial on; calling next()
  // then would skip a step.
  if (step != step_) return;
  if (done) return next();
  Node* target = step->targets.empty() ? nullptr : step->targets[0].get();
  bool lostTarget = target && !(guide::isShown(*target) && guide::canBeDone(*step->row, *target));
  if (screen && guide::isShown(*screen) && !lostTarget) return;
  Quick::logs("新手引导  : GuideView_Check 引导被重新启动: UI:" + step->row->ui, Log::system);
  dropMask();
  start(step->row);
}

void GuideRunner::onTap() {
  Speech* speech = view_->speech();
  if (!speech) return;
  // The first tap only completes the text that is still being typed; it takes another to go on.
  if (!speech->text().isComplete()) return speech->text().showWhole();
  const GuideCfgVO& row = *step_->row;
  // Here something other than a tap on the speech finishes the step, so the tap only clears the
  // words away and the step stays.
  if (!row.finish.empty() && row.model != GuideCfgVO::narrator) return view_->hideSpeech();
  leaveBy(row.target.starts_with("TO") ? row.target : "CLOSE");
  tick();  // the next words follow without a gap
}

void GuideRunner::leaveBy(const std::string& target) {
  std::string module = guide::lastPart(target);
  // Comes before the module opens, so the following step is already waiting when that screen
  // appears.
  next();
  if (module != "CLOSE") Module::OpenModule(module);
}

void GuideRunner::next() {
  auto step = step_;
  if (!step) return;
  const GuideCfgVO& row = *step->row;
  Module::EnabledRootFalseWithTime(500);
  putBack();
  // Where the next row follows on directly, the mask turns clear but stays up, so that nothing can
  // be tapped between the two steps.
  if (row.nextlink) {
    view_->showMask(0);
  } else {
    dropMask();
  }
  if (auto view = std::dynamic_pointer_cast<BaseView>(step->screen.lock()); view && !view->disposed()) {
    view->callGuide("GuideNextStep");
    view->touchable = true;
  }
  the<GameSocket>().sendData(Cmd::END_NEWGUIDE, row.id);
  note("完成新手引导ID: ", row.id);
  // If the screen has ended or replaced the step in its callback, starting the following row here
  // would override that.
  if (step != step_) return;
  if (auto following = rowAfter(row)) return start(following);
  end();
}

void GuideRunner::putBack() {
  if (!step_) return;
  view_->clear();
  if (!step_->targets.empty()) step_->targets[0]->touchable = true;
}

void GuideRunner::dropMask() {
  if (!view_) return;
  view_->hideMask();
  playScene(true);
}

void GuideRunner::stop() {
  // Must come first: putBack() needs step_ to find the target, and both it and dropMask() need
  // view_.
  putBack();
  dropMask();
  if (step_) std::exchange(step_, nullptr)->scope.end();
  view_ = nullptr;
  the<GuideProgress>().step = 0;
  the<GuideProgress>().skipFrame.clear();
}

void GuideRunner::end() {
  GuideProgress& progress = the<GuideProgress>();
  if (step_) {
    note("引导结束！！！", step_->row->id);
    progress.finishedGroups.insert(step_->row->group);
  }
  stop();
  progress.isSingle = false;
  // Taken out before it is called, so it runs once, and one that it sets in turn is kept for
  // later.
  std::exchange(progress.afterStory, {})();
}

void GuideRunner::skip() {
  constexpr int team = 901017;
  the<GameSocket>().sendDataWithSequence(Cmd::UNLOCK_TEAM_FOREVER, team);
  // Reports step 1155 instead of the one shown. The button is offered only below that id, so
  // skipping can't report an earlier step.
  the<GameSocket>().sendData(Cmd::END_NEWGUIDE, skippedStep);
  end();
}
