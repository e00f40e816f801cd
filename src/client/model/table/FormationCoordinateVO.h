#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct Position {
  double x = 0, y = 0;
};

// "1:510,1450;3:300,1100": the slots of a line-up, and where they lie on a field 1020 wide and 1575 long. Slot 1 is the
// goalkeeper's; five lines of five follow, 2 to 6 at the back, 22 to 26 in front.
struct Layout : Compound {
  std::vector<int> slots;
  std::vector<Position> points;

  Layout() = default;
  explicit Layout(std::string text);
};

// Where eleven players stand: a formation in one of its stances, with the normal or the high defensive line.
struct FormationCoordinateVO : Record {
  static constexpr TableForm table{"formationCoordinateInfo", "formationCoordinate", Form::strict};
  int id = 0;
  std::string name;
  int stanceId = 0, formationId = 0;
  std::string type;
  int actionStyle = 0;  // 1 normal, 2 high defensive line
  Layout position;
  int unlockState = 0, isDefault = 0;
  Fields fields() const override {
    FIELDS(id, name, stanceId, formationId, type, actionStyle, position, unlockState, isDefault);
  }

  const std::vector<int>& positionDetails() const { return position.slots; }
  bool isMatchAttackRoute(int routineId) const;  // it can play that routine
};
