#pragma once
#include "base/Events.h"
#include "sdk/ISDK.h"

// All that the game tells the stores and the publisher, and what it hears from them. The edition is the one whose
// identifier in the settings is the application's; by default there is none, and the game uses accounts of its own.
class Stores : public EventSource {
 public:
  static constexpr const char* LOGIN = "login";      // `LoginInfoCache::loginAccount` is ready for the servers
  static constexpr const char* LOGOUT = "logout";    // the game must go back to its login
  static constexpr const char* EXITING = "exiting";  // the user has agreed to leave in the store's dialog

  Stores();

  ISDK* bridge() const { return bridge_.get(); }  // null in an edition without one
  bool logsInByStore() const;

  void init();
  void activate();
  void exit();

  void login();             // by the edition's store
  void loginByPublisher();  // from the game's own form
  void loginRefused();      // by the account server
  void loggedOut();         // the game has gone back to its login
  void reportRole(const Ref<RoleVO>& role);

  // For the bridges: a store knows who the user is.
  void accept(int channel, const std::string& openId, const std::string& token);

 private:
  void listenToPublisher();

  std::unique_ptr<ISDK> bridge_;
  Scope scope_;
};
