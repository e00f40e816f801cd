#pragma once
#include <stdexcept>
#include <string>

#include "base/Scope.h"

// What the connections ask of the screens. The running program has one, a test a recorder of its own.
class ConnectionScreens {
 public:
  ConnectionScreens() { current_ = this; }
  virtual ~ConnectionScreens() { current_ = nullptr; }
  ConnectionScreens(const ConnectionScreens&) = delete;
  static ConnectionScreens& current() {
    if (!current_) throw std::logic_error("the connections have no screens");
    return *current_;
  }

  virtual void showConnectTip(const std::string& text) = 0;  // input is locked until it is hidden
  virtual void hideConnectTip() = 0;
  virtual void showWaiting() = 0;
  virtual void hideWaiting() = 0;
  virtual bool isWaiting() = 0;
  virtual void hideBusy() = 0;
  virtual void alert(const std::string& text, Callback<> closed) = 0;  // whatever button closes it
  virtual void showBug(const std::string& text) = 0;                   // for 3 seconds, or until a tap
  virtual bool isOpen(const std::string& module) = 0;
  virtual void backToLogin() = 0;  // closes both connections

 private:
  inline static ConnectionScreens* current_ = nullptr;
};

inline ConnectionScreens& connectionScreens() { return ConnectionScreens::current(); }
