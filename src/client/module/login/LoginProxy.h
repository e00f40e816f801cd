#pragma once
#include "module/login/LoginChain.h"
#include "module/login/ServerClock.h"
#include "runtime/BaseProxy.h"

// The road from a name and a password into the game: the account server says where the game server is and gives a code
// for it, the game server takes that code, and LoginChain leads on. While the game runs it brings a lost connection
// back and follows the server to another one.
class LoginProxy : public BaseProxy {
 public:
  static constexpr Notification<> NEW_AREA{"1010"};  // a notification: the server that was asked for opens only later
  LoginProxy() : BaseProxy("LoginProxy") {}

  void logIn(const std::string& username, const std::string& password);
  void enterGame() { sendLoginAccount(true); }     // although it isn't open yet
  void waitNewArea() { sendLoginAccount(false); }  // it is open now
  double newAreaOpenTime = 0;                      // ms since 1970

  void onRegister() override;
  void onRemove() override;
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void connect();
  void sendLoginAccount(bool force);
  void receiveServerData(const Value& reply);
  void sendAccount();
  void tryReceive(int state);
  void loginReconnect(int state);
  void changeServerSuccess(int state);
  void onRoleInfo();
  void onMainScreen();
  void onChangeServer(const Value& server);
  void distancelogin(const Value& text);
  void onHeartBeat(const Value& time);

  void setServer(UserVO& account, const Value& host, const Value& port, const Value& code);
  void limitWait();
  void refused(int state);

  std::unique_ptr<LoginChain> chain_;
  ServerClock clock_;
  TimerId patience_ = 0, rest_ = 0;
  bool changesServer_ = false;
  bool isForced_ = false;  // how he asked last: said again when the account server has hung up meanwhile
  Scope scope_;
};
