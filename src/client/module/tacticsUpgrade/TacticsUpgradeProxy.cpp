/*
 * Holds the book to be upgraded, the offered books and the chosen ids. Each handler of an answer
 * stores its result first and then sends its own notification, so listeners find the new state in
 * the proxy.
 */
#include "module/tacticsUpgrade/TacticsUpgradeProxy.h"

#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/texts.h"

void TacticsUpgradeProxy::connection(const OpenBody& body) {
  item = body["item"].record<RoleTacticsBookVO>();
  // Choices for the book of an earlier opening must not carry over.
  chooseBooks.clear();
  selectedBooks.clear();
  isReady = true;
  Module::SendNotification(UPDATE);
}

Ref<TacticsBookVO> TacticsUpgradeProxy::book() const {
  return item ? TacticsStatic::getTacticsBookById(item->tacticsXmlId) : nullptr;
}

bool TacticsUpgradeProxy::hasBiggerQuality() const {
  // Without a book of its own there is nothing to compare; ids unknown to the table are passed
  // over.
  return book() && std::any_of(selectedBooks.begin(), selectedBooks.end(), [this](int id) {
           auto chosen = TacticsStatic::getTacticsBookById(id);
           return chosen && chosen->quality > book()->quality;
         });
}

void TacticsUpgradeProxy::notAvailable() {
  constexpr int notOpenYet = 51048;
  Quick::openPrompt(Quick::getLanguage(notOpenYet));
}

void TacticsUpgradeProxy::onBooks(Books offered) {
  chooseBooks = std::move(offered);
  // Drops nulls and books without a table row, on which BookChoice relies.
  std::erase_if(chooseBooks,
                [](const auto& own) { return !own || !TacticsStatic::getTacticsBookById(own->tacticsXmlId); });
  Module::SendNotification(CHOOSE);
}

void TacticsUpgradeProxy::onAutoAdd(std::vector<int> ids) {
  selectedBooks = std::move(ids);
  // Cuts a longer list to the limit; a shorter one keeps its size.
  selectedBooks.resize(std::min(selectedBooks.size(), mostBooks));
  Module::SendNotification(AUTOADD);
}

void TacticsUpgradeProxy::onUpgrade(Ref<RoleTacticsBookVO> upgraded) {
  if (!item || !upgraded) return;
  // The copy below overwrites the whole record, so the present selection mark is carried over
  // first. Copying into the object, not replacing it, lets others who hold it see the upgrade.
  upgraded->isSelected = item->isSelected;
  *item = *upgraded;
  chooseBooks.clear();
  selectedBooks.clear();
  Module::SendNotification(UPGRADE);
}

std::string additionText(const Items::Item& addition, int level) {
  auto [description, base, step] = addition;
  // Level 1 gives the base: with base 4 and step 2, level 3 gives 4 + 2 * 2 = "+8%". The 64-bit
  // steps keep large table values from overflowing an int.
  int64_t value = base + int64_t{step} * (int64_t{level} - 1);
  return (value >= 0 ? "+" : "") + std::to_string(value) + "%";
}
