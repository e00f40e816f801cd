#pragma once
#include "base/Record.h"

// The eight numbered attributes of a player: his own, his growth, or what is added to them.
struct Attributes : Record {
  enum Number { SHOOT = 1, HEADING, DRIBBLING, PASS, STEALS, INTERCEPT, SAVE, AERIAL, ALL = 90 };

  int shoot = 0, heading = 0, dribbling = 0, pass = 0, steals = 0, intercept = 0, save = 0, aerial = 0;

  int attribute(int number) const {
    static constexpr int Attributes::*members[] = {&Attributes::shoot, &Attributes::heading, &Attributes::dribbling,
                                                   &Attributes::pass,  &Attributes::steals,  &Attributes::intercept,
                                                   &Attributes::save,  &Attributes::aerial};
    return number >= SHOOT && number <= AERIAL ? this->*members[number - 1] : 0;
  }
};
