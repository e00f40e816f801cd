/*
 * Rates a line-up from the players and the slots of their formation. Both functions get the slots
 * from the same look-up and pair them with the starters by index, so the order of the starters
 * matters. One gives five separate values, the other a single total.
 */
#include "model/power.h"

#include "base/Number.h"
#include "model/FormationStatic.h"

namespace {
std::vector<int> slotsOf(int formationId, int stanceId, int highDefensive) {
  // Stance 0 means that the first id is already that of a layout. One that isn't found gives no
  // slots.
  auto layout = stanceId ? FormationStatic::getFormationCoordinateDetail(formationId, stanceId, highDefensive)
                         : FormationStatic::getFormationCoordinateById(formationId);
  return layout ? layout->positionDetails() : std::vector<int>();
}

// How much the lines of a formation count: back, defensive midfield, midfield, attacking midfield, forward.
struct Weights {
  double attack, organisation, defence;
};
// One row for five slots, in the order of the slot numbers.
constexpr Weights weights[] = {{14, 14.4, 54}, {20.56, 30, 41}, {26.6, 52, 17.5}, {53.55, 27, 20.3}, {70, 15, 7.25}};
}  // namespace

Quick::Power Quick::GetPowerValue(const Players& starters, int formationId, int stanceId, int highDefensive) {
  auto slots = slotsOf(formationId, stanceId, highDefensive);
  // Without a layout all values are 0; with one but no players, the fixed parts below still give
  // 200, 225 and 200.
  if (slots.empty()) return {};
  Power sum;  // each is cut to a whole number whenever something is added
  for (size_t i = 0; i < slots.size() && i < starters.size(); i++) {
    if (!starters[i]) continue;
    const PlayerVO& player = *starters[i];
    sum.speed += player.speed;
    if (slots[i] == 1)
      sum.goalkeeping = number::wrapToInt(sum.goalkeeping + (player.getCurSave() + player.getCurAerial()) / 2.0);
    if (slots[i] < 2 || slots[i] > 26) continue;
    // Slots 2 to 6 take row 0 and 22 to 26 row 4; slot 14 gives 12 / 5 = 2, midfield. The
    // goalkeeper's slot 1 has been skipped above.
    const Weights& weight = weights[(slots[i] - 2) / 5];
    sum.attack =
        number::wrapToInt(sum.attack + (player.getCurShoot() * 0.7 + player.getCurHeading() * 0.3) * weight.attack);
    sum.organisation = number::wrapToInt(sum.organisation +
                                         (player.getCurPass() + player.getCurDribbling()) / 2.0 * weight.organisation);
    sum.defence =
        number::wrapToInt(sum.defence + (player.getCurSteals() + player.getCurIntercept()) / 2.0 * weight.defence);
  }
  // A lone forward with shooting and heading of 100 adds 100 * 70 = 7000, and 7000 / 450 is cut to
  // 15, so attack is 215. Speed is divided by 11 even when places are empty.
  return {sum.attack / 450 + 200, sum.organisation / 400 + 225, sum.defence / 450 + 200, sum.goalkeeping,
          sum.speed / 11};
}

int Quick::GetTotalPowerValue(const Players& starters, int formationId, int stanceId, int highDefensive, bool myTeam) {
  auto slots = slotsOf(formationId, stanceId, highDefensive);
  int total = 0;
  for (size_t i = 0; i < slots.size() && i < starters.size(); i++)
    if (starters[i]) total += starters[i]->getFightingStrength(myTeam, true, slots[i]);
  return total;
}
