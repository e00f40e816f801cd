#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct TacticsBookVO : Record {
  static constexpr TableForm table{"tacticsBookInfo", "tacticsBook", Form::strict};
  int id = 0;
  std::string name;
  int itemId = 0;
  std::string look;
  int type = 0;  // 1 or 2: the two kinds oppose each other
  int subType = 0;
  int suppressType = 0;  // the `subType` of the other kind that it beats
  int quality = 0;
  std::string tacticsBookPiece, icon;
  int description = 0;  // of a text
  Items addition;       // the text of an attribute, its per cent at level 1, and what each further level adds
  Fields fields() const override {
    FIELDS(id, name, itemId, look, type, subType, suppressType, quality, tacticsBookPiece, icon, description, addition);
  }
};

// A book of a quality reaches that level with so much experience.
struct TacticsBookLevelVO : Record {
  static constexpr TableForm table{"tacticsBookLevelInfo", "tacticsBookLevel", Form::strict};
  int id = 0, quality = 0, level = 0, exp = 0, count = 0;
  Fields fields() const override { FIELDS(id, quality, level, exp, count); }
};

namespace TacticsStatic {
inline Ref<TacticsBookVO> getTacticsBookById(int id) { return rowBy<&TacticsBookVO::id>(id); }
inline const std::vector<Ref<TacticsBookLevelVO>>& getTacticsBookLevelsByQuality(int quality) {
  return rowsBy<&TacticsBookLevelVO::quality>(quality);
}
}  // namespace TacticsStatic
