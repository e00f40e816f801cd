#include "module/nationFormation/NationFormationView.h"

#include "model/Manager.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"

namespace {
constexpr double slideSeconds = 0.5, tipY = 72;
constexpr Pitch::Field onPitch{{-380, -430}, {1.5, 2.5}};
}  // namespace

NationFormationView::NationFormationView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      left_(ui()->child<LayoutSprite>("leftSpr")),
      right_(ui()->child<LayoutSprite>("rightSpr")),
      bottom_(ui()->child<LayoutSprite>("bottomSpr")),
      field_(ui()->child<LayoutSprite>("formationSpr")),
      rightX_(right_->x),
      bottomY_(bottom_->y),
      pitch_(*field_, onPitch, proxy()),
      bench_(right_->child<LayoutSprite>("tibuSpr"), mediator.layoutPack()),
      exchange_(pitch_, bench_, *right_),
      tip_(left_, tipY, mediator.layoutPack()),
      others_(bottom_, [this](PlayerToken& token) { add(token); }),
      picker_(left_->child<LayoutSprite>("formationSettingContianer"), mediator.layoutPack()),
      strength_(left_, mediator.layoutPack()) {
  exchange_.exchanged = [this](PlayerToken& one, PlayerToken& other) {
    for (const PlayerToken* token : {&one, &other})
      if (token->where == PlayerToken::others) others_.update(*token);
  };
  exchange_.done = [this] { updateStrength(); };
  picker_.picked = [this](int id) { pitch_.changeFormation(id); };
  picker_.changed = [this](int id) {
    auto& ids = proxy().formationIds;
    std::erase(ids, id);
    ids.insert(ids.begin(), id);
    updateStrength();
  };
  picker_.toggled = [this](bool open) { strength_.setCovered(open); };
  strength_.switched = [this] { picker_.close(); };
  strength_.highlight = [this](const std::vector<int>& ids) { highlight(ids); };
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  ui()->touchable = false;
  fill();
  hear(NationFormationProxy::UPDATE_DATA, &NationFormationView::fill);
  hear(NationFormationProxy::UNLOCK, &NationFormationView::unlock);
}

NationFormationProxy& NationFormationView::proxy() const { return mediator()->proxy<NationFormationProxy>(); }

void NationFormationView::add(PlayerToken& token) {
  exchange_.add(token);
  tip_.add(token);
}

void NationFormationView::fill() {
  const auto& lineup = proxy();
  if (!lineup.starters) return;
  ui()->touchable = true;
  exchange_.deselect();
  tip_.hide();
  auto made = [this](PlayerToken& token) { add(token); };
  pitch_.fill(*lineup.starters, made);
  bench_.fill(lineup.bench, lineup.seats, made);
  others_.fill(lineup.others);
  picker_.fill(lineup.formationIds);
  updateStrength();
}

void NationFormationView::updateStrength() {
  auto playersOf = [](const std::vector<Ref<PlayerToken>>& tokens) {
    std::vector<Ref<PlayerVO>> players;
    for (const auto& token : tokens)
      if (token->player()) players.push_back(token->player());
    return players;
  };
  proxy().mainPlayers = playersOf(pitch_.tokens());
  proxy().totalForce = strength_.update(proxy(), playersOf(bench_.tokens()));
}

void NationFormationView::highlight(const std::vector<int>& playerIds) {
  for (const auto* tokens : {&pitch_.tokens(), &bench_.tokens()})
    for (const auto& token : *tokens)
      token->setShining(token->player() && std::count(playerIds.begin(), playerIds.end(), token->player()->id));
}

void NationFormationView::save() {
  auto membersOf = [](const std::vector<Ref<PlayerToken>>& tokens) {
    NationFormationProxy::Members members;
    for (const auto& token : tokens) members.push_back(token->member());
    return members;
  };
  proxy().save(membersOf(pitch_.tokens()), membersOf(bench_.tokens()));
}

void NationFormationView::onTriggered(const Node& target) {
  if (target.name == "readyBtn") return proxy().propose();
  if (target.name == "tacticalBtn") {
    save();
    return Module::OpenModule("TacticsModule",
                              {{"hide", true}, {"id", proxy().formationId}, {"module", "NationFormationModule"}});
  }
  if (target.name == "mUpPageBtn" || target.name == "mDownPageBtn") {
    if (auto chosen = exchange_.chosen(); chosen && chosen->where == PlayerToken::others) exchange_.deselect();
    return others_.turn(target.name == "mUpPageBtn" ? -1 : 1);
  }
  if (target.name == "locked") askToUnlock(*static_cast<const PlayerToken&>(target).lock());
}

void NationFormationView::askToUnlock(const RoleBackUpVO& seat) {
  if (seat.needsLevel() && Quick::roleVO()->roleLevel < seat.unlockValue)
    return ShowAlertMessage::onShow("您未到需求等级，无法解锁", {.style = Dialog::YES});
  std::string question = seat.needsLevel()
                             ? "是否解锁当前替补席？"
                             : "解锁当前替补席需要" + std::to_string(seat.unlockValue) + "钻石，是否解锁？";
  ShowAlertMessage::onShow(question, {.ok = {scope(), [this, seat] { proxy().unlockSeat(seat); }}});
}

void NationFormationView::showByAnimation() {
  if (!visible) slide(false, 0);
  slide(true, slideSeconds);
  BaseView::showByAnimation();
}

void NationFormationView::hideByAnimation() {
  slide(false, slideSeconds);
  BaseView::hideByAnimation();
}

// The panels come from the edges of the screen, whatever its shape, and the pitch opens between them.
void NationFormationView::slide(bool in, double seconds) {
  const Screen& s = screen();
  struct {
    Node& part;
    double Node::*member;
    double shown, hidden;
  } moves[] = {{*left_, &Node::x, -s.fitOffsetX, -left_->width() - s.fitOffsetX},
               {*right_, &Node::x, rightX_ + s.fitOffsetX, s.cStageWidth + s.fitOffsetX},
               {*bottom_, &Node::y, bottomY_ + s.fitOffsetY, s.cStageHeight + s.fitOffsetY},
               {*field_, &Node::scaleX, 1, 0},
               {*field_, &Node::scaleY, 1, 0}};
  for (auto& [part, member, shown, hidden] : moves)
    if (seconds > 0)
      tween(scope(), part, seconds).to(member, in ? shown : hidden);
    else
      part.*member = in ? shown : hidden;
}
