/*
 * Turns the launcher's loading screen into a login page and starts the store's login. show reloads
 * that screen if it is gone and then calls showLoginListener, which prepares the button and runs
 * logIn; a tap on the button runs logIn again.
 */
#include "quick/StoreLoginScreen.h"

#include "load/SoundUtil.h"
#include "model/Dynamic.h"
#include "quick/LauncherParts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "sdk/Stores.h"
#include "utils/Constants.h"

void StoreLoginScreen::show() {
  the<Dynamic>().isLogin = false;
  Quick::hideBusy();
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_LOGINBG);
  if (the<LauncherParts>().loadUI) return showLoginListener();
  the<LauncherParts>().reloadLoadingUI({scope_, [this] { showLoginListener(); }});
}

void StoreLoginScreen::showLoginListener() {
  // A new scope drops the button's earlier listener, so a tap starts one login.
  shown_.emplace();
  if (auto bar = the<LauncherParts>().barUI) {
    for (const char* name : {"contentTf", "percentTf", "tfTips", "bar"}) bar->child<Node>(name)->visible = false;
    bar->child<TextField>("tfVersion")->text = "v" + the<Constants>().version;
    auto button = bar->child<Node>("jrBtn");
    // Only a button that was hidden moves up, so showing the page again doesn't lift it another
    // 100.
    if (!std::exchange(button->visible, true)) button->y -= 100;
    button->on(Event::triggered, *shown_, [this](Event&) { logIn(); });
  }
  logIn();
}

// The store takes its time, and doesn't always answer.
void StoreLoginScreen::logIn() {
  constexpr double lockMs = 20'000;
  auto enable = [](bool on) {
    if (auto& loading = the<LauncherParts>().loadUI) loading->touchable = on;
  };
  the<Stores>().login();
  enable(false);
  Module::EnabledRoot(false, locked_.emplace());
  timers().after(lockMs, *locked_, [this, enable] {
    enable(true);
    locked_.reset();
  });
}
