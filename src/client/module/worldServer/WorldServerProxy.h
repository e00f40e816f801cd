#pragma once
#include "model/wire/ServerVO.h"
#include "runtime/BaseProxy.h"

// Which servers are open, and the move of the manager's home to one of them.
class WorldServerProxy : public BaseProxy {
 public:
  static constexpr Notification<> SERVER_LIST{"SERVER_LIST"};
  WorldServerProxy() : BaseProxy("WorldServerProxy") {}

  std::vector<Ref<ServerVO>> servers;  // the nations; empty until the server has answered once
  void changeServer(const std::string& code);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onList(const std::vector<Ref<ServerVO>>& open);
  void onChanged(bool changed);

  std::string newHome_;
};
