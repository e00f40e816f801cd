#include "module/login/LoginProxy.h"

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Lineup.h"
#include "model/Manager.h"
#include "model/Trainers.h"
#include "model/notifications.h"
#include "quick/Alert.h"
#include "quick/Session.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "sdk/Stores.h"
#include "socket/LoginSocket.h"
#include "utils/Constants.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/LogUpload.h"
#include "utils/texts.h"

enum LoginState { accepted = 1, noCoach = 2 };  // of the game server; the account server's 2 is a server not open yet

void LoginProxy::onRegister() {
  BaseProxy::onRegister();
  chain_ = std::make_unique<LoginChain>();
  auto& accounts = the<LoginSocket>();
  accounts.addMsgListener(Cmd::CMD_ACCOUNT_LOGIN_TRY, handler<&LoginProxy::receiveServerData>(this));
  Quick::logs("添加登陆监听Cmd.CMD_ACCOUNT_LOGIN_TRY 1010");
  accounts.listen("login_connect", scope_, [this](auto&) { sendLoginAccount(isForced_); });
  the<Stores>().listen(Stores::LOGIN, scope_, [this](auto&) { connect(); });
  the<GameSocket>().listen("connecting", scope_, [this](auto&) {
    constexpr double longestMs = 60'000;  // `limitWait` ends it before
    limitWait();
    // What he asked while another server takes him would be lost, or fail and end at the login.
    if (the<LoginInfoCache>().connectType == LoginInfoCache::otherServer) Quick::showWaiting(true, "random", longestMs);
  });
  the<GameSocket>().listen("lost", scope_, [this](auto&) { timers().cancel(patience_); });
  the<GameSocket>().listen("connect", scope_, [this](auto&) { sendAccount(); });
  the<GameSocket>().listen("stopHeartBeat", scope_, [this](auto&) {
    clock_.stop();
    timers().cancel(patience_);
  });
}

void LoginProxy::onRemove() {
  the<LoginSocket>().removeMsgListener(Cmd::CMD_ACCOUNT_LOGIN_TRY, handler<&LoginProxy::receiveServerData>(this));
  Quick::logs("移除登陆监听Cmd.CMD_ACCOUNT_LOGIN_TRY 1010");
  chain_ = nullptr;
  clock_.stop();
  scope_.end();
  BaseProxy::onRemove();
}

std::vector<SocketInterest> LoginProxy::listSocketInterests() {
  return {{Cmd::CMD_LOGIN_TRY, handler<&LoginProxy::tryReceive>(this)},
          {Cmd::CMD_HEART_BEAT, handler<&LoginProxy::onHeartBeat>(this)},
          {Cmd::CMD_LONG_DISTANCE_LOGIN, handler<&LoginProxy::distancelogin>(this)},
          {Cmd::CMD_LOGIN_RECONNECT, handler<&LoginProxy::loginReconnect>(this)},
          {Cmd::CMD_CHANGE_SERVER, handler<&LoginProxy::onChangeServer>(this)},
          {Cmd::CMD_CHANGE_SERVER_CONNECT, handler<&LoginProxy::changeServerSuccess>(this)},
          {Cmd::CMD_GET_ROLE_INFO, handler<&LoginProxy::onRoleInfo>(this)}};
}

void LoginProxy::logIn(const std::string& username, const std::string& password) {
  the<Defined>().CHANNEL_TYPE = Channel::own;
  auto account = make<UserVO>();
  account->username = username;
  account->password = password;
  the<LoginInfoCache>().loginAccount = account;
  the<LogUpload>().setUser(username);
  Quick::logs("===username:" + username + "===password: platform: 0===");
  connect();
}

std::vector<NotificationInterest> LoginProxy::listNotificationInterests() {
  return {{NativeEvent::MAINSCREEN_OPENED, this, &LoginProxy::onMainScreen}};
}

void LoginProxy::connect() {
  chain_->stop();
  the<GameSocket>().close();  // what still comes there is of the earlier login
  forgetAccount();            // an earlier login may have failed, after its server had told of that account
  isForced_ = false;
  if (the<Dynamic>().useAccountServer) return the<LoginSocket>().connect();
  the<GameSocket>().connect();
}

// The game server answers in time, or the user learns that it doesn't.
void LoginProxy::limitWait() {
  constexpr double mostMs = 15'000;
  timers().cancel(patience_);
  patience_ = timers().after(mostMs, scope_, [] { the<GameSocket>().loginError("服务器没有响应，请稍后再试。"); });
}

void LoginProxy::sendLoginAccount(bool force) {
  isForced_ = force;
  if (!the<LoginSocket>().connected()) return the<LoginSocket>().connect();  // it has hung up since its last answer
  auto account = the<LoginInfoCache>().loginAccount;
  int channel = the<Defined>().CHANNEL_TYPE;
  Quick::logs("发送登录帐号数据 :" + account->username + " " + std::to_string(channel) + " " + account->channel);
  the<LoginSocket>().sendData(Cmd::CMD_ACCOUNT_LOGIN_TRY, LoginSocket::loginElement(*account, channel, force));
}

