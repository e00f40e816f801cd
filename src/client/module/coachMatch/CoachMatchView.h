#pragma once
#include "model/table/PveTeamInfo.h"
#include "module/coachMatch/Marker.h"
#include "module/coachMatch/OpponentPanel.h"
#include "module/coachMatch/SweepPanel.h"
#include "runtime/BaseView.h"

// One league of the road at a time: its map, its opponents, and the one that is selected.
class CoachMatchView : public BaseView {
 public:
  explicit CoachMatchView(BaseMediator& mediator);

  SweepPanel& sweeps() { return sweeps_; }
  void release() override;

 private:
  void addGuideHooks();
  void onTap(const Node& target);
  void onMapTouch(const Touch& touch);
  void initData();
  void toListIndex(int index, double seconds = 1);
  void showNeighbour(const std::string& button, int index);
  void select(const Ref<CoachMatchVO>& opponent);
  bool mayPlayToday() const;  // tells him if not
  void challenge();

  const Ref<CoachMatchProxy> proxy_;
  Marker marker_;
  OpponentPanel panel_;
  SweepPanel sweeps_;
  const Ref<WidgetList> maps_, opponents_;
  Ref<PveTeamInfo> target_;  // whom the opener, or the last match, wants shown
  Ref<CoachMatchVO> selected_;
  int page_ = 0;
  double swipeStart_ = 0;
};
