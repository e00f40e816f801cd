#pragma once
#include "model/Attributes.h"
#include "model/table/Table.h"

// A player's good days. The additions are shown beside his attributes, and never counted. The server says which are in
// force.
struct PlayerBuffInfo : Attributes {
  static constexpr TableForm table{"playerBuffInfo", "playerBuff", Form::lenient};
  int id = 0, playerId = 0, speed = 0;
  std::string startTime, endTime;  // "2015-03-07 09:05:00"
  int thisTime = 0;
  Fields fields() const override {
    FIELDS(id, playerId, shoot, heading, dribbling, pass, steals, intercept, save, aerial, speed, startTime, endTime,
           thisTime);
  }
};

namespace PlayerBuffInfoStatic {
inline Ref<PlayerBuffInfo> getInfoById(int id) { return rowBy<&PlayerBuffInfo::id>(id); }
}  // namespace PlayerBuffInfoStatic
