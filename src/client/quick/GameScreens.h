#pragma once
#include "socket/ConnectionScreens.h"

// What users see of the connections and of files that are loaded. The running program has one.
class GameScreens : public ConnectionScreens {
 public:
  GameScreens();

  void showConnectTip(const std::string& text) override;
  void hideConnectTip() override;
  void showWaiting() override;
  void hideWaiting() override;
  bool isWaiting() override;
  void hideBusy() override;
  void alert(const std::string& text, Callback<> closed) override;
  void showBug(const std::string& text) override;
  bool isOpen(const std::string& module) override;
  void backToLogin() override;
};
