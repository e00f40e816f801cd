#pragma once
#include <span>

#include "components/Components.h"
#include "layout/Button.h"
#include "layout/LayoutPack.h"
#include "module/coachMatch/CoachMatchProxy.h"

std::string rewardSummary(std::span<const Ref<PveSweepVO>> matches);  // "金币*75;钻石*2;"

// Takes the place of the map: first the choice of how many matches to sweep, then their results, one by one.
class SweepPanel {
 public:
  SweepPanel(Ref<LayoutPack> pack, Ref<Node> map, CoachMatchProxy& proxy);

  const Ref<Container>& ui() const { return ui_; }
  void prepare(Ref<CoachMatchVO> opponent);  // it opens once the server has told how many sweeps there are
  void showResults();                        // those that are held, if any
  void leave();                              // asks first while there is a reward to claim
  Ref<Node> firstReward() const;             // null while there is no result

 private:
  enum class State { closed, choosing, waiting, results };

  void onTap(const std::string& name);
  void onCounts();
  void onClaimed();
  void onRefused();
  void enter(State state);
  void draw();
  void drawResults();
  void reveal(size_t rows);
  void changeCount(int by);
  void start();
  void offerPurchase();
  void buy();
  void claim(CoachMatchProxy::Claim how);
  int staminaCost() const;
  std::string purchasesText() const;

  const Ref<LayoutPack> pack_;
  const Ref<Container> ui_, choice_, results_;
  const Ref<Node> map_;
  const Ref<WidgetList> list_;
  CoachMatchProxy& proxy_;
  State state_ = State::closed;
  Ref<CoachMatchVO> opponent_;  // null for results that were there before it opened
  int asked_ = 0;               // sweeps whose results haven't come
  size_t revealed_ = 0;
  TimerId nextRow_ = 0;
  Scope& scope_;  // of `ui_`
};
