#pragma once
#include "layout/Button.h"

namespace Quick {
// A padlock on a button; whether the button still takes touches is the screen's affair.
void setPadlock(const Button& button, bool locked, Point place = {32, 18});
bool hasPadlock(const Button& button);
}  // namespace Quick
