#pragma once
#include "base/Timers.h"
#include "device/TcpClient.h"
#include "socket/MsgDispatcher.h"

struct UserVO;

// The connection to the account server: `the<LoginSocket>()`. It speaks single XML elements; listeners get their
// attributes as a map. Events: "login_connect" or, while "RegisterModule" is open, "register_connect": time to ask.
class LoginSocket : public MsgDispatcher {
 public:
  LoginSocket();

  void connect();  // to the account server that `Constants` names
  void disconnect();
  bool connected() const { return client_.connected(); }
  void sendData(int command, const std::string& element);

  // The elements of the two requests.
  static std::string loginElement(const UserVO& account, int channelType, bool force = false);
  static std::string registerElement(const UserVO& account);

 private:
  void onConnect();
  void onData();
  void onClose();
  void handle(std::string_view text);
  void loginError(const std::string& text);
  void limitWait();

  TcpClient client_;
  bool reporting_ = false;  // a failure is being shown: others are only logged
  TimerId greeting_ = 0, patience_ = 0;
  Scope scope_;
};
