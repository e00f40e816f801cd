/*
 * Shows the search for an opponent and the countdown once both are ready. `onPeople` follows the
 * room: it redraws the members, plays the search or the success animation when the pairing
 * changes, and returns to the waiting clock unless exactly two are there. Points and members may
 * arrive in either order, so the points are kept and drawn again. The waiting clock and the
 * countdown share one text field, and `resumeWaiting` is the way back from the second to the
 * first.
 */
#include "module/matchMapping/MatchMappingView.h"

#include "layout/LayoutPack.h"
#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/Room.h"
#include "model/notifications.h"
#include "model/table/MatchTypeVO.h"
#include "module/matchMapping/MatchMappingProxy.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "quick/tips.h"
#include "runtime/BaseMediator.h"
#include "utils/format.h"

MatchMappingView::MatchMappingView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_matching_ui")),
      pairing_(ui()->child<Clip>("mc_matching")),
      clock_(ui()->child<Container>("timer")->child<TextField>("text_times")) {
  constexpr int longestWait = 99;
  pairing_->loop = false;
  hidePoints();
  ui()->child<Container>("tipsSpr")->child<TextField>("tipTf")->text = Quick::randomTip();
  const auto& basis = the<Room>().matchBasisInfo;
  // A search that is already running goes on from the server's time instead of 0.
  if (basis && basis->matchState != MatchBasisInfoVO::NONE) waited_ = basis->statusLastTime;
  waiting_.onTick([this] {
    clock_->text = StringUtil::formatTimeMS(++waited_);
    // Only the clock stops here; the search itself goes on.
    if (waited_ >= longestWait) waiting_.stop();
  });

  auto room = mediator.openBody()["matchData"].record<MatchDataVo>();
  // An empty room stands in when none was passed, so the code below can read it without a check.
  room_ = room ? room : make<MatchDataVo>();
  mediator.sendData(Cmd::GET_MATCH_TEAM_COUNT, Value::list({room_->matchType}));
  matched_ = room_->membersMap.size() > 1;
  if (matched_)
    pairing_->playFromFrame(0);
  else
    pairing_->playFromFrame("pipeikaishi");
  showMembers();
  waiting_.start();

  on(Event::triggered, scope(), [this](Event& tap) { onTap(tap.target->name); });
  hear(NativeEvent::UPDATE_ROOM_PEOPLE, &MatchMappingView::onPeople);
  hear(NativeEvent::ALL_READY, &MatchMappingView::countDown);
  hear(MatchMappingProxy::UPDATE_MEMBER_POINT, &MatchMappingView::onPoints);
}

void MatchMappingView::onTap(const std::string& name) {
  // The screen stays as it is until the server's answer reaches the proxy.
  if (name == "leaveBtn") mediator()->request(Cmd::LEAVE_ROOM, room_->matchType);
  if (name == "robotBtn") mediator()->sendData(Cmd::MATCH_ROBOT);
}

void MatchMappingView::onPeople(int count) {
  // The last known room is kept when the model has none.
  if (const auto& room = the<Room>().competeMatchData) room_ = room;
  showMembers();
  // Runs only when an opponent was there and has gone: his points no longer hold, and the search
  // animation starts again.
  if (count < 2 && std::exchange(matched_, false)) {
    hidePoints();
    pairing_->playFromFrame("pipeikaishi");
  }
  showPoints();
  if (count != 2) return resumeWaiting();
  // The exchange plays the success animation only on the change to two, not on each later report
  // of two.
  if (!std::exchange(matched_, true)) pairing_->playFromFrame("pipeichenggong");
}

// Who waits alone stands at home, whatever his position: the other side shows the search.
Ref<MemberVO> MatchMappingView::memberAt(int position) const {
  // With a single member at position 2, position 1 returns him and position 2 returns null.
  if (room_->membersMap.size() != 1) return room_->getMember(position);
  return position == 1 ? room_->membersMap.begin()->second : nullptr;
}

void MatchMappingView::showMembers() {
  for (auto [position, side] : {std::pair<int, std::string>{1, "home"}, {2, "guest"}}) {
    auto member = memberAt(position);
    auto emblem = pairing_->child<Container>(side + "_mamager_head");
    pairing_->child<Container>(side + "_name")->child<TextField>("text_" + side + "_name")->text =
        member ? member->roleName : "";
    emblem->visible = member != nullptr;
    if (member) PhotoUtil::setEmblem(*emblem, member->teamEmblem);
  }
}

