/*
 * Starts a timer when OK is pressed and sets `confirmed` if it runs out; a release before 500
 * cancels it, while moving the finger doesn't.
 */
#include "quick/DiamondDialogs.h"

#include "base/EventLoop.h"

void DiamondDialogs::watch(Node& okButton, Scope& dialog, Presses presses) {
  okButton.on(Event::touch, dialog, [this, &okButton, &dialog, presses, hold = TimerId()](Event& event) mutable {
    const Touch* touch = event.touchOn(okButton);
    if (!touch || touch->phase == TouchPhase::moved || touch->phase == TouchPhase::stationary) return;
    timers().cancel(hold);
    // With `firstPress` a timer starts only while `hold` is empty.
    if (touch->phase == TouchPhase::began && (presses == everyPress || !hold))
      hold = timers().after(500, dialog, [this] { confirmed = true; });
  });
}
