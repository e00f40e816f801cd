/*
 * Puts the line-up editor, the row of remaining players and the tutorial lesson on one screen and
 * carries data between them and the proxy. The proxy's data comes in through fill(), at the start
 * and again on UPDATE_DATA. Exchanges then live in the tokens until save() turns pitch and bench
 * into member lists, which happens when the screen hides. Closing by the button raises a flag
 * first, so that the save on the way out does nothing.
 */
#include "module/nationFormation/NationFormationView.h"

#include "model/Manager.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"

namespace {
constexpr double slideSeconds = 0.5;
}

NationFormationView::NationFormationView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      bottom_(ui()->child<Container>("bottomSpr")),
      bottomY_(bottom_->y),
      editor_(*ui(), mediator.layoutPack(), proxy()),
      others_(bottom_, [this](PlayerToken& token) { editor_.add(token); }),
      lesson_(editor_) {
  // An exchange may end with a token of the lower row holding somebody else or nobody, so the list
  // behind that row has to follow. Tokens elsewhere need nothing from here.
  editor_.exchange.exchanged = [this](PlayerToken& one, PlayerToken& other) {
    for (const PlayerToken* token : {&one, &other})
      if (token->where == PlayerToken::others) others_.update(*token);
  };
  editor_.changed = [this](int total) { proxy().totalForce = total; };
  editor_.picker.changed = [this](int id) {
    // The chosen formation moves to the front without appearing twice: with {3, 5, 7}, choosing 5
    // gives {5, 3, 7}.
    auto& ids = proxy().formationIds;
    std::erase(ids, id);
    ids.insert(ids.begin(), id);
    editor_.updateStrength();
  };
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  // Stays untouchable until fill() finds starters; the call right below covers data that came
  // before the view.
  ui()->touchable = false;
  fill();
  hear(NationFormationProxy::UPDATE_DATA, &NationFormationView::fill);
  hear(NationFormationProxy::UNLOCK, [this](const Ref<RoleBackUpVO>& seat) { editor_.bench.unlock(seat); });
  guide("Guide713", [this] { return editor_.picker.formationBtn(); });
  guide("Guide4014", [this] { return lesson_.start(); });
  guide("GuideFinish4014", [this] { return lesson_.finish(); });
}

NationFormationProxy& NationFormationView::proxy() const { return mediator()->proxy<NationFormationProxy>(); }

void NationFormationView::fill() {
  const auto& lineup = proxy();
  if (!lineup.starters) return;
  ui()->touchable = true;
  editor_.fill(*lineup.starters, {lineup.bench, lineup.seats}, lineup.formationIds);
  others_.fill(lineup.others);
}

void NationFormationView::save() {
  // An editor that was never filled must not be saved over the real line-up, hence the check for
  // starters.
  if (discarded_ || !proxy().starters || !editor_.checkComplete()) return;
  editor_.updateStrength();  // a chosen formation may still be on its way to the button
  proxy().save(LineupEditor::membersOf(editor_.pitch.tokens()), LineupEditor::membersOf(editor_.bench.tokens()));
}

void NationFormationView::onTriggered(const Node& target) {
  if (target.name == "readyBtn") return proxy().propose();
  if (target.name == "closeBtn") {
    // Must be set before back(), because hiding the screen runs save().
    discarded_ = true;
    proxy().discard();
    return mediator()->back();
  }
  if (target.name == "tacticalBtn")
    return Module::OpenModule("TacticsModule",
                              {{"hide", true}, {"id", proxy().formationId}, {"module", "NationFormationModule"}});
  if (target.name == "mUpPageBtn" || target.name == "mDownPageBtn") {
    // A choice in the row is dropped before its page turns away; one on the pitch or bench is
    // kept.
    if (auto chosen = editor_.exchange.chosen(); chosen && chosen->where == PlayerToken::others)
      editor_.exchange.deselect();
    return others_.turn(target.name == "mUpPageBtn" ? -1 : 1);
  }
  // The cast is unchecked: the name "locked" may be given to nothing but a PlayerToken that has a
  // lock.
  if (target.name == "locked") askToUnlock(*static_cast<const PlayerToken&>(target).lock());
}

void NationFormationView::askToUnlock(const RoleBackUpVO& seat) {
  // unlockValue is a level for some seats and a price in diamonds for others, so it is compared
  // with the manager's level just for the former.
  if (seat.needsLevel() && Quick::roleVO()->roleLevel < seat.unlockValue)
    return ShowAlertMessage::onShow("您未到需求等级，无法解锁", {.style = Dialog::YES});
  std::string question = seat.needsLevel()
                             ? "是否解锁当前替补席？"
                             : "解锁当前替补席需要" + std::to_string(seat.unlockValue) + "钻石，是否解锁？";
  // The seat is captured by value, since the answer comes after this call has returned.
  ShowAlertMessage::onShow(question, {.ok = {scope(), [this, seat] { proxy().unlockSeat(seat); }}});
}

void NationFormationView::showByAnimation() {
  discarded_ = proxy().isHidden = false;
  ui()->touchable = proxy().starters.has_value();
  // A hidden view is first put off the stage in no time, so that the slide below has somewhere to
  // start.
  if (!visible) slide(false, 0);
  slide(true, slideSeconds);
  BaseView::showByAnimation();
}

// Whatever screen follows, the line-up is read anew when this one comes back.
void NationFormationView::hideByAnimation() {
  save();
  proxy().hide();
  ui()->touchable = false;
  slide(false, slideSeconds);
  BaseView::hideByAnimation();
}

void NationFormationView::slide(bool in, double seconds) {
  editor_.slide(in, seconds);
  // Out means that the top of the lower part lies at the stage's height; in means its y from the
  // layout. Both get the same screen offset.
  glide(*bottom_, &Node::y, (in ? bottomY_ : screen().cStageHeight) + screen().fitOffsetY, seconds);
}
