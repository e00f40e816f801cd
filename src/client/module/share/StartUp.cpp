/*
 * Takes the program from its first file to the login as a chain of steps, each started by the end
 * of the one before: texts, shared packs, tables, 3D models, login. `load_` holds the current file
 * load, and the shared packs pass to `SharedPacks`, where `unpack` finds the tables' archive. Each
 * step fills its own part of one bar. When a needed file is absent the chain stops in a dialog,
 * and the retry enters it again at a chosen step.
 */
#include "module/share/StartUp.h"

#include "base/Number.h"
#include "base/Text.h"
#include "device/Device.h"
#include "display/Engine.h"
#include "display/Statistics.h"
#include "load/ResourceConfig.h"
#include "load/SoundUtil.h"
#include "model/CoachStatic.h"
#include "model/Dynamic.h"
#include "model/FormationStatic.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "model/table/ActionConfig.h"
#include "model/table/CoachInfo.h"
#include "model/table/WeatherInfo.h"
#include "quick/Alert.h"
#include "quick/LauncherParts.h"
#include "quick/Session.h"
#include "quick/SharedPacks.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "sdk/Stores.h"
#include "sdk/extensions.h"
#include "stage3d/Model3DLoad.h"
#include "utils/Constants.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/tables.h"
#include "utils/texts.h"

namespace {
// Missing bytes become an empty text. The view points into the bytes and mustn't outlive them.
std::string_view textOf(const Ref<Bytes>& bytes) { return bytes ? text::view(*bytes) : std::string_view(); }
// Milliseconds, cut to a whole number.
std::string since(double start) { return std::to_string(static_cast<int>(now() - start)); }
constexpr double pauseToDraw = 200;  // ms, so that the bar can be seen to move

template <class... Row>
void readTables() {
  (rows<Row>(), ...);
}

// Without these nothing works; and the players' table fills the lists of the nations.
void readFirstTables() {
  // Read in the order written here, since the fold over the comma runs from left to right.
  readTables<FormationVO, StanceInfo, FormationCoordinateVO, AttackRoutineInfo, TeamVO, PlayerVO, PlayerSkillVO,
             PlayerLevelUpInfo, ActionConfig, SpecialFrame, WeatherInfo, CoachInfo, TrainerlevelInfo, CoachQualityInfo,
             TrainerInfo, CompositionInfo>();
}
}  // namespace

// Maps the ratio of one step onto the whole bar. For the shared packs, from 30 with a span of 50,
// a ratio of 0.5 gives 55% and a fill 238.7 wide out of 434. Without a bar nothing is shown, but
// loading goes on.
void StartUp::show(const Stage& stage, double ratio) {
  auto& bar = the<LauncherParts>().barUI;
  if (!bar) return;
  double percent = ratio * stage.span + stage.from;
  bar->child<TextField>("contentTf")->text = stage.text;
  bar->child<TextField>("percentTf")->text = std::to_string(std::lround(percent)) + "%";
  bar->child<Container>("bar")->child<NineSlice>("_fillSkin")->setWidth(434 * percent / 100);
}

// Without it nothing works.
void StartUp::missing(const std::string& file, void (StartUp::*retry)()) {
  Quick::logs("start: no " + file, Log::error);
  // The step is started again as a whole. By default that is `loadShared`, which loads all shared
  // files anew, even if just one was absent.
  askToRetry(file, {scope_, [this, retry] { (this->*retry)(); }});
}

void StartUp::askToRetry(const std::string& file, Callback<> retry) {
  asks = true;
  Dialog dialog{.btnOk = "重试", .btnCancel = "退出"};
  dialog.ok = {scope_, [this, retry] {
                 // Cleared before the retry, because a retry that fails at once asks again and
                 // sets it to true; the other order would wipe that out.
                 asks = false;
                 retry();
               }};
  dialog.cancel = {scope_, [] { Engine::current().quit(); }};
  Alert::AlertNative("无法加载文件 " + file + "，是否重试？", dialog);
}

void StartUp::loadTexts() {
  Quick::logs("程序内部版本号: v" + the<Constants>().version, Log::system);
  Quick::logs("开始加载 配置文件 Language.txt ResourceConfig.cfg");
  load_ = make<AssetLoad>("StartMovie");
  load_->addFile("Language.txt");
  load_->addFile("ResourceConfig.cfg");
  auto progress = [this](double ratio) {
    show({"加载配置文件...", 20, 10}, ratio);
    if (ratio < 1) return;
    // The texts must be read before `loadShared`, which replaces `load_` and with it this store.
    readTexts(*load_->assets);
    loadShared();
  };
  load_->start(scope_, progress, false);
}

void StartUp::readTexts(const AssetStore& assets) {
  readResourceConfig(textOf(assets.getRawBytes("ResourceConfig")), the<ResourceList>());
  // A missing language file is logged but doesn't stop the start, unlike the packs that
  // `useShared` checks.
  if (auto texts = assets.getRawBytes("Language"))
    Quick::readLanguage(textOf(texts));
  else
    Quick::logs(" Language 加载失败!!!", Log::error);
}

