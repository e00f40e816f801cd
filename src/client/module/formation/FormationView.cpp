/*
 * Shows the line-up in a LineupEditor and turns taps, the clock and notifications into calls on
 * the proxy. The proxy must be loaded beforehand, since its occasion decides in the constructor
 * which buttons, texts and listeners apply. Before a match, startRoom fills the screen for each
 * room and onClock counts down to ready, which locks the editor, saves and reports ready. In a
 * match the same two buttons confirm or cancel, and both lead back to the tactics board.
 */
#include "module/formation/FormationView.h"

#include "base/Number.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/OwnLineup.h"
#include "model/notifications.h"
#include "module/formation/stagedOpening.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
// The countdown is capped at 99:59, that is 5999 s, and stands there until less time is left.
constexpr double slideSeconds = 0.5, longestCountdown = 99 * 60 + 59;
constexpr int readyAtSecond = 5;
enum StateText { playing = 5003, opponentReady = 5004, noOpponent = 5005, opponentBusy = 5010 };
}  // namespace

FormationView::FormationView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_formation_ui")),
      lineup_(mediator.proxy<FormationProxy>()),
      editor_(*ui()->child<Container>("contentSpr"), mediator.layoutPack(), lineup_),
      title_(editor_.right->child<Container>("rightTitleSpr2")),
      tacticalBtn_(editor_.right->child<Button>("tacticalBtn")),
      readyBtn_(editor_.right->child<Button>("readyBtn")),
      refreshBtn_(editor_.right->child<Container>("leftTitleSpr")->child<Button>("refreshBtn")) {
  title_->touchable = ui()->touchable = false;
  // Dragging moves tokens, not data. Each exchange is therefore copied back from pitch and bench,
  // or SaveFormation and handBack would send the old order.
  editor_.exchange.exchanged = [this](PlayerToken&, PlayerToken&) {
    lineup_.setPlayers(LineupEditor::membersOf(editor_.pitch.tokens()),
                       LineupEditor::membersOf(editor_.bench.tokens()));
  };
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  guide("Guide1053", [this] { return readyBtn_; });
  // The layout is shared, so in a match the ready button becomes "confirm" and the tactics button
  // "cancel". No clock is added here, and refilling on a substitution is the one update needed.
  if (inMatch()) {
    tacticalBtn_->setText("取  消");
    readyBtn_->setText("确  定");
    refreshBtn_->visible = title_->child<Node>("timer_label")->visible = title_->child<Node>("clockImg")->visible =
        false;
    auto state = title_->child<TextField>("ready_state");
    state->text = Quick::getLanguage(playing);
    state->y = (title_->height() - state->height()) / 2;
    fill();
    hear(FormationProxy::SUBSTITUTED, &FormationView::fill);
    return;
  }
  startRoom();
  the<WorldFrame>().addClock("FormationProxy_clock", scope(), [this](double serverTime) { onClock(serverTime); });
  hear(FormationProxy::ROOM_READ, &FormationView::startRoom);
  hear(NativeEvent::UPDATE_MEMBER_STATE, &FormationView::showState);
  hear(NativeEvent::UPDATE_FORMATION, [this] {
    editor_.pitch.changeFormation(lineup_.formationId);
    editor_.updateStrength();
  });
  hear(NativeEvent::READY_FOR_MATCH, [this] {
    Quick::hideWaiting();
    readyBtn_->setEnabled(false);
  });
}

void FormationView::fill() {
  Bench::Seats seats{.players = lineup_.benchPlayerIds};
  if (inMatch()) seats.wentOff = the<OwnLineup>().wentOff();
  editor_.fill(lineup_.mainPlayerIds, seats, lineup_.formationChoice());
}

void FormationView::startRoom() {
  fill();
  showState();
  setEditable(true);
  refreshBtn_->visible = lineup_.team && lineup_.team->isCanRefreshPlayer;
  // Forgets the former room's countdown. Left at 20, say, it would make a new room with 3 s left
  // look like a passing of the limit, and ready would be called at once.
  second_ = 0;
  onClock(the<Defined>().serverTime);
}

void FormationView::showState() {
  Ref<MemberVO> opponent;
  // The map can hold the own manager too, so he is skipped. Of several others the last in the
  // map's order counts.
  for (const auto& [position, member] : lineup_.matchData->membersMap)
    if (member->roleId != the<Dynamic>().managerId) opponent = member;
  title_->child<TextField>("ready_state")->text = Quick::getLanguage(!opponent           ? noOpponent
                                                                     : opponent->isReady ? opponentReady
                                                                                         : opponentBusy);
}

