#pragma once
#include <optional>

#include "base/Timers.h"
#include "device/TcpClient.h"
#include "socket/LoginInfoCache.h"
#include "socket/MsgDispatcher.h"

// The connection to the game server: `the<GameSocket>()`. Events:
//   "connecting"      an answer should come in a while
//   "lost"            none comes before it connects again by itself
//   "connect"         it is time to log in, in the way that `LoginInfoCache::connectType` names
//   "stopHeartBeat"   the server's time no longer comes
class GameSocket : public MsgDispatcher {
 public:
  GameSocket();

  void connect();        // to the server that `Constants` names
  void changeConnect();  // the same, when the server has sent us to another one
  void close();          // and forgets all requests
  bool connected() const { return client_.connected(); }

  // Whether it has gone out, or will as soon as a lost connection is back. Of requests with a sequence number only one
  // may be unanswered; others are dropped, and the user waits for that one.
  bool sendData(int command, const Value& data = {}, int sequence = 0);
  bool sendDataWithSequence(int command, const Value& data = {});
  void readyToReSend();  // the unanswered request once more
  void clearSequence();  // no answer will come

  // With a sequence number, and the user waits for its answer. Behind a request that he doesn't wait for, one is held
  // until that has been answered, and counts as sent. Behind a wait it is dropped, and the wait goes on: it may be a
  // second tap on a purchase.
  bool request(int command, const Value& data = "", const std::string& sender = "");
  // For what a screen shows as it opens. A push may open it while another request is unanswered: this one then goes
  // out without a lock, as the screen would stay empty.
  void fetch(int command, const Value& data = "", const std::string& sender = "");
  bool awaits(int command) const;  // it is the unanswered request with a sequence number
  bool holds(int command) const { return held_ && held_->command == command; }
  void forgetHeld(const std::string& sender);

  // What the answers to the logins lead to.
  void startHeartBeat();
  void stopHeartBeat();
  void reconnectSuccess();
  void changeServerSuccess() { startHeartBeat(); }

  // Tells the user; then back to the login, or, when the connection was `lost` while logged in, connects again by
  // itself.
  void loginError(const std::string& text, bool lost = false);

 private:
  void open(LoginInfoCache::ConnectType type);
  void drop();
  void forgetRequests();
  bool isAwaited() const;
  void waitAgain();
  void resumeHeld();
  void cancelReconnect();
  void reconnectLater();
  void reconnect();
  void onConnect();
  void onData();
  void onClose();
  void handle(std::span<const uint8_t> frame);
  void dispatch(int sequence, std::span<const uint8_t> body);
  void errorClosed();

  struct Held {
    int command;
    Value data;
    std::string sender;
  };

  TcpClient client_;
  std::optional<Held> held_;
  bool isLost_ = false;                          // until the server has taken him back
  std::vector<Bytes> unsent_;                    // what was sent meanwhile, but for the open request
  int sendSequence_ = 0, receiveSequence_ = 0;   // the last sent, the highest answered
  int awaited_ = 0;                              // the sequence number whose answer ends the wait
  bool reporting_ = false;                       // a failure is being shown: others are only logged
  bool hasError_ = false;                        // with a dialog: nothing is sent
  int reconnectDelay_ = 5, reconnectCount_ = 1;  // the next delay in seconds, and how much longer the one after it
  TimerId reconnectTimer_ = 0, heartBeat_ = 0, greeting_ = 0;
  Scope scope_;
};
