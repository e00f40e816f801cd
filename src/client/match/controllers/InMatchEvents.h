#pragma once
#include "match/models/MatchDataInfo.h"
#include "model/wire/MatchExtraDataVO.h"

namespace match {
class MatchSession;

// Coaches' skills, all-out attacks, items and cheers: what each shows and costs, live and again in a replay. And the
// morale and power that they bear on.
class InMatchEvents {
 public:
  enum Type { skill = 1, ware = 2, cheer = 3, incite = 4 };
  explicit InMatchEvents(MatchSession& session) : session_(session) {}

  void onAnswer(Type type, const Ref<MatchExtraDataVO>& event);  // of the server, to whichever side asked
  void restart() { costs_.clear(), lastHomePower_.reset(), lastAwayPower_.reset(); }  // a replay charges them anew
  void playFrame(const MatchFrameInfo& frame);

 private:
  void play(const MatchExtraDataVO& event);
  void charge(const MatchExpendMoraleVO& cost);
  void resetMatchMorale(const MatchFrameInfo& frame);
  void outPutShiqi(const MatchFrameInfo& frame);
  void outPutPower(const MatchFrameInfo& frame);
  void showMorale(int value, bool animated) const;

  MatchSession& session_;
  std::vector<MatchExpendMoraleVO> costs_;
  std::optional<int> lastMorale_, lastHomePower_, lastAwayPower_;  // as shown
  std::optional<int> frameMorale_;                                 // before the costs
};

}  // namespace match
