/*
 * Carries a round's winner by role id, both points and matchLiveId.
 */
#pragma once
#include "base/Record.h"

struct RoundVO : Record {
  int64_t winRoleId = 0;
  int winPoint = 0, failedPoint = 0, matchLiveId = 0;
  Fields fields() const override { FIELDS(winRoleId, winPoint, failedPoint, matchLiveId); }
};
