#pragma once
#include "model/wire/MyBagDTO.h"
#include "runtime/BaseProxy.h"

// Keeps `Bag` as the server has it, whatever screen is open.
class BagProxy : public BaseProxy {
 public:
  BagProxy() : BaseProxy("BagProxy") {}

  void useWareInBag(int64_t stackId, int count);
  void sellWare(int itemId, int count);
  // Makes something of a stack by the rule `ruleId`, so many times. Diamonds make it certain.
  void compositionWare(int64_t stackId, int ruleId, bool certain, int times);

  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onList(const std::vector<Ref<MyBagDTO>>& stacks);
  void onUsed(const MyBagDTO& stack);
  void onChange(const MyBagDTO& stack);
  void onComposed(int success);
};
