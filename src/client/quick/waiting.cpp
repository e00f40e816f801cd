/*
 * Three independent reasons lock the screens and share one bar. Each reason is a scope that exists
 * while it lasts and takes its timers along when it ends; the last to end removes the bar and
 * unlocks. A wait also counts how often its time runs out: it asks the user to go on, and finally
 * gives up with a login error.
 */
#include "quick/waiting.h"

#include "quick/ShareLoadingBar.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"
#include "socket/GameSocket.h"
#include "utils/Log.h"
#include "utils/texts.h"

namespace {
// In ms. A wait or load that ends sooner takes its timer along, so no bar is made.
constexpr double spinnerDelay = 500;
constexpr int slowNetwork = 3098, lostNetwork = 3099, givenUp = 3100;  // texts

class Indicators {
 public:
  void wait(bool showTip, const std::string& tipsId, double timeOut, int times);
  void load(bool showTip);
  void beBusy(bool showTip, const std::string& message, double delay);
  void endWait() { end(waiting_); }
  bool isWaiting() const { return waiting_ != nullptr; }
  void endLoad() { end(loading_); }
  void endBusy() { end(busying_); }

 private:
  using Reason = std::unique_ptr<Scope>;  // with its timers

  void begin(Reason& reason);
  void end(Reason& reason);
  void showBar(const std::string& index, double delay, bool showTip);
  void watch(double timeOut, int times);
  void expired(double timeOut, int times);

  Reason waiting_, loading_, busying_;
  TimerId mWaitingID_ = 0;
  int tipCount_ = 0;  // how often the time has run out
  std::unique_ptr<ShareLoadingBar> bar_;
  Scope scope_;
};

// Replacing the scope also drops the timers of an earlier showing.
void Indicators::begin(Reason& reason) {
  reason = std::make_unique<Scope>();
  Module::EnabledUI(false, scope_);
}

void Indicators::end(Reason& reason) {
  reason = nullptr;
  if (waiting_ || loading_ || busying_) return;
  bar_ = nullptr;
  Module::EnabledUI();
}

// The first to come decides the text: while there is a bar, another reason's message isn't taken.
void Indicators::showBar(const std::string& index, double delay, bool showTip) {
  if (!bar_) bar_ = std::make_unique<ShareLoadingBar>(index, delay, showTip);
}

void Indicators::wait(bool showTip, const std::string& tipsId, double timeOut, int times) {
  // A repeated wait only locks again; the first one's tip and time limit stay in force.
  if (waiting_) {
    Module::EnabledUI(false, scope_);
    return Quick::logs("throw new ErrormWaitingID:" + std::to_string(mWaitingID_));
  }
  begin(waiting_);
  mWaitingID_ = timers().after(spinnerDelay, *waiting_, [=, this] {
    showBar(tipsId, spinnerDelay, showTip);
    tipCount_ = 0;
    watch(timeOut, times);
  });
}

void Indicators::load(bool showTip) {
  if (loading_) return;
  begin(loading_);
  timers().after(spinnerDelay, *loading_, [=, this] { showBar("random", spinnerDelay, showTip); });
}

void Indicators::beBusy(bool showTip, const std::string& message, double delay) {
  begin(busying_);
  showBar(message, delay, showTip);
}

void Indicators::watch(double timeOut, int times) {
  timers().after(timeOut, *waiting_, [=, this] { expired(timeOut, times); });
}

// The bar exists here: it was made before the first watch, and it stays while any reason lasts.
void Indicators::expired(double timeOut, int times) {
  auto& socket = the<GameSocket>();
  // With 5 times, the first four bring the message and the fifth gives up.
  if (++tipCount_ >= times) {
    endWait();
    the<LoginInfoCache>().commandMap = nullptr;
    return socket.loginError(Quick::getLanguage(givenUp));
  }
  the<Log>().flush();
  bar_->showSpinner(false);  // it would lie on the message
  // The next time limit starts when the message is answered, not while it lies open. Without a
  // command map the wait ends instead.
  auto again = [=, this, &socket] {
    bar_->showSpinner(true);
    if (socket.connected()) socket.readyToReSend();  // otherwise it goes out with the next connection
    if (the<LoginInfoCache>().commandMap)
      watch(timeOut, times);
    else
      endWait();
  };
  // The answer to the message hangs on the wait's scope, so it has no effect once the wait is
  // over.
  ShowAlertMessage::onShow(Quick::getLanguage(socket.connected() ? slowNetwork : lostNetwork),
                           {.style = Dialog::YES, .ok = {*waiting_, again}, .alwaysOk = true, .outside = true});
}
}  // namespace

void Quick::showWaiting(bool showTip, const std::string& tipsId, double timeOut, int times) {
  the<Indicators>().wait(showTip, tipsId, timeOut, times);
}
void Quick::hideWaiting() { the<Indicators>().endWait(); }
bool Quick::isWaiting() { return the<Indicators>().isWaiting(); }
void Quick::showLoading(bool showTip) { the<Indicators>().load(showTip); }
void Quick::hideLoading() { the<Indicators>().endLoad(); }
void Quick::showBusy(bool showTip, const std::string& message, double delay) {
  the<Indicators>().beBusy(showTip, message, delay);
}
void Quick::hideBusy() { the<Indicators>().endBusy(); }
