#include "quick/DiamondDialogs.h"

#include "EventLoop.h"

void DiamondDialogs::watch(Node& okButton) {
  okButton.on(Event::touch, okButton.scope(), [this, &okButton, hold = TimerId()](Event& event) mutable {
    const Touch* touch = event.touchOn(okButton);
    if (!touch || touch->phase == TouchPhase::moved || touch->phase == TouchPhase::stationary) return;
    timers().cancel(hold);
    if (touch->phase == TouchPhase::began) hold = timers().after(500, okButton.scope(), [this] { confirmed = true; });
  });
}
