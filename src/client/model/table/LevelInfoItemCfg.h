#pragma once
#include "model/table/Table.h"

// A manager level.
struct LevelInfoItemCfg : Record {
  static constexpr TableForm table{"levelInfo", "level", Form::fixed};
  int id = 0, level = 0;
  int exp = 0;  // with which it is reached
  int frontline = 0, midsession = 0, backcourt = 0, goalkeeper = 0, freepoints = 0;
  int max = 0;  // points that a line of the main coach can take
  Fields fields() const override {
    FIELDS(id, level, exp, frontline, midsession, backcourt, goalkeeper, freepoints, max);
  }
};

namespace LevelInfoXml {
inline Ref<LevelInfoItemCfg> getCfgByLevel(int level) { return rowBy<&LevelInfoItemCfg::level>(level); }
}  // namespace LevelInfoXml
