#pragma once
#include <vector>

#include "base/Timers.h"
#include "base/Value.h"

// From the game server's yes to the main screen: the role data, then what the screens need besides, each waited for in
// turn. A new login begins anew. When a lost connection is back, the request that is still open goes out again; what
// doesn't come although the server is there ends the login with a message.
class LoginChain {
 public:
  LoginChain();
  ~LoginChain();

  void start();
  void repeat();  // the connection is back
  void stop() { running_ = nullptr; }

 private:
  struct Wait {
    LoginChain* chain;
    int command;         // whose message ends it
    int request;         // what brings that: some follow the role data by themselves
    bool needed = true;  // without it the login goes on after a while
    bool over = false;
    void onMessage(const Value& data) { chain->onMessage(*this, data); }
  };

  void onMessage(Wait& wait, const Value& data);
  void takeRole(const Value& data);
  void next();
  void ask(int command);
  void askForRole();
  void limitWait();
  void expire();
  void showNotices();
  void finish();
  void rejoinMatch();
  void missSides();

  std::vector<Wait> waits_;
  size_t at_ = 0;                   // the one under way
  std::unique_ptr<Scope> running_;  // from start to end, and until he has his side of a running match
  TimerId patience_ = 0, retry_ = 0;
  Value roleData_;
};
