#pragma once
#include "runtime/BaseProxy.h"

// What the server says while an opponent is sought, beyond the room itself.
class MatchMappingProxy : public BaseProxy {
 public:
  // [_, side, side]; a side is [role id, points, for a win, for a draw, for a loss]
  static constexpr Notification<Value> UPDATE_MEMBER_POINT{"UPDATE_MEMBER_POINT"};
  MatchMappingProxy() : BaseProxy("MatchMappingProxy") {}

  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onLeft(const Value& left);
  void onPoints(const Value& sides);

  Scope scope_;
};
