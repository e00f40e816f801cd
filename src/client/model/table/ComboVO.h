#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct PlayerVO;

// Players who are stronger together.
struct ComboVO : Record {
  static constexpr TableForm table{"playerComboInfo", "playerCombo", Form::strict};
  int id = 0;
  std::string name;
  Numbers players;
  Bonuses reward;
  std::string description;  // of a text
  Fields fields() const override { FIELDS(id, name, players, reward, description); }

  std::string getDescriptionStr() const;
};

namespace ComboStatic {
inline Ref<ComboVO> getComboVOById(int id) { return rowBy<&ComboVO::id>(id); }
// Those whose players are all among these.
std::vector<Ref<ComboVO>> completeCombos(const std::vector<Ref<PlayerVO>>& players);
}  // namespace ComboStatic
