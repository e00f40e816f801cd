/*
 * Turns rows of the coach tables into texts, attribute values and teams. The wording comes from
 * language lines or the description table, and the row's own columns supply the numbers.
 */
#include "model/CoachStatic.h"

#include "base/Number.h"
#include "base/Text.h"
#include "model/Attributes.h"
#include "model/PlayerStatic.h"
#include "model/table/DescriptionInfo.h"
#include "utils/texts.h"

// With a single part, that part is both the line's number and its argument.
std::string WeatherInfo::weatherDes() const {
  auto parts = text::split(effect, ";");
  return Quick::getLanguage(number::toInt(parts.front()), parts.back());
}

std::vector<std::string> TrainerInfo::effects() const { return text::split(skillAddValue, ";"); }

// Item i fills the first "#d" with number i + 1: if the first item is "7,-15", "#d1" becomes "15".
// The sign is dropped, and an item without a comma counts as 0.
std::string TrainerInfo::skillDescribe() const {
  std::string text = DescriptionInfoCache::getDescriptionStringById(description);
  auto items = effects();
  for (size_t i = 0; i < items.size(); i++) {
    auto parts = text::split(items[i], ",");
    int value = parts.size() > 1 ? number::toInt(parts[1]) : 0;
    text = text::replaceFirst(text, "#d" + std::to_string(i + 1), std::to_string(std::abs(value)));
  }
  return text;
}

std::string TrainerComboInfo::skillValueDes() const {
  std::string text = Quick::getLanguage(91);
  for (auto [attribute, value, rest] : skillAddValue.items) text += Quick::getLanguage(attribute, value) + ";";
  return text;
}

// An item for ALL counts for whichever attribute is asked. Matches don't add up: the last one
// wins.
int TrainerComboInfo::getKkillValue(int attribute) const {
  int value = 0;
  for (auto item : skillAddValue.items)
    if (item[0] == attribute || item[0] == Attributes::ALL) value = item[1];
  return value;
}

std::vector<Ref<PlayerVO>> PveTeamInfo::teamPlayer() const {
  auto team = PlayerStatic::getPlayersByIds(players.values);
  for (auto& player : team) player = player->asNewcomer();
  return team;
}
