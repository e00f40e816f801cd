#pragma once
#include "model/table/TacticsBookVO.h"
#include "model/wire/RoleTacticsBookVO.h"
#include "runtime/BaseProxy.h"

// A tactics book, and the others that are chosen to be used up for it. The protocol has no commands for the three
// requests yet: each tells the user so. The handlers of their answers are ready to be bound.
class TacticsUpgradeProxy : public BaseProxy {
 public:
  using Books = std::vector<Ref<RoleTacticsBookVO>>;
  static constexpr Notification<> UPDATE{"TacticsUpgradeProxy_UPDATE"}, CHOOSE{"TacticsUpgradeProxy_CHOOSE"},
      AUTOADD{"TacticsUpgradeProxy_AUTOADD"}, UPGRADE{"TacticsUpgradeProxy_UPGRADE"};
  static constexpr size_t mostBooks = 5;
  TacticsUpgradeProxy() : BaseProxy("TacticsUpgradeProxy") {}

  Ref<RoleTacticsBookVO> item;     // null when the opener gave none
  Books chooseBooks;               // offered by the server
  std::vector<int> selectedBooks;  // ids, in the order of their choice

  Ref<TacticsBookVO> book() const;  // the table's row of `item`; null when there is none
  bool hasBiggerQuality() const;    // a chosen book is better than it

  void askForBooks() { notAvailable(); }
  void askForAutoAdd() { notAvailable(); }
  void askForUpgrade() { notAvailable(); }
  void onBooks(Books offered);
  void onAutoAdd(std::vector<int> ids);
  void onUpgrade(Ref<RoleTacticsBookVO> upgraded);

  void connection(const OpenBody& body) override;

 private:
  static void notAvailable();
};

// The per cent that an addition of a book gives at a level: "+4%", "-3%".
std::string additionText(const Items::Item& addition, int level);
