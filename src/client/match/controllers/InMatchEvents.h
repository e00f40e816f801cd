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
  void restart() { costs_.clear(), lastPower_.reset(); }         // for a replay or a highlight, which show no morale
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
  std::optional<int> frameMorale_, lastMorale_;   // of the last frame, and as shown: less the costs
  std::optional<std::pair<int, int>> lastPower_;  // home, away
};

}  // namespace match
