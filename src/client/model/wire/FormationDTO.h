/*
 * A formation's id with its unlock state as a plain number.
 */
#pragma once
#include "base/Record.h"

struct FormationDTO : Record {
  int xmlFormationId = 0, unlockState = 0;
  Fields fields() const override { FIELDS(xmlFormationId, unlockState); }
};
