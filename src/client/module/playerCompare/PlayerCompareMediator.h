#pragma once
#include "model/wire/ComparePlayerVO.h"
#include "runtime/BaseMediator.h"

// Somebody who might be recruited beside those whom the manager has for the same place. The server says who they are.
class PlayerCompareMediator : public BaseMediator {
 public:
  explicit PlayerCompareMediator(Ref<OpenBody> body);
  void onRegister() override;
  Ref<BaseView> createView() override;
  void back(const std::string& toModule = "") override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onPlayers(const std::vector<Ref<ComparePlayerVO>>& players);
};
