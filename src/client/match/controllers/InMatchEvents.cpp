/*
 * Turns coaching events into morale costs, talk lines and effects, and tells the screens about
 * morale and power. `onAnswer` plays an event at once and files it in the match header under its
 * frame, where `playFrame` finds it again in a replay or a recording. Costs gather in `costs_` and
 * are taken off the morale that a frame carries while their range of frames lasts. Within a frame,
 * morale and power go out before the stored events are played.
 */
#include "match/controllers/InMatchEvents.h"

#include "match/controllers/MatchSession.h"
#include "model/CurrentMatch.h"
#include "model/Dynamic.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

namespace match {
namespace {
int costTo(int side, const MatchExpendMoraleVO& cost) {
  return side == 1 ? cost.expendHomeMorale : side == 2 ? cost.expendAwayMorale : 0;
}
int moraleOf(int side, const MatchFrameInfo& frame) { return side == 1 ? frame.HomeMorale : frame.AwayMorale; }
}  // namespace

void InMatchEvents::onAnswer(Type type, const Ref<MatchExtraDataVO>& event) {
  constexpr int inciteCoolFrames = 900;
  if (!event || !session_.playback.started()) return;
  if (!event->isSuccess) return Quick::openPrompt(event->msg, 0xFFFFFF, "left");
  event->type = type;
  play(*event);
  session_.header().extraDatas[event->frameIndex].push_back(event);
  // By now the event is shown and charged, whoever asked for it. Only the user's own one may touch
  // his counters.
  if (event->roleId != the<Dynamic>().managerId) return;
  CurrentMatch& context = the<CurrentMatch>();
  if (type == incite) {
    context.skillUseTime++;
    context.skillCoolTime = inciteCoolFrames;
  }
  if (type == ware && !context.wares.empty()) context.wares.front()->wareNum = event->wareNum;
}

void InMatchEvents::play(const MatchExtraDataVO& event) {
  const MatchExpendMoraleVO cost = event.expendMoraleVO ? *event.expendMoraleVO : MatchExpendMoraleVO();
  if (event.type == skill || event.type == incite) {
    // A cost on the user's side marks the event as his. For a spectator `side` is 0 and `costTo`
    // gives 0, so he sees the effect and nothing is charged.
    bool own = costTo(session_.side(), cost) != 0;
    if (own) charge(cost);
    if (the<Dynamic>().showPlayer) Module::SendNotification(MatchEvent::PLAY_EFFECT, {event, own});
    return;
  }
  charge(cost);
  // The side that pays is the side that speaks: a home cost of 0 and an away cost of 5 give 2. An
  // event that costs nobody anything gives 0 and says nothing.
  int cheered = cost.expendHomeMorale ? 1 : cost.expendAwayMorale ? 2 : 0;
  if (event.type != ware && cheered) session_.onMatchTalk(event.msg, cheered);
}

void InMatchEvents::charge(const MatchExpendMoraleVO& cost) {
  costs_.push_back(cost);
  if (const MatchFrameInfo* frame = session_.playback.currFrame()) resetMatchMorale(*frame);
}

void InMatchEvents::playFrame(const MatchFrameInfo& frame) {
  if (!session_.isViewer()) outPutShiqi(frame);
  outPutPower(frame);
  int mode = session_.playback.mode();
  // Live events have been played by `onAnswer` already, and a highlight leaves them out.
  if (mode != Const::MATCH_Replay && mode != Const::MATCH_Record) return;
  const auto& stored = session_.header().extraDatas;
  if (auto due = stored.find(frame.FrameIndex); due != stored.end())
    for (const auto& event : due->second) play(*event);
}

void InMatchEvents::resetMatchMorale(const MatchFrameInfo& frame) {
  int side = session_.side();
  if (!side) return;
  int morale = moraleOf(side, frame);
  // Both ends of a range count. With a morale of 80, a cost of 10 for frames 100 to 200 and one of
  // 5 for 150 to 300, frame 160 shows 65 and frame 250 shows 75.
  for (const MatchExpendMoraleVO& cost : costs_)
    if (cost.beginFrame <= frame.FrameIndex && frame.FrameIndex <= cost.endFrame) morale -= costTo(side, cost);
  if (std::exchange(lastMorale_, morale) != morale) showMorale(morale, true);
}

void InMatchEvents::outPutShiqi(const MatchFrameInfo& frame) {
  int side = session_.side();
  if (!side) return;
  int morale = moraleOf(side, frame);
  // Compares the frame's own morale, before costs, so the sum over `costs_` is made only when that
  // changes. At first the optional is empty, which differs from every number.
  if (std::exchange(frameMorale_, morale) != morale) return resetMatchMorale(frame);
  showMorale(lastMorale_.value_or(morale), false);
}

void InMatchEvents::showMorale(int value, bool animated) const {
  int side = session_.side();
  const MatchHead& head = session_.data();
  Module::SendNotification(MatchEvent::OUTPUT_MORALE,
                           {value, side == 1 ? head.HomeMaxMorale : head.AwayMaxMorale, side, animated});
}

void InMatchEvents::outPutPower(const MatchFrameInfo& frame) {
  std::pair power{frame.HomePower, frame.AwayPower};
  // Empty at first and after `restart`, so the next frame's power is sent even if it is the same
  // as before.
  if (std::exchange(lastPower_, power) != power)
    Module::SendNotification(MatchEvent::OUTPUT_POWER, {power.first, power.second, true});
}

}  // namespace match
