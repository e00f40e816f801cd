/*
 * Plays a match recording, converts it into one of two text forms, or asks the server to make one.
 * These tools meet in the path field: it starts with the path last played, and a path that the
 * server reports arrives there through the proxy's notification. Playing and converting both check
 * the field first.
 */
#include "match/module/tools/MainView.h"

#include "codec/Xml.h"
#include "device/LocalStore.h"
#include "layout/LayoutPack.h"
#include "load/LoadItem.h"
#include "load/SoundUtil.h"
#include "match/controllers/MatchSession.h"
#include "match/models/exports.h"
#include "match/module/tools/common.h"
#include "model/Cmd.h"
#include "model/PlayerStatic.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

namespace match::tools {
namespace {
constexpr const char* filePath = "assets/match/dll/data/1_1_1_2700.txt";
constexpr const char* storeName = "ZantMatchData";

// Works on the frames' text as it was read and takes the start frame from the package's name,
// whereas the client form is made from a parsed match.
std::string transformData(const std::string& path, const Bytes& archive) {
  return serverForm(readFramesText(path, archive), packageName(path).startFrame);
}

std::string transformClientData(const std::string& path, const Bytes& archive) {
  ParsedMatch match;
  addPackage(match, path, archive, true);
  return clientForm(match.data);
}
}  // namespace

// Starts at the id of the first player in the table, or at 0 when the table is empty.
MatchToolsProxy::MatchToolsProxy()
    : BaseProxy("MatchToolsProxy"), spLen(rows<PlayerVO>().empty() ? 0 : rows<PlayerVO>().front()->id) {}

std::vector<SocketInterest> MatchToolsProxy::listSocketInterests() {
  return {{Cmd::MATCH_TEST_RECORD, handler<&MatchToolsProxy::onRecord>(this)}};
}

// An answer that isn't a string is dropped, so the path field keeps what it has.
void MatchToolsProxy::onRecord(const Value& path) {
  if (path.is<std::string>()) Module::SendNotification(RECORD_MADE, path.toText());
}

MainView::MainView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_tools_ui")),
      path_(ui()->child<TextInput>("pathInput")) {
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_GAMEBG);
  Value played = LocalStore(storeName).get("url");
  // Nothing is stored until a recording has been played once; until then the default path is
  // offered.
  path_->setText(played.isNull() ? filePath : played.toText());
  hear(MatchToolsProxy::RECORD_MADE, [this](const std::string& path) { path_->setText(path); });
  onTap(*ui(), "modelBtn", [] { Module::OpenModule("MatchTestModule"); });
  onTap(*ui(), "playerBtn", [this] { showPlayer(); });
  onTap(*ui(), "generateBtn", [&mediator] { mediator.sendData(Cmd::MATCH_TEST_RECORD); });
  onTap(*ui(), "serverFormBtn", [this] { convert("server", transformData); });
  onTap(*ui(), "clientFormBtn", [this] { convert("client", transformClientData); });
  onTap(*ui(), "recordBtn", [this] { playRecord(); });
  onTap(*ui(), "liveBtn", [this] { playLive(); });
}

bool MainView::hasPath() const {
  if (isPackagePath(path_->text())) return true;
  // The path is typed text, so it is escaped lest the prompt read parts of it as markup.
  Quick::openPrompt(xml::escape("比赛数据路径[" + path_->text() + "]获取不到..."));
  return false;
}

void MainView::convert(const std::string& form, Converter converter) {
  if (!hasPath()) return;
  // The path is copied, because the field may be edited while the package loads, and the converter
  // needs the one that was loaded.
  auto write = [form, converter, path = path_->text()](const LoadItem& item) {
    if (!item.bytes) return Quick::openPrompt(xml::escape("数据包加载出错 " + item.error));
    createXmlFile(form, converter(path, *item.bytes));
  };
  loadItem(path_->text(), scope(), write, {.maxBytes = largestPackage});
}

void MainView::playRecord() {
  if (!hasPath()) return;
  LocalStore(storeName).set("url", path_->text());
  MatchVO record;
  record.id = 1;
  record.matchPath = path_->text();
  MatchSession::onMatchRecord(record);
}

void MainView::playLive() {
  constexpr double patienceMs = 15'000;  // a server need not know the command
  mediator()->sendData(Cmd::MATCH_TEST_REALTIME);
  Quick::showBusy();
  // Ends the busy sign after 15 seconds even if no answer has come.
  timers().after(patienceMs, scope(), [] { Quick::hideBusy(); });
}

void MainView::showPlayer() {
  // A reference, so that the increment below reaches the proxy: from id 1, a tap shows player 1
  // and leaves 2 for the next.
  int& id = mediator()->proxy<MatchToolsProxy>().spLen;
  auto player = PlayerStatic::getPlayerById(id);
  if (!player) return;
  id++;
  Module::OpenModule("Player2DDetailModule", {{"data", player}, {"lastFromModule", "MatchToolsModule"}});
}

}  // namespace match::tools