void LoginProxy::receiveServerData(const Value& reply) {
  int code = reply.member("code").toInt();
  std::string line = "收到登录帐号数据 : code：" + std::to_string(code);
  for (const char* name : {"host", "port", "username", "now", "open", "reason"})
    line += std::string(" ") + name + ":" + reply.member(name).toText();
  Quick::logs(line);
  if (code == 1) {
    auto issued = the<LoginInfoCache>().serverAccount = make<UserVO>();
    issued->username = reply.member("username").toText();
    setServer(*issued, reply.member("host"), reply.member("port"), reply.member("auth"));
    the<GameSocket>().connect();
  } else if (code == 2) {
    the<Defined>().serverTime = reply.member("now").toDouble();
    newAreaOpenTime = reply.member("open").toDouble();
    Module::SendNotification(NEW_AREA);
  } else {
    the<Stores>().loginRefused();
    Quick::hideConnectTip();
    std::string reason = reply.member("reason").toText();
    Alert::AlertNative(reason.empty() ? Quick::getLanguage(code) : reason, {.style = Dialog::YES});
  }
}

void LoginProxy::setServer(UserVO& account, const Value& host, const Value& port, const Value& code) {
  the<Constants>().host = host.toText();
  the<Constants>().port = port.toInt();
  account.authCode = code.toText();
  account.isAuto = 1;
}

// The game connection stands: the greeting says why it was made.
void LoginProxy::sendAccount() {
  const LoginInfoCache& login = the<LoginInfoCache>();
  Quick::logs("===连接游戏服务器时准备发送数据===");
  Quick::logs("准备获取登录数据: connectType:" + std::to_string(login.connectType) +
              " platformType: " + std::to_string(the<Defined>().CHANNEL_TYPE));
  int command = login.connectType == LoginInfoCache::first   ? Cmd::CMD_LOGIN_TRY
                : login.connectType == LoginInfoCache::again ? Cmd::CMD_LOGIN_RECONNECT
                                                             : Cmd::CMD_CHANGE_SERVER_CONNECT;
  the<GameSocket>().sendData(command, login.accountForGame());
  limitWait();
}

void LoginProxy::tryReceive(int state) {
  timers().cancel(patience_);
  Quick::hideConnectTip();
  Quick::hideWaiting();
  Quick::logs("===获取登录数据 取得登录状态， 关闭登陆Socket=== 登录状态: " + std::to_string(state));
  the<LoginSocket>().disconnect();
  if (ISDK* bridge = the<Stores>().bridge(); bridge && !bridge->isLoginSucc) {
    showLoadUIBG();
  } else if (state == accepted) {
    the<GameSocket>().startHeartBeat();
    chain_->start();
  } else if (state == noCoach) {
    Quick::logs("===进入创建角色！===");
    Module::OpenModule("RoleCreationModule");
  } else {
    refused(state);
  }
}

void LoginProxy::refused(int state) {
  the<GameSocket>().loginError("游戏服务器拒绝了登录（" + std::to_string(state) + "），请重新登录。");
}

void LoginProxy::loginReconnect(int state) {
  timers().cancel(patience_);
  Quick::hideConnectTip();
  Quick::logs(state == accepted ? "重连成功！！" : "重连 error ...");
  if (state != accepted) return refused(state);
  the<GameSocket>().reconnectSuccess();
  // What was pushed of these meanwhile is lost. After a change of server the first would lead to the main screen.
  if (Quick::roleVO() && !changesServer_)
    for (int lost : {Cmd::CMD_GET_ROLE_INFO, Cmd::BLOOD_INFO}) the<GameSocket>().sendData(lost);
  // And what he has saved last may be. The trainers come first: the line-up's strength counts them.
  if (std::exchange(the<Trainers>().isUnconfirmed, false)) the<GameSocket>().sendData(Cmd::GET_MY_TRAINER_LIST);
  if (std::exchange(the<Lineup>().isUnconfirmed, false)) the<GameSocket>().sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO);
  chain_->repeat();
}

void LoginProxy::onChangeServer(const Value& server) {
  auto account = the<LoginInfoCache>().accountForGame();
  if (!account) return;
  setServer(*account, server[0], server[1], server[2]);
  the<GameSocket>().changeConnect();
}

void LoginProxy::changeServerSuccess(int state) {
  timers().cancel(patience_);
  Quick::hideWaiting();
  Quick::logs(state == accepted ? "切换服务器成功！！" : "切换服务器 error ...");
  if (state != accepted) return refused(state);
  the<GameSocket>().changeServerSuccess();
  the<Trainers>().isUnconfirmed = the<Lineup>().isUnconfirmed = false;  // the old server's business
  changesServer_ = true;
  request(Cmd::CMD_GET_ROLE_INFO);
}

// The new server has refused to tell who he is there, and all would be shown as on the old one. A refusal may lead to
// the main screen itself: asked each time, he would never get past its dialog.
void LoginProxy::onMainScreen() {
  constexpr double restMs = 60'000;
  if (!changesServer_ || timers().running(rest_)) return;
  rest_ = timers().after(restMs, scope_, [] {});
  request(Cmd::CMD_GET_ROLE_INFO);
}

// The manager of the new server, once everybody has heard of him.
void LoginProxy::onRoleInfo() {
  if (!std::exchange(changesServer_, false)) return;
  timers().after(0, scope_, [] {
    the<ModuleManager>().stopOpening();  // what such a screen asked of the old server is never answered
    Module::OpenModule("MainScreenModule");
  });
}

void LoginProxy::distancelogin(const Value& text) {
  if (text.is<std::string>() && !text.toText().empty()) the<GameSocket>().loginError(text.toText());
}

void LoginProxy::onHeartBeat(const Value& time) { clock_.set(time.isNumber() ? time.toDouble() : 0); }
