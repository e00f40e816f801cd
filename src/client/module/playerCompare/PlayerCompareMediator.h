#pragma once
#include "model/wire/ComparePlayerVO.h"
#include "runtime/BaseMediator.h"

// Somebody who might be recruited beside those whom the manager has for the same place. The server says who they are.
class PlayerCompareMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  void onRegister() override;
  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onPlayers(const std::vector<Ref<ComparePlayerVO>>& players);
};
