#pragma once
#include "base/Clock.h"
#include "base/EventLoop.h"
#include "base/Slots.h"

// A program without a window, whose clock the test turns.
struct Program {
  EventLoop loop;
  Slots slots;
  Program() { loop.clock.setByHand(Clock::toEpoch({2015, 3, 7, 9, 5, 7, 42})); }
};
