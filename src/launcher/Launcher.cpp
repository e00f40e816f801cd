#include "launcher/Launcher.h"

#include "base/ByteReader.h"
#include "codec/Zlib.h"
#include "display/Engine.h"
#include "launcher/tips.h"
#include "layout/LayoutPack.h"
#include "quick/LauncherParts.h"
#include "runtime/Screen.h"
#include "utils/Constants.h"
#include "utils/Log.h"

namespace {
constexpr const char* programVersion = "1.0.0";
constexpr double loaded = 0.2;  // the share of the bar that is the launcher's
constexpr double fillWidth = 434;

// "1.07": the file's number counts hundredths.
std::string resourceVersion(const AssetStore& assets) {
  try {
    auto file = assets.getRawBytes("version");
    if (!file) return "";
    int hundredths = ByteReader(zlib::inflate(*file)).readInt();
    return std::to_string(hundredths / 100) + (hundredths % 100 < 10 ? ".0" : ".") + std::to_string(hundredths % 100);
  } catch (const FormatError& error) {
    Quick::logs(std::string("version.dat: ") + error.what(), Log::error);
    return "";
  }
}

// Above all of the game, at a place of the design stage, which covers the screen.
template <class T>
Ref<T> show(Ref<T> part, double x, double y, bool visible = false) {
  const Screen& size = screen();
  part->scale(size.fulScale);
  part->place((x - size.offsetX) * size.fulScale, (y - size.offsetY) * size.fulScale);
  part->visible = visible;
  part->touchable = false;
  return Engine::current().overlay->add(part);
}

void showLoading(const LayoutPack& pack) {
  LauncherParts& parts = the<LauncherParts>();
  parts.loadUI = show(pack.createSprite("spr_loadingUI"), 0, 0, true);
  auto bar = parts.barUI = parts.loadUI->child<Container>("barUI");
  bar->y -= screen().offsetY;
  parts.loadUI->child<Node>("noticeTf")->visible = false;
  for (const char* later : {"jrBtn", "tfLogin"}) bar->child<Node>(later)->visible = false;
  bar->child<TextField>("contentTf")->text = "正在检查数据...";
  bar->child<TextField>("percentTf")->text = std::to_string(std::lround(loaded * 100)) + "%";
  bar->child<Container>("bar")->child<Node>("_fillSkin")->setWidth(fillWidth * loaded);
  bar->child<TextField>("tfTips")->text = launcherTip();
  const std::string& version = the<Constants>().version;
  bar->child<TextField>("tfVersion")->text = version.empty() ? "" : "v" + version;
}

void makeNotices(const LayoutPack& pack) {
  const double centerX = screen().cStageWidth / 2, centerY = screen().cStageHeight / 2;
  LauncherParts& parts = the<LauncherParts>();
  parts.mcLoading = show(pack.createClip("mc_loading"), centerX, centerY);
  parts.mcLoading->stop();
  parts.xiaotieshi = show(pack.createSprite("spr_xiaotieshi"), centerX, 0);
  parts.xiaotieshi->y = screen().fullScreenHeight - parts.xiaotieshi->height();
  parts.connectTip = show(pack.createSprite("spr_connectTip"), centerX, centerY);
  parts.alertUI = show(pack.createSprite("spr_alert_ui"), centerX, centerY);
  parts.alertUI->touchable = true;
}
}  // namespace

// What can't be loaded is left out: the game has its own for each.
void Launcher::start(std::function<void()> startGame) {
  if (!the<Settings>().launcher) return startGame();
  load_ = make<AssetLoad>("Loading");
  for (const char* file : {"Loading.bxa", "Infomation.bxa", "version.dat"}) load_->addFile(file);
  auto progress = [this, startGame = std::move(startGame)](double ratio) {
    if (ratio < 1) return;
    auto load = std::exchange(load_, nullptr);
    the<Constants>().version = resourceVersion(*load->assets);
    the<Constants>().versionNumber = programVersion;
    if (auto pack = make<LayoutPack>("Loading", load->assets); pack->hasSprite("spr_loadingUI")) showLoading(*pack);
    if (auto pack = make<LayoutPack>("Infomation", load->assets); pack->hasSprite("spr_alert_ui")) makeNotices(*pack);
    startGame();
  };
  load_->start(scope_, progress, false);
}
