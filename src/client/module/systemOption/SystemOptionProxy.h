#pragma once
#include "runtime/BaseProxy.h"

// Exchange codes. What one has brought is told whatever screen is open by then.
class SystemOptionProxy : public BaseProxy {
 public:
  static constexpr Notification<> EXCHANGE_CODE_USE_OK{"USE_EXCHANGE_CODE_OK"};
  SystemOptionProxy() : BaseProxy("SystemOptionProxy") {}
  void sendExchangeCode(const std::string& code);
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onExchanged(const Value& message);
};
