/*
 * Carries the program from an open window to the game's start: it settles the update folder, shows
 * the loading screen, asks for a newer version, fetches it if the user agrees, loads version.dat
 * and calls startGame_. Each stage begins the next from a callback, so the objects at work are
 * kept in members until they have reported. Whether lock_ is held decides whether an update may be
 * looked for. Listeners of this phase hang on untilHandOver_, which handOver ends before the game
 * takes over.
 */
#include "launcher/Launcher.h"

#include "base/FormatError.h"
#include "base/turnWhile.h"
#include "codec/Md5.h"
#include "codec/VersionFile.h"
#include "device/Device.h"
#include "device/Files.h"
#include "device/LocalStore.h"
#include "display/Engine.h"
#include "launcher/screens.h"
#include "launcher/tips.h"
#include "quick/LauncherParts.h"
#include "utils/Constants.h"
#include "utils/Log.h"

namespace {
constexpr const char* programVersion = "1.0.0";

// Not through the loader, which prefers an update's copy.
std::string installationNumber() {
  // The number covers the program and its data: "1.0.0" alone without the file, otherwise "1.0.0",
  // a space and the file's MD5. An installation with another version.dat thus gets another number,
  // and prepareUpdateFolder wipes what was downloaded for the old one.
  constexpr const char* file = "assets/version.dat";
  return programVersion + (files::exists(file) ? " " + md5::hex(files::readText(file)) : "");
}

std::string resourceVersion(const AssetStore& assets) try {
  // Empty both when the file is absent and when its header can't be read; handOver then shows no
  // version, and the game starts all the same.
  auto file = assets.getRawBytes("version");
  return file ? VersionFile::readHeader(*file).text() : "";
} catch (const FormatError& error) {
  Quick::logs(std::string("version.dat: ") + error.what(), Log::error);
  return "";
}
}  // namespace

void Launcher::start(std::function<void()> startGame) {
  // Comes before the setting is looked at and before any load, so that a start without the
  // launcher also finds one whole version in the folder.
  prepareUpdateFolder();
  if (!the<Settings>().launcher) return startGame();
  startGame_ = std::move(startGame);
  device::keepAwake(true);
  Engine::current().input.listen("close", untilHandOver_, [](auto&) { Engine::current().quit(); });
  load({"Loading.bxa", "Infomation.bxa"}, [this](const Ref<AssetStore>& assets) {
    launcherScreens::makeLoadingScreen(*make<LayoutPack>("Loading", assets));
    launcherScreens::makeNotices(*make<LayoutPack>("Infomation", assets));
    launcherScreens::setBarText("tfTips", launcherTip());
    // Must follow makeNotices, which sets the alertUI that checkUpdate looks for.
    checkUpdate();
  });
}

// What an older installation has downloaded is deleted. A failure is tried again at the next start.
void Launcher::prepareUpdateFolder() try {
  UpdateFolder folder = UpdateFolder::ofProgram();
  if (!folder.hasPlainName()) return;
  LocalStore store(folder.name);
  Value last = store.get("versionNumber");
  bool hasOurs = !last.isNull() && files::exists(folder.path());  // without a number, a folder of that name isn't ours
  // With no number stored or no such folder, there is nothing to recover or wipe; the folder
  // matters then only if an update could be fetched into it.
  if (!hasOurs && !CheckVersion::hasHost()) return;
  if (!Downloads(folder).areOurs()) return Quick::logs("there is a folder in the updates' place: " + folder.path());
  // Downloads wants the lock held before recover and wipe. If taking it throws, lock_ stays empty,
  // the handler logs the reason, and checkUpdate goes straight on to loadMain.
  lock_.emplace(folder.path());
  std::string number = installationNumber();
  if (last.toText() == number) return Downloads(folder).recover();
  // The number is stored after the wipe: if wiping throws, the old number remains, still differs
  // at the next start, and the wipe is tried again.
  Downloads(folder).wipe();
  store.set("versionNumber", number);
  store.flush();
} catch (const std::exception& error) {
  Quick::logs(std::string("update folder: ") + error.what(), Log::load);
}

