/*
 * Parses columns that pack several numbers into one text, and adds up the gains of an attribute.
 */
#include "model/table/Compound.h"

#include "base/Number.h"
#include "base/Text.h"

Numbers::Numbers(std::string from) : Compound{std::move(from)} {
  if (text.empty()) return;
  for (const auto& part : text::split(text, ",")) values.push_back(number::toInt(part));
}

Items::Items(std::string from) : Compound{std::move(from)} {
  if (text.empty()) return;
  for (const auto& part : text::split(text, ";")) {
    // One colon makes the colon the separator of the whole item: "1000:1:500" gives 1000, 1, 500,
    // and "90,2" gives 90, 2, 0.
    auto numbers = text::split(part, part.find(':') == std::string::npos ? "," : ":");
    Item item{};
    for (size_t i = 0; i < item.size() && i < numbers.size(); i++) item[i] = number::toInt(numbers[i]);
    items.push_back(item);
  }
}

const int* Items::find(int number) const {
  // The result points into items, so it must not outlive them or a change to them.
  for (auto item = items.rbegin(); item != items.rend(); ++item)
    if ((*item)[0] == number) return &(*item)[1];
  return nullptr;
}

int Bonuses::of(int attribute) const {
  // With "1:5;90:2" attribute 1 gains 5 + 2 = 7, and attribute 3 just the 2.
  const int *own = find(attribute), *all = find(90);
  return (own ? *own : 0) + (all ? *all : 0);
}
