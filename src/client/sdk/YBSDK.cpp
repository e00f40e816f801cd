/*
 * Runs the login of the YB store in two stages: the SDK reports a session, then the store's server
 * is asked over HTTP whose it is. Only a confirmed account reaches `Stores::accept`. Calls to the
 * SDK return at once as far as the game is concerned, and their outcome arrives in `onCallback`,
 * which hands it on by type. Two scopes bound what may still arrive: `listening_` for statuses and
 * `check_` for the server's answer.
 */
#include "sdk/YBSDK.h"

#include <cmath>

#include "base/EventLoop.h"
#include "base/FormatError.h"
#include "base/Slots.h"
#include "base/Text.h"
#include "codec/Json.h"
#include "codec/Md5.h"
#include "device/Http.h"
#include "sdk/extensions.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/Settings.h"

namespace {
constexpr const char* ybExtension = "YBSDK";
constexpr const char* initFailed = "初始化失败,请确保联网，然后清理游戏并重启游戏";
enum YBCode {
  success = 0,
  loginClosed = -600,
  uiOpened = -700,
  uiClosed = -701,
  exitAgreed = -702,
  exitDeclined = -703
};

// What changes nothing in the game.
constexpr struct {
  std::string_view type;
  int code;
  const char* text;
} onlyLogged[] = {{"ShowFloatButton", uiOpened, "打开SDK界面了。。。"},
                  {"ShowFloatButton", uiClosed, "SDK界面关闭了，返回游戏画面。。。"},
                  {"EnterUserCenter", success, "退出社区，返回游戏画面。。。"},
                  {"EnterUI", success, "退出SDK界面，返回游戏画面。。。"}};

Value callYB(const char* function, const List& arguments = {}) {
  return the<Extensions>().call(ybExtension, function, arguments);
}

void logYB(const std::string& text) { Quick::logs("YBSDK::" + text); }

// Empty unless the store's server confirms the session.
std::string confirmedAccount(const std::string& reply) try {
  Value answer = json::parse(reply);
  return answer["state"]["code"].toInt() == 1 ? answer["data"]["accountId"].toText() : "";
} catch (const FormatError&) {
  // A reply that can't be parsed counts as a refusal.
  return "";
}
}  // namespace

YBSDK::YBSDK(Stores& stores) : stores_(stores) { analyticsChannelLabel = the<Settings>().ybLabel; }

void YBSDK::init() {
  // After a failed start `isInitSucc_` is still false, so `init` may be called again. `emplace`
  // then replaces the earlier listener, and a status isn't handled twice.
  if (isInitSucc_) return;
  the<Extensions>().listen(ybExtension, listening_.emplace(), [this](const Status& status) { onCallback(status); });
  const Settings& settings = the<Settings>();
  callYB("setLogLevel", {2});
  callYB("setOrientation", {1});
  callYB("setLoginUISwitch", {1});
  callYB("initSDK", {false, 2, settings.ybGameId, settings.ybDeveloperId, 0, "测试服", true, true});
}

void YBSDK::login() {
  the<Defined>().CHANNEL_TYPE = Channel::yb;
  if (!isInitSucc_) {
    logYB("尚未成功初始化，不能登录");
    Toast::toastLong(initFailed);
  }
  callYB("login", {false, "", {}});
  logYB("logining...");
}

void YBSDK::logout() {
  callYB("logout");
  logYB("logout...");
}

bool YBSDK::quitGameConfirm() {
  callYB("exitSDK");
  logYB("exit...");
  // The user's choice comes later, as the status "ExitSDK" in `onExit`.
  return true;
}

void YBSDK::saveRoleInf(const Ref<RoleVO>& role) {
  callYB("submitExtendData", {"loginGameRole", json::write(roleReport(*role))});
  logYB("submit extend data... ");
}

void YBSDK::onCallback(const Status& status) {
  logYB("type=" + status.type + ", code=" + std::to_string(status.code));
  if (status.type == "InitSDK") return onInit(status);
  if (status.type == "Login") return onLogin(status);
  if (status.type == "Logout") return onLogout();
  if (status.type == "ExitSDK") return onExit(status);
  // Type and code must both match: "ShowFloatButton" with -700 is logged as opened, with -701 as
  // closed. Any other status ends here without effect.
  for (auto& [type, code, text] : onlyLogged)
    if (status.type == type && status.code == code) logYB(text);
}

void YBSDK::onInit(const Status& status) {
  isInitSucc_ = status.code == success;
  if (isInitSucc_) return logYB("SDK初始化成功...");
  logYB("SDK初始化失败：" + status.data.toText());
  Toast::toastLong(initFailed);
}

void YBSDK::onLogin(const Status& status) {
  // Closing the form is no failed login: `isLoginSucc` and a check that is under way stay as they
  // are.
  if (status.code == loginClosed) return logYB("退出登录界面，返回到游戏画面。。。");
  check_.reset();
  isLoginSucc = status.code == success;
  if (!isLoginSucc) return logYB("登录失败：" + status.data.toText());
  logYB("登录成功");
  checkSession(callYB("getSid").toText());
  callYB("createFloatButton");
  callYB("showFloatButton", {0, 80, true});
}

void YBSDK::onLogout() {
  // Dropped before LOGOUT is sent, so that a late answer can't log the old account in again.
  check_.reset();
  isLoginSucc = false;
  logYB("用户退出当前账号了，需把游戏逻辑和画面置为未登录状态，游戏可重新调用登录方法以进行账号切换。。。");
  stores_.send(Stores::LOGOUT);
}

void YBSDK::onExit(const Status& status) {
  std::string code = std::to_string(status.code);
  logYB("退出........code= " + code);
  // After a refusal or an unknown code the SDK stays in use and the listener stays on.
  if (status.code == exitDeclined) return logYB("继续游戏");
  if (status.code != exitAgreed) return logYB("未知错误：code=" + code + ", msg=" + status.data.toText());
  logYB("退出游戏");
  callYB("destroyFloatButton");
  callYB("release");
  // From here on no status reaches the game, whatever the SDK reports while it is released.
  listening_.reset();
  stores_.send(Stores::EXITING);
}

void YBSDK::checkSession(const std::string& sid) {
  const Settings& settings = the<Settings>();
  // Without both settings no request is sent, and the login stops here.
  if (settings.ybSessionHost.empty() || settings.ybApiKey.empty())
    return Quick::logs("a login by this store needs the settings ybSessionHost and ybApiKey", Log::error);
  // The signature is the MD5 of "sid=", the session id and the API key in one text: with the id
  // "abc" and the key "K" it is taken of "sid=abcK".
  Value request = Value::map({{"id", std::floor(epochNow())},
                              {"game", Value::map({{"gameId", settings.ybGameId}})},
                              {"data", Value::map({{"sid", sid}})},
                              {"sign", md5::hex("sid=" + sid + settings.ybApiKey)}});
  // The session id is copied into the handler, because the answer comes after this method has
  // returned. It then serves as the account's token.
  auto answered = [this, sid](const http::Response& response) {
    if (!response.error.empty()) return;  // the login button works again when its lock ends
    std::string account = confirmedAccount(response.text());
    if (!account.empty()) return stores_.accept(Channel::yb, account, sid);
    // Reached when the server names no account. The id is masked before the reply is logged; an
    // empty one has nothing to mask.
    Quick::logs(sid.empty() ? response.text() : text::replaceAll(response.text(), sid, "***"), Log::error);
  };
  http::post("http://" + settings.ybSessionHost + "/cp/account.verifySession", json::write(request), "application/json",
             check_.emplace(), answered);
}
