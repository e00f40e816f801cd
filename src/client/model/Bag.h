#pragma once
#include <optional>
#include <unordered_map>

#include "model/AccountData.h"
#include "model/table/ItemVO.h"
#include "model/wire/MyBagDTO.h"

// What the manager owns: how much of each item, and the cells in which the bag shows it, 999 at most in each.
class Bag : public AccountData {
 public:
  void fill(const std::vector<Ref<MyBagDTO>>& stacks);
  int update(const MyBagDTO& stack);  // the new amount of an item; answers by how much it has grown

  int count(int itemId) const;
  int count(const std::vector<int>& itemIds) const;  // of all of them together

  const std::optional<std::vector<Ref<MyBagDTO>>>& cells() const { return cells_; }  // none before the server's list
  std::vector<Ref<MyBagDTO>> cellsOf(int classify) const;
  std::vector<Ref<MyBagDTO>> cellsToTrade() const;

  void resetAccount() override { *this = Bag(); }

 private:
  std::optional<std::vector<Ref<MyBagDTO>>> cells_;
  std::unordered_map<int, int> counts_;
};
