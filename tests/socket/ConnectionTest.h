/*
 * Runs the connection code against a StandIn server, with Login acting as the login screen and
 * Recorder taking the place of what the user sees. Login::start() connects to the account server,
 * whose reply names the host, port and code of the game server. The game connection then logs in,
 * loads its data and stores the role, which sets isLogin. Tests move this along with settle() and
 * run(), then compare the commands sent, the alerts shown and the lines logged.
 */
#pragma once
#include <gmock/gmock.h>

#include <filesystem>
#include <thread>

#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "socket/ConnectionScreens.h"
#include "socket/GameSocket.h"
#include "socket/LoginSocket.h"
#include "socket/Program.h"
#include "standin/StandIn.h"
#include "utils/Constants.h"
#include "utils/Log.h"
#include "utils/tables.h"

// Remembers what the user would see.
struct Recorder : ConnectionScreens {
  std::string tip;  // empty when hidden
  std::vector<std::string> alerts, bugs;
  // Kept and not called, so a test decides when the user closes the alert. A further alert
  // replaces it.
  Callback<> alertClosed;
  std::set<std::string> open;
  int waitingHidden = 0, backs = 0;
  bool waiting = false;

  void showConnectTip(const std::string& text) override { tip = text; }
  void hideConnectTip() override { tip.clear(); }
  void showWaiting() override { waiting = true; }
  void hideWaiting() override {
    waiting = false;
    waitingHidden++;
  }
  bool isWaiting() override { return waiting; }
  void hideBusy() override {}
  void alert(const std::string& text, Callback<> closed) override {
    alerts.push_back(text);
    alertClosed = std::move(closed);
  }
  void showBug(const std::string& text) override { bugs.push_back(text); }
  bool isOpen(const std::string& module) override { return open.contains(module); }
  // Both connections are dropped, so a later login starts from the beginning.
  void backToLogin() override {
    backs++;
    the<GameSocket>().close();
    the<LoginSocket>().disconnect();
  }
};

// Logs in as the login screen would.
struct Login {
  Scope scope;
  GameSocket& game = the<GameSocket>();
  LoginSocket& accounts = the<LoginSocket>();
  LoginInfoCache& info = the<LoginInfoCache>();
  int state = 0;  // of the last answer to a login
  std::vector<Value> accountReplies;

  // The listeners are all registered before start() connects, so no answer can come too early.
  Login() {
    accounts.listen("login_connect", scope,
                    [this](auto&) { accounts.sendData(1010, LoginSocket::loginElement(*info.loginAccount, 0)); });
    accounts.addMsgListener(1010, handler<&Login::onAccount>(this));
    accounts.addMsgListener(1008, handler<&Login::onRegistered>(this));
    game.listen("connect", scope, [this](auto&) {
      // Indexed by connectType: 1 logs in, 2 reconnects and 3 changes the server. The 0 in front
      // only fills its place.
      constexpr int commands[] = {0, Cmd::CMD_LOGIN_TRY, Cmd::CMD_LOGIN_RECONNECT, Cmd::CMD_CHANGE_SERVER_CONNECT};
      game.sendData(commands[info.connectType], info.accountForGame());
    });
    game.addMsgListener(1000, handler<&Login::onLogin>(this));
    game.addMsgListener(1001, handler<&Login::onTime>(this));
    game.addMsgListener(1002, handler<&Login::onRole>(this));
    game.addMsgListener(1005, handler<&Login::onKicked>(this));
    game.addMsgListener(1006, handler<&Login::onReconnect>(this));
    game.addMsgListener(1008, handler<&Login::onChange>(this));
    game.addMsgListener(1009, handler<&Login::onChanged>(this));
    game.addMsgListener(1100, handler<&Login::onManager>(this));
    game.addMsgListener(1101, handler<&Login::onUpdate>(this));
  }