void MatchMappingView::onPoints(const Value& sides) {
  points_ = sides;
  showPoints();
}

// Again when the opponent has come: only then is it known who stands at home.
void MatchMappingView::showPoints() {
  // Nothing has come yet, or `hidePoints` has dropped it after the opponent left.
  if (points_.isNull()) return;
  const Value& sides = points_;
  auto type = MatchTypeStatic::getMatchType(room_->matchType);
  if (type && type->type == MatchTypeVO::FRIENDLY_MATCH) return;
  int64_t ownId = Quick::roleVO()->id;
  // The sides are at 1 and 2, so 3 minus one index gives the other.
  size_t own = sides[1][0].toInt64() == ownId ? 1 : 2;
  auto guest = memberAt(2);
  // If his own entry is at 2 and he is the guest, home becomes 3 - 2 = 1 and his points go to the
  // guest's panel. While he is alone there is no guest, and his own entry is shown at home.
  size_t home = guest && guest->roleId == ownId ? 3 - own : own;
  for (auto [name, index] : {std::pair{"homeIntegra", home}, {"guestIntegra", 3 - home}}) {
    auto panel = pairing_->child<Container>(name);
    const Value& side = sides[index];
    panel->visible = true;
    panel->child<TextField>("myIntegralTF")->text = "积分：" + side[1].toText();
    panel->child<TextField>("winIntegralTF")->text = side[2].toText();
    panel->child<TextField>("drawIntegralTF")->text = side[3].toText();
    panel->child<TextField>("lossIntegralTF")->text = side[4].toText();
  }
}

void MatchMappingView::hidePoints() {
  points_ = {};
  for (const char* panel : {"homeIntegra", "guestIntegra"}) pairing_->child<Node>(panel)->visible = false;
}

void MatchMappingView::countDown(int seconds) {
  resumeWaiting();  // ends an earlier one
  // The call above has started the waiting clock again, so it has to be stopped after it, or both
  // would write to the same field.
  waiting_.stop();
  secondsLeft_ = seconds;
  // The clip's loading and the timer hang on this scope, so dropping it ends both.
  countdown_ = std::make_unique<Scope>();
  auto loaded = [this](const Ref<Clip>& clip) {
    digits_ = add(clip);
    digits_->name = "countdown";
    digits_->place(568, 384);
    // The clock is hidden only when the clip is there; until then it shows the seconds.
    digits_->touchable = digits_->visible = digits_->loop = clock_->visible = false;
    digits_->stop();
    // Holds a plain reference, because a counted one inside the clip's own callback would keep the
    // clip alive.
    digits_->completeFunction = [&digits = *clip] { digits.visible = false; };
  };
  Quick::playMcByName("mc_effect", *countdown_, loaded, "formation_daojishi");
  // One tick more than the seconds, so that 0 is reached too: 5 gives the six ticks 5, 4, 3, 2, 1
  // and 0.
  timers().every(
      1000, *countdown_, [this] { countOne(); }, seconds + 1);
}

void MatchMappingView::countOne() {
  constexpr int frameOfDigit[] = {120, 90, 59, 30, 0};  // 1 to 5
  // The clock gets the value before the decrement and the digit the one after: at 5 the clock
  // shows 5, and the clip plays from frame 30, the digit 4.
  clock_->text = StringUtil::formatTimeMS(secondsLeft_--);
  // Skips the digit while the clip is still loading and outside 1 to 5, though the count goes on.
  if (!digits_ || secondsLeft_ < 1 || secondsLeft_ > std::ssize(frameOfDigit)) return;
  pairing_->child<Node>("versus")->visible = false;
  digits_->visible = true;
  digits_->playFromFrame(frameOfDigit[secondsLeft_ - 1]);
}

void MatchMappingView::resumeWaiting() {
  // The timer ends before the digits are disposed, so no tick follows that would use them.
  countdown_ = nullptr;
  if (digits_) std::exchange(digits_, nullptr)->dispose();
  pairing_->child<Node>("versus")->visible = clock_->visible = true;
  // `waited_` wasn't touched by the countdown, so the wait goes on where it stopped. If it had
  // reached 99, the next tick stops the clock again.
  clock_->text = StringUtil::formatTimeMS(waited_);
  waiting_.start();
}