void StartUp::loadShared() {
  // The times logged after the packs, the tables and the models all count from here, so each
  // includes the steps before it. A retry of this step starts the count again.
  startedAt_ = now();
  Quick::logs("开始加载共享资源文件！");
  load_ = make<AssetLoad>("domainLib", true);
  for (const char* file :
       {"domainLib.bxa", "ShareScene.bxa", "halfBodyTemplate.bxa", "images/coachHead.bxa", "ui/Guide.bxa",
        "match/match_hair.bxa", "match/match_com.bxa", "images/GuideImage/GuideImage.bytes", "noZantUpdate.bxa"})
    load_->addFile(the<Defined>().ASSETMODULE + file);
  // Extra effects for devices with much memory. `useShared` doesn't ask for them, so their absence
  // holds nothing up; `SceneMap` shows its animation only if the pack is found.
  if (AneToolUtil::isLargeMemory()) {
    load_->addFile(the<Defined>().EFFECT + "ShareSceneAnimation.bxa");
    for (const char* file :
         {"weather2_2.atf", "weather2_2.pex", "weather2.atf", "weather2.pex", "weather4.atf", "weather4.xml"})
      load_->addFile(the<Defined>().PARTICLE + file);
  }
  load_->addFile("font.xml");
  load_->addFile("datas/datas.dat");
  auto progress = [this](double ratio) {
    show({"加载场景资源...", 30, 50}, ratio);
    if (ratio == 1) useShared(load_->assets);
  };
  load_->start(scope_, progress, false, false);
}

void StartUp::useShared(Ref<AssetStore> assets) {
  // Just these are indispensable; of the other files, such as `coachHead` or `match_hair`, none is
  // checked here. The first one absent ends the step, before the store is handed to `SharedPacks`.
  for (const char* name :
       {"domainLib", "ShareScene", "halfBodyTemplate", "Guide", "match_com", "noZantUpdate", "datas"})
    if (!assets->getRawBytes(name)) return missing(name);
  the<SharedPacks>().domainLib = assets;
  Quick::logs("共享资源文件加载完成！总耗时：" + since(startedAt_));
  // The font is registered only when both its picture and its description are there.
  if (auto letters = assets->getTexture("img_font"))
    if (auto descriptor = assets->getXml("font")) Engine::current().fonts.add("YouYuan", letters, *descriptor);
  Quick::logs("宽高:" + number::toText(screen().fullScreenWidth) + "," + number::toText(screen().fullScreenHeight) +
              " " + number::toText(screen().fulScale) + " " + number::toText(screen().fitScale));
  if (the<Dynamic>().isTest >= 2) Engine::current().overlay->add(make<Statistics>());
  unpack();
}

void StartUp::unpack() {
  Quick::logs("开始解压datas.dat数据！");
  show({"加载场景资源...", 80, 10}, 0);
  auto& assets = the<SharedPacks>().domainLib;
  try {
    // An archive that can't be opened or a table that can't be read throws. The handler then loads
    // all shared files again, not merely this step, since the bytes themselves may be bad.
    Quick::openTables(ZipArchive(*assets->getRawBytes("datas")));
    readFirstTables();
  } catch (const std::exception& error) {
    Quick::logs(error.what(), Log::error);
    return missing("datas.dat");
  }
  // The packed bytes are dropped once the first tables have been read.
  assets->removeRawBytes("datas");
  show({"加载场景资源...", 80, 10}, 1);
  Quick::logs("datas.dat 数据解压完成！耗时:" + since(startedAt_));
  RecorderUtil::useExtension(false);
  the<PackCache>().limit = AneToolUtil::isLargeMemory() ? 12 : 6;
  // Leaves the event loop free for a moment, so the bar can be drawn at 90% before the models
  // start to load from there.
  timers().after(pauseToDraw, scope_, [this] { loadModels(); });
}

void StartUp::loadModels() {
  Quick::logs("开始加载3d资源！");
  auto progress = [this](double ratio) {
    show({"加载3D资源...", 90, 10}, ratio);
    if (ratio < 1) return;
    Quick::logs("3D资源加载完成！总耗时：" + since(startedAt_));
    login();
  };
  // A missing model repeats this step alone; the packs and tables are already in place.
  the<Model3DLoad>().initLibrary(scope_, progress, [this](auto& file) { missing(file, &StartUp::loadModels); });
}

void StartUp::login() {
  the<Stores>().listen(Stores::LOGOUT, scope_, [](auto&) { showLoadUIBG(); });
  auto openLogin = [] { Module::OpenModule("LoginModule"); };
  // Only a login screen that didn't open is offered again, with the same dialog as a missing file.
  // Other modules that fail to open are ignored here.
  Module::Listen(scope_, {ModuleManager::NOT_OPENED, [this, openLogin](const ModuleName& module) {
                            if (module == ModuleName("LoginModule")) askToRetry(module.stem(), {scope_, openLogin});
                          }});
  showLoadUIBG();
  the<SoundUtil>().initMusicState();
}
