/*
 * Passes what the connections want shown on to the functions of Quick, Alert and Module, and keeps
 * no state itself. Its constructor also fills the LoadingIndicator and the failure handler of the
 * ModuleManager, which serve the whole program, so it has to run before either is relied on.
 */
#include "quick/GameScreens.h"

#include "load/AssetLoad.h"
#include "quick/Alert.h"
#include "quick/Session.h"
#include "quick/ShowAlertMessage.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"

GameScreens::GameScreens() {
  the<LoadingIndicator>() = {[](bool showTip) { Quick::showLoading(showTip); }, Quick::hideLoading};
  the<ModuleManager>().onFailure = [] { Quick::openPrompt("打开失败，请稍后重试"); };
}

void GameScreens::showConnectTip(const std::string& text) { Quick::showConnectTip(text); }
void GameScreens::hideConnectTip() { Quick::hideConnectTip(); }
void GameScreens::showWaiting() { Quick::showWaiting(); }
void GameScreens::hideWaiting() { Quick::hideWaiting(); }
bool GameScreens::isWaiting() { return Quick::isWaiting(); }
void GameScreens::hideBusy() { Quick::hideBusy(); }

// `alwaysOk` makes `closed` run however the alert goes away, also when another takes its place.
void GameScreens::alert(const std::string& text, Callback<> closed) {
  Alert::AlertNative(text, {.ok = std::move(closed), .alwaysOk = true});
}

void GameScreens::showBug(const std::string& text) {
  ShowAlertMessage::onShowDialogue(text, 3, {.style = Dialog::YES});
}

bool GameScreens::isOpen(const std::string& module) { return Module::IsOpenModule(module); }
void GameScreens::backToLogin() { showLoadUIBG(); }