// A tick may jump over a second, so it is the passing of the limit that counts.
void FormationView::onClock(double serverTime) {
  // Without a team or a finite kick-off time there is nothing to count, and the buttons stay as
  // they are.
  if (!lineup_.team || !std::isfinite(lineup_.team->matchBeginPlayTime)) return;
  // Times are in milliseconds: a kick-off 7400 ms away gives 7.4, shown as 7. A kick-off in the
  // past gives 0.
  double left = std::clamp((lineup_.team->matchBeginPlayTime - serverTime) / 1000, 0.0, longestCountdown);
  int before = std::exchange(second_, number::wrapToInt(left));
  title_->child<TextField>("timer_label")->text = Quick::timeToMS(second_);
  if (second_ > readyAtSecond) return;
  tacticalBtn_->setEnabled(false);
  // From 7 to 4 the limit is passed, so ready is called; from 4 to 3 it isn't. A screen opened at
  // exactly 5 has no earlier second above the limit, hence the second condition. Several ticks
  // within second 5 do no harm, as ready returns once its button is disabled.
  if (before > readyAtSecond || second_ == readyAtSecond) ready();
}

void FormationView::onTriggered(const std::string& name) {
  if (inMatch()) {
    // If checkComplete fails, the draft stays as it was, and the screen still goes back to the
    // board.
    if (name == "readyBtn" && editor_.checkComplete()) lineup_.handBack();
    if (name == "readyBtn" || name == "tacticalBtn") returnToBoard();
  } else if (name == "readyBtn") {
    ready();
  } else if (name == "tacticalBtn") {
    Module::OpenModule("TacticsModule", {{"id", lineup_.formationId}, {"module", "FormationModule"}});
  } else if (name == "refreshBtn") {
    lineup_.request(Cmd::REFRESH_LICENSING_PLAYER);
  }
}

// Without a line-up to save he is still ready: the server then plays the one that it has.
void FormationView::ready() {
  // The button's state is also the lock: setEditable(false) below disables it, so a tap and the
  // countdown can't both send.
  if (!readyBtn_->enabled()) return;
  // A drag or an open picker could still change the line-up after it was sent, so both end before
  // the save.
  editor_.exchange.cancelDrag();
  editor_.picker.close();
  setEditable(false);
  if (editor_.checkComplete()) lineup_.SaveFormation();
  lineup_.sendReady();
}

void FormationView::setEditable(bool editable) {
  for (const auto& button : {tacticalBtn_, readyBtn_, refreshBtn_}) button->setEnabled(editable);
  editor_.left->child<Node>("formationSettingContianer")->touchable = editable;
  for (const auto& token : editor_.tokens()) token->touchable = token->drag->touchable = editable;
}

// The board may have been closed meanwhile, by the lock before the match's end.
void FormationView::returnToBoard() {
  hideByAnimation();
  // Closing at once would cut off the slide, so it waits for the same half second. The board is
  // reopened last, when this screen is gone.
  timers().after(slideSeconds * 1000, scope(), [this] {
    mediator()->closeMediator();
    if (Module::GetMediator("MatchTacticsModule")) Module::OpenModule("MatchTacticsModule");
  });
}

void FormationView::showByAnimation() {
  bool slides = mediator()->useShowTween, first = !std::exchange(shown_, true);
  // A hidden editor is first put outside in no time, so that the slide has somewhere to come from.
  // A visible one isn't moved away.
  if (slides && !visible) editor_.slide(false, 0);
  editor_.slide(true, slides ? slideSeconds : 0);
  BaseView::showByAnimation();
  auto takeTouches = [this] { ui()->touchable = true; };
  // The staged opening is for the first showing before a match, and not when the opener asked for
  // a slide. In the other cases touches return once the slide is over, or with a delay of 0
  // without one.
  if (!first || slides || inMatch()) {
    timers().after(slides ? slideSeconds * 1000 : 0, scope(), takeTouches);
    return;
  }
  mIsTweening = true;
  playStagedOpening(editor_, scope(), takeTouches, [this] { mIsTweening = false; });
}

void FormationView::hideByAnimation() {
  ui()->touchable = false;
  editor_.slide(false, slideSeconds);
  BaseView::hideByAnimation();
}
