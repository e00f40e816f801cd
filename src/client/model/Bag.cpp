/*
 * Keeps the total of each item and, once filled, the bag's cells of at most 999 pieces. fill
 * replaces everything, update exchanges one item in place, and the queries pick cells by what the
 * item table says of them.
 */
#include "model/Bag.h"

#include "model/ItemInfoCache.h"

namespace {
using Cells = std::vector<Ref<MyBagDTO>>;

// An amount of 2500 becomes cells of 999, 999 and 502; 0 or less gives none.
Cells split(const MyBagDTO& stack) {
  Cells cells;
  for (int left = stack.amount; left > 0; left -= 999) {
    cells.push_back(make<MyBagDTO>(stack));
    cells.back()->amount = std::min(left, 999);
  }
  return cells;
}

template <class Fits>
Cells cellsWhere(const std::optional<Cells>& all, Fits fits) {
  Cells cells;
  for (const auto& cell : all.value_or(Cells())) {
    auto item = ItemInfoCache::getItemVOById(cell->itemXmlId);
    // Cells whose item isn't in the table are left out.
    if (item && fits(*item)) cells.push_back(cell);
  }
  return cells;
}
}  // namespace

void Bag::fill(const Cells& stacks) {
  cells_.emplace();
  counts_.clear();
  for (const auto& stack : stacks) {
    if (!stack) continue;
    counts_[stack->itemXmlId] = stack->amount;
    for (auto& cell : split(*stack)) cells_->push_back(cell);
  }
}

int Bag::update(const MyBagDTO& stack) {
  // The amount is a new total, so the old count must be read before it is overwritten: from 5 to 8
  // returns 3.
  int growth = stack.amount - count(stack.itemXmlId);
  counts_[stack.itemXmlId] = stack.amount;
  // Before the first fill only the totals are kept.
  if (!cells_) return growth;
  auto isThis = [&](const Ref<MyBagDTO>& cell) { return cell->itemXmlId == stack.itemXmlId; };
  // An index survives the erasing, which an iterator wouldn't. Nothing before it is erased, so the
  // new cells go where the first old one was, or to the end for a new item.
  auto place = std::find_if(cells_->begin(), cells_->end(), isThis) - cells_->begin();
  std::erase_if(*cells_, isThis);
  auto cells = split(stack);
  cells_->insert(cells_->begin() + place, cells.begin(), cells.end());
  return growth;
}

int Bag::count(int itemId) const {
  auto found = counts_.find(itemId);
  return found == counts_.end() ? 0 : found->second;
}

int Bag::count(const std::vector<int>& itemIds) const {
  int sum = 0;
  for (int id : itemIds) sum += count(id);
  return sum;
}

Cells Bag::cellsOf(int classify) const {
  return cellsWhere(cells_, [classify](const ItemVO& item) { return item.classify == classify; });
}

Cells Bag::cellsToTrade() const {
  return cellsWhere(cells_, [](const ItemVO& item) { return item.isCanTrade != 0; });
}
