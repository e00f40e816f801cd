#pragma once
#include <optional>

#include "base/Scope.h"

// The login of an edition that is sold by a store: the launcher's loading screen with a button for the store's login.
class StoreLoginScreen {
 public:
  void show();  // and starts that login by itself

 private:
  void showLoginListener();
  void logIn();

  std::optional<Scope> shown_;
  std::optional<Scope> locked_;
  Scope scope_;
};
