#pragma once
#include "base/Number.h"
#include "base/Text.h"
#include "model/FormationStatic.h"

// Splits what is given in slot order into the lines that a formation's name counts: the forwards first, the goalkeeper
// last. What the name doesn't count joins the forwards.
template <class T>
std::vector<std::vector<T>> linesFromFront(const std::vector<T>& inSlotOrder, int formationId) {
  auto formation = FormationStatic::getFormationById(formationId);
  std::vector<std::vector<T>> lines;
  auto next = inSlotOrder.begin();
  for (const std::string& count : text::split("1-" + (formation ? formation->name : ""), "-")) {
    auto end = next + std::clamp<ptrdiff_t>(number::toInt(count), 0, inSlotOrder.end() - next);
    lines.emplace(lines.begin(), next, end);
    next = end;
  }
  lines.front().insert(lines.front().end(), next, inSlotOrder.end());
  return lines;
}
