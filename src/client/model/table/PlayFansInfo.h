/*
 * Reads the fans' questions, each with four contents, an answer and an award, and finds one by its
 * id.
 */
#pragma once
#include "model/table/Table.h"

// A question of the fans.
struct PlayFansInfo : Record {
  static constexpr TableForm table{"playFansInfo", "playFans", Form::lenient};
  int id = 0;
  std::string tite, contentA, contentB, contentC, contentD;
  int answer = 0, awardID = 0;
  Fields fields() const override { FIELDS(id, tite, contentA, contentB, contentC, contentD, answer, awardID); }
};

namespace PlayFansStatic {
// Null when no row has the id; of several, the last one.
inline Ref<PlayFansInfo> getPlayFansInfoById(int id) { return rowBy<&PlayFansInfo::id>(id); }
}  // namespace PlayFansStatic
