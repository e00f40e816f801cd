#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "match/models/MatchDataInfo.h"

namespace match {

// The goals of a match, each to be watched again, or recorded and shared where the device can.
class MatchShotView {
 public:
  using Play = std::function<void(const MatchGreatShotsVo&)>;
  MatchShotView(Container& place, std::vector<MatchGreatShotsVo> goals, const Ref<LayoutPack>& pack, Play play);

  bool isRecording() const { return recording_.has_value(); }
  void onPlayed();  // ends and shares a recording that was made meanwhile

 private:
  void onTriggered(const std::string& button);

  const std::vector<MatchGreatShotsVo> goals_;
  const Play play_;
  const Ref<WidgetList> list_;
  std::vector<std::string> recordPaths_;  // by goal
  std::optional<int> recording_;          // of that goal
};

}  // namespace match