  void start(const std::string& name, const std::string& password = "secret") {
    info.loginAccount = make<UserVO>();
    info.loginAccount->username = name;
    info.loginAccount->password = password;
    accounts.connect();
  }
  // Serves the first login and a change of server alike. It writes into serverAccount, so
  // onAccount() has to create that first.
  void setServer(const Value& host, const Value& port, const Value& code) {
    the<Constants>().host = host.toText();
    the<Constants>().port = port.toInt();
    info.serverAccount->authCode = code.toText();
    info.serverAccount->isAuto = 1;
  }
  void onAccount(const Value& reply) {
    // Refusals are recorded too, but only code 1 leads on to the game server.
    accountReplies.push_back(reply);
    if (reply["code"].toInt() != 1) return;
    info.serverAccount = make<UserVO>();
    info.serverAccount->username = reply["username"].toText();
    setServer(reply["host"], reply["port"], reply["auth"]);
    game.connect();
  }
  void onRegistered(const Value& reply) { accountReplies.push_back(reply); }
  void onLogin(int answer) {
    state = answer;
    // The account server has done its part whatever the answer is; only an answer of 1 starts
    // heartbeats and asks for the data.
    accounts.disconnect();
    if (answer != 1) return;
    game.startHeartBeat();
    game.sendDataWithSequence(Cmd::CMD_LOGIN_LOAD_DATA);
  }
  void onTime(double) {}
  void onRole(const Value& data) {
    the<Manager>().setManager(data[0].record<RoleVO>());
    the<Dynamic>().isLogin = true;
  }
  void onKicked(std::string text) { game.loginError(text); }
  void onReconnect(int answer) {
    if (answer == 1) game.reconnectSuccess();
  }
  // The first half of a change: the new address is stored and changeConnect() is called. The new
  // connection then sends the third command above, and onChanged() finishes by asking for the role
  // again.
  void onChange(const Value& server) {
    setServer(server[0], server[1], server[2]);
    game.changeConnect();
  }
  void onChanged(int) {
    game.changeServerSuccess();
    game.sendDataWithSequence(Cmd::CMD_GET_ROLE_INFO);
  }
  void onManager(Ref<RoleVO> role) { the<Manager>().setManager(role); }
  void onUpdate(const PropertyUpdatePacket& changes) { the<Manager>().update(changes); }
};

struct ConnectionTest : testing::Test {
  // The order matters: Login fetches the sockets as it is constructed, so the program comes first,
  // and on the way out Login goes before the server, the screens and the program.
  Program program;
  Recorder screens;
  StandIn server;
  Login login;

  ConnectionTest() {
    Quick::openTableFolder(std::filesystem::absolute("../content/tables"));
    the<Constants>().login_host = "127.0.0.1";
    // The server brings its own port, so it has to exist before the login connection is told where
    // to go.
    the<Constants>().login_port = server.accountPort();
  }

  void settle() {
    // The loop turns at least once even when it looks idle, and yielding gives other threads a
    // chance to deliver.
    do {
      program.loop.turn();
      std::this_thread::yield();
    } while (!program.loop.idle());
  }
  void run(double seconds) {
    settle();
    // Steps of at most 50 ms let answers arrive between timers: 0.12 s becomes 50, 50 and 20 ms.
    for (double left = seconds * 1000; left > 0; left -= 50) {
      program.loop.clock.advance(std::min(left, 50.0));
      settle();
    }
  }
  void logIn(const std::string& name = "demo") {
    login.start(name);
    run(1);
    // A failure leaves only this method, so the test that called it still runs on.
    ASSERT_TRUE(the<Dynamic>().isLogin);
  }

  // The commands that have come in, leaving out heartbeats, since the last call.
  std::vector<int> sent() {
    std::vector<int> commands;
    // seen stays where it is between calls, so each command is given out once. Heartbeats are left
    // out because their number depends on the time that passed.
    for (; seen < server.sent.size(); seen++)
      if (server.sent[seen].command != Cmd::CMD_HEART_BEAT) commands.push_back(server.sent[seen].command);
    return commands;
  }
  bool logged(const std::string& text, int level = Log::normal) {
    auto& lines = the<Log>().channel(level);
    return std::any_of(lines.begin(), lines.end(), [&](auto& line) { return line.find(text) != std::string::npos; });
  }
  size_t seen = 0;
};

// Hears commands that no feature handles yet.
struct Listener {
  std::vector<Value> heard;
  // May stay empty; otherwise it runs after the data has been recorded, so it can already look at
  // heard.
  std::function<void(const Value&)> also;
  void on(const Value& data) {
    heard.push_back(data);
    if (also) also(data);
  }
};
