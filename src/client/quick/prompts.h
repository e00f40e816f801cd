#pragma once
#include "base/Scope.h"

// Short notices that any screen may raise. See also Alert.h and ShowAlertMessage.h.
namespace Quick {

// Rises in the middle of the screen and leaves by itself.
void openPrompt(const std::string& prompt, int color = 0xFFFFFF, const std::string& hAlign = "center");

void AlertYESNO(const std::string& msg, Callback<> ok);  // OK or cancel
void AlertYES(const std::string& msg, Callback<> ok);    // a tap anywhere

// What happens to the connections. Until it is hidden, nothing of the game takes a touch.
void showConnectTip(const std::string& text);
void hideConnectTip();

}  // namespace Quick
