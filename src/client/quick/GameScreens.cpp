#include "quick/GameScreens.h"

#include "load/AssetLoad.h"
#include "quick/Alert.h"
#include "quick/ShowAlertMessage.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "runtime/Session.h"

GameScreens::GameScreens() {
  the<LoadingIndicator>() = {[](bool showTip) { Quick::showLoading(showTip); }, Quick::hideLoading};
}

void GameScreens::showConnectTip(const std::string& text) { Quick::showConnectTip(text); }
void GameScreens::hideConnectTip() { Quick::hideConnectTip(); }
void GameScreens::hideWaiting() { Quick::hideWaiting(); }
void GameScreens::hideBusy() { Quick::hideBusy(); }

void GameScreens::alert(const std::string& text, Callback<> closed) {
  Alert::AlertNative(text, {.style = Dialog::YES, .ok = std::move(closed)});
}

void GameScreens::showBug(const std::string& text) {
  ShowAlertMessage::onShowDialogue(text, 3, {.style = Dialog::YES});
}

bool GameScreens::isOpen(const std::string& module) { return Module::IsOpenModule(module); }
void GameScreens::backToLogin() { showLoadUIBG(); }
