/*
 * Reads a line-up from its text and decides by the occupied slots alone, not by the coordinates,
 * which attack routines it can play.
 */
#include "model/table/FormationCoordinateVO.h"

#include "base/Number.h"
#include "base/Text.h"

Layout::Layout(std::string from) : Compound{std::move(from)} {
  if (text.empty()) return;
  for (const auto& item : text::split(text, ";")) {
    auto slot = text::split(item, ":");
    auto point = text::split(slot.back(), ",");
    // Both lists grow together, so one index means the same player in each: "1:510,1450" adds slot
    // 1 and the point 510, 1450.
    slots.push_back(number::toInt(slot.front()));
    points.push_back({number::toReal(point.front()), number::toReal(point.back())});
  }
}

bool FormationCoordinateVO::isMatchAttackRoute(int routineId) const {
  auto count = [this](std::initializer_list<int> slots) {
    return std::count_if(slots.begin(), slots.end(), [this](int slot) {
      return std::find(position.slots.begin(), position.slots.end(), slot) != position.slots.end();
    });
  };
  switch (routineId) {
    case 1000:
      // A count above 0 is true, so one player in each of the three groups is enough.
      return count({8, 9, 10, 13, 14, 15}) && count({22, 26, 12, 16}) && count({23, 24, 25});
    case 1002:
    case 1005: {
      bool linked = count({13, 14, 15}) && (count({8, 9, 10}) || count({18, 19, 20}));
      // The two lists share no slot, so nobody counts twice. Of these sixteen slots routine 1002
      // needs six filled and 1005 five, besides the link above.
      auto players = count({8, 9, 10, 13, 14, 15, 12, 16}) + count({23, 24, 25, 22, 26, 18, 19, 20});
      return linked && players >= (routineId == 1002 ? 6 : 5);
    }
    case 1004:
      return count({8, 9, 10, 3, 4, 5}) && count({23, 24, 25, 18, 19, 20});
    default:
      return false;
  }
}
