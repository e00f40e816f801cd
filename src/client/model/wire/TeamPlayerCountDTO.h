/*
 * Pairs a team's id with its player count, zero by default.
 */
#pragma once
#include "base/Record.h"

struct TeamPlayerCountDTO : Record {
  int teamXmlId = 0, playerCount = 0;
  Fields fields() const override { FIELDS(teamXmlId, playerCount); }
};
