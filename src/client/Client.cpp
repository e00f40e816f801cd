/*
 * Sets up the engine and the program-wide objects, starts the game and takes both down again. The
 * constructor prepares records, components, fonts and the error handler; start then connects
 * stores and input and leaves the building of layers to a timer, from which the shared module
 * starts a frame later. Each rendered frame runs the engine first and the WorldFrame callbacks
 * after it. Listeners are bound to scope_, which the destructor ends, and ways out of the game
 * lead through leave.
 */
#include "Client.h"

#include "components/Components.h"
#include "device/Device.h"
#include "device/Files.h"
#include "device/Window.h"
#include "load/SoundUtil.h"
#include "model/registerRecords.h"
#include "module/share/StartUp.h"
#include "quick/Alert.h"
#include "quick/GameScreens.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "scene3d/Scene.h"
#include "sdk/AnalyticsSDK.h"
#include "sdk/Stores.h"
#include "utils/Log.h"
#include "utils/LogUpload.h"
#include "utils/Settings.h"
#include "utils/WorldFrame.h"

Client::Client() : engine(the<Settings>().screenWidth, the<Settings>().screenHeight) {
  device::giveBackLargeBlocks();
  registerRecords();
  addStandardComponents();
  the<GameScreens>();
  engine.color = 0x050D20;
  // Measured before the fonts, which take their scale from the screen.
  screen().measure(engine.stage->stageWidth, engine.stage->stageHeight);
  engine.fonts.add("黑体", files::absolute("assets/font.ttc"));
  engine.fonts.setScale(screen().minScale);
  engine.onRender = [this] { render(); };
  onError([](const ErrorReport& report) {
    // A report without a name is a plain message: it is logged, but opens no dialog.
    if (report.name.empty()) return Quick::logs(report.message, Log::error);
    Quick::logs("Uncaught Error! " + report.name + ": " + report.message + "\n" + report.stack, Log::error);
    if (ShowAlertMessage::current()) return;  // one that comes back every frame would bury the screen in dialogs
    ShowAlertMessage::onShow("恭喜您发现了 BUG，请检查日志", {.style = Dialog::YES});
  });
}

// The error handler and the render callback go first, as nothing may call into a client that is
// half gone. The slots are cleared last, because the steps before still fetch objects through
// the<T>().
Client::~Client() {
  onError(nullptr);
  engine.onRender = nullptr;
  scope_.end();
  the<Facade>().removeAll();
  the<ModuleManager>().scope.end();  // a pack that still loads unlocks the layers as it goes
  engine.overlay->removeAll(true);
  engine.stage->removeAll(true);
  Slots::current().clear();
}

void Client::start() {
  device::keepAwake(true);
  the<LogUpload>().start();
  // Listens before init, so that an exit announced during it is heard too.
  the<Stores>().listen(Stores::EXITING, scope_, [this](auto&) { leave(); });
  the<Stores>().init();
  AnalyticsSDK::onStart();
  engine.input.listen("activate", scope_, [](auto&) {
    the<SoundUtil>().activate();
    AnalyticsSDK::onStart();
    the<Stores>().activate();
    Quick::logs("ACTIVATE");
  });
  engine.input.listen("deactivate", scope_, [](auto&) {
    the<SoundUtil>().deactivate();
    AnalyticsSDK::onDeactivate();
    Quick::logs("DEACTIVATE");
    // A mobile system may end a program in the background without another word, so the log is
    // written out now.
    the<Log>().flush();
  });
  engine.input.listen("close", scope_, [this](auto&) { askToLeave(); });
  engine.input.listen("exiting", scope_, [this](auto&) { leave(); });
  engine.input.listen("keyDown", scope_, [this](auto& event) { key(event); });
  watchConsoleGesture();
  timers().after(0, scope_, [this] { buildRoot(); });
}

// The layers, and one frame later the shared module, from which all features start.
void Client::buildRoot() {
  layers().build(engine.stage->add(make<Container>()));
  // Removes itself on its first call, so the start-up runs once.
  the<WorldFrame>().addEnterFrame("MainMediator", scope_, [] {
    the<WorldFrame>().removeEnterFrame("MainMediator");
    the<StartUp>().start();
  });
}

void Client::render() {
  engine.nextFrame();
  the<WorldFrame>().onEnterFrame();
}

void Client::key(EventSource::Event& event) {
  int code = event.data.toInt();
  if (code == Key::back || code == Key::menu) {
    // Keeps the platform from acting on the key itself, which for Android's back key could close
    // the game without a question.
    event.defaultPrevented = true;
    return askToLeave();
  }
  if (engine.stage->focus() || engine.overlay->focus()) return;  // an input keeps its arrows
  constexpr float cameraStep = 5;
  glm::vec3& camera = engine.scene->camera->position;
  if (code == Key::left) camera.x -= cameraStep;
  if (code == Key::right) camera.x += cameraStep;
  if (code == Key::up) camera.y += cameraStep;
  if (code == Key::down) camera.y -= cameraStep;
}

// Before the first frame there is no layer to ask on; and whoever is asked whether to try again or leave has answered.
void Client::askToLeave() {
  if (!layers().layerTip || the<StartUp>().asks) return leave();
  Quick::logs("exit game 弹出退出游戏对话框！");
  the<Log>().flush();
  // A store's bridge may show its own question; only when it returns false does the game ask.
  if (ISDK* bridge = the<Stores>().bridge(); bridge && bridge->quitGameConfirm()) return;
  Alert::AlertNative("确认退出游戏？", {.ok = {scope_, [this] { leave(); }}});
}

void Client::leave() {
  the<Stores>().exit();
  device::keepAwake(false);
  Quick::logs("exit game success 游戏正常退出!");
  // Flushed before quitting, so that the line above still reaches the log.
  the<Log>().flush();
  engine.quit();
}

// Two seconds on the top left corner open or close the log console.
void Client::watchConsoleGesture() {
  constexpr double corner = 200, mostMoved = 20;
  // The hold is counted in rendered frames: 60 make two seconds at 30 frames a second.
  constexpr int framesToHold = 60;
  auto end = [](auto&) { the<WorldFrame>().removeEnterFrame("debugTicker"); };
  engine.input.listen("press", scope_, [this](auto& event) {
    pressedAt_ = {event.data[0].toDouble(), event.data[1].toDouble()};
    // A press elsewhere starts no ticker, so the move and release listeners have nothing to stop.
    if (pressedAt_.x >= corner || pressedAt_.y >= corner) return;
    pressedFrames_ = 0;
    the<WorldFrame>().addEnterFrame("debugTicker", scope_, [this] {
      if (++pressedFrames_ < framesToHold) return;
      // Stops before opening, so one long press toggles the console once, not again with each
      // further frame.
      the<WorldFrame>().removeEnterFrame("debugTicker");
      Module::OpenOrClose("LogModule", {{"loading", false}});
    });
  });
  engine.input.listen("move", scope_, [this, end](auto& event) {
    double moved = event.data[0].toDouble() + event.data[1].toDouble() - pressedAt_.x - pressedAt_.y;
    if (std::abs(moved) >= mostMoved) end(event);
  });
  engine.input.listen("release", scope_, end);
}