// One load runs at a time, since load_ holds just one; begin another when the former has called
// `loaded`.
void Launcher::load(std::initializer_list<const char*> files, std::function<void(const Ref<AssetStore>&)> loaded) {
  load_ = make<AssetLoad>("Loading");
  for (const char* file : files) load_->addFile(file);
  auto progress = [this, loaded](double ratio) {
    // load_ is emptied first because `loaded` may call load() again and fill it, as checkUpdate
    // does through loadMain. The temporary keeps the finished load and its assets alive until
    // `loaded` returns.
    if (ratio == 1) loaded(std::exchange(load_, nullptr)->assets);
  };
  load_->start(scope_, progress, false);
}

void Launcher::checkUpdate() {
  bool canAsk = the<LauncherParts>().alertUI != nullptr;
  // Without a host there is nobody to ask, without the lock nothing may be written, and without
  // the alert the user can't agree; in each case the game starts with the files that are there.
  if (!CheckVersion::hasHost() || !lock_ || !canAsk) return loadMain();
  check_.emplace([this](const UpdateReport& report) { onReport(report); },
                 [this](const std::string& set) { askToUpdate(set); });
}

// Serves both the check and the update. After a failure nothing calls loadMain, so the screen
// stays as the report left it.
void Launcher::onReport(const UpdateReport& report) {
  launcherScreens::showUpdate(report);
  if (report.stage == UpdateReport::done || report.ratio == UpdateReport::failed) updating_ = false;
  if (report.ratio == UpdateReport::failed) lock_.reset();  // the next start may come before this window is closed
  // Deferred, so that loadMain runs outside the reporter's call. UnCompress reports `done` from
  // within its attempt(), which would take an exception from here for a failed update and report
  // that as well.
  if (report.stage == UpdateReport::done) timers().after(0, scope_, [this] { loadMain(); });
}

void Launcher::askToUpdate(const std::string& set) {
  launcherScreens::setBarText("percentTf", "100%");
  Container& alert = *the<LauncherParts>().alertUI;
  alert.visible = true;
  alert.on(Event::triggered, question_, [this, &alert, set](Event& event) {
    question_.end();  // the game uses the same alert
    alert.visible = false;
    // A trigger from anything but btnOk counts as a refusal. The lock is then released, so that
    // another start can have the folder while this window is still open.
    if (event.target->name == "btnOk") return update(set);
    launcherScreens::setBarText("tipTf", "发现新版本, 请重新登陆更新版本!");
    lock_.reset();
  });
}

// A file takes several turns of the loop, so one turn a frame would fetch ten files a second on any network.
void Launcher::update(const std::string& set) {
  constexpr int msPerFrame = 25;
  // Set before the object is made, because its constructor already begins to fetch and report; set
  // afterwards, it could undo an end that had been reported by then. Once onReport clears it, the
  // frame listener turns the loop no further.
  updating_ = true;
  update_.emplace(set, [this](const UpdateReport& report) { onReport(report); });
  Engine::current().overlay->on(Event::enterFrame, untilHandOver_,
                                [this](Event&) { turnWhile([this] { return updating_; }, msPerFrame); });
}

// The game's code is that of the installation: an update carries data alone.
void Launcher::loadMain() {
  launcherScreens::showGameLoading(0);
  // Goes through the loader, so after an update the version shown is that of the update's copy,
  // while installationNumber reads the installed one.
  load({"version.dat"}, [this](const Ref<AssetStore>& assets) { handOver(*assets); });
}

void Launcher::handOver(const AssetStore& assets) {
  // Ended first, so that neither the close listener nor the frame listener is left when the game
  // starts. The call of startGame_ comes last, since the game may read the constants and parts
  // that are set here.
  untilHandOver_.end();
  const std::string& version = the<Constants>().version = resourceVersion(assets);
  the<Constants>().versionNumber = programVersion;
  the<LauncherParts>().reloadLoadingUI = {scope_, [this](Callback<> completed) { reloadLoadingUI(completed); }};
  launcherScreens::setBarText("tfVersion", version.empty() ? "" : "v" + version);
  launcherScreens::showGameLoading(1);
  startGame_();
}

// Builds a new loading screen from a fresh load and calls back once its parts are in
// LauncherParts, so the caller may use them at once.
void Launcher::reloadLoadingUI(Callback<> loadingCompleted) {
  load({"Loading.bxa"}, [loadingCompleted](const Ref<AssetStore>& assets) {
    launcherScreens::makeLoadingScreen(*make<LayoutPack>("Loading", assets));
    loadingCompleted();
  });
}
