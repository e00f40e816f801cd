/*
 * Slides a card with a player's attributes and combinations into the column while his token is
 * held. onTouch() starts a timer that calls show(); lifting the finger calls hide(), which stops
 * the timer and slides out a card that is there. tip_ stays set until that slide ends, so show()
 * can drop a card still leaving before it builds the next.
 */
#include "lineup/PlayerTip.h"

#include "display/Tweens.h"
#include "model/PlayerStatic.h"
#include "model/table/ComboVO.h"
#include "runtime/Screen.h"
#include "utils/format.h"

namespace {
constexpr double holdTime = 100, slack = 10;
constexpr double slideSeconds = 0.3, hiddenX = -250, shownX = 8, belowTopBar = 72, columnFoot = 760;
constexpr double combosY = 267, comboHeight = 150;

struct Line {
  const char* label;
  int value;
};
// Both kinds give eight lines, for the fields mAttribute1Tf to mAttribute8Tf; a goalkeeper's first
// four have a null label, which hides the field.
std::vector<Line> linesOf(const PlayerVO& player) {
  if (player.position == PlayerVO::POSITION_GUARD)
    return {{},
            {},
            {},
            {},
            {"扑救", player.getCurSave()},
            {"制空", player.getCurAerial()},
            {"速度", player.speed},
            {"体质", player.constitution}};
  return {{"射门", player.getCurShoot()},  {"头球", player.getCurHeading()}, {"盘带", player.getCurDribbling()},
          {"速度", player.speed},          {"传球", player.getCurPass()},    {"拦截", player.getCurIntercept()},
          {"抢断", player.getCurSteals()}, {"体质", player.constitution}};
}
}  // namespace

PlayerTip::PlayerTip(Ref<Container> column, Ref<LayoutPack> pack, bool forMatch)
    : column_(std::move(column)), pack_(std::move(pack)), forMatch_(forMatch) {}

void PlayerTip::add(PlayerToken& token) {
  token.on(Event::touch, scope_, [this, &token](Event& event) {
    if (const Touch* touch = event.touchOn(token)) onTouch(token, *touch);
  });
}

void PlayerTip::onTouch(const PlayerToken& token, const Touch& touch) {
  if (touch.phase == TouchPhase::began && token.player()) {
    touchedAt_ = touch.stage;
    // The player is captured, not the token, so the card shows whom the finger went down on even
    // if the token gets another meanwhile.
    hold_ = timers().after(holdTime, scope_, [this, player = token.player()] { show(*player); });
  } else if (touch.phase == TouchPhase::moved && !forMatch_) {
    // The move is measured without the screen's scale: at 0.5 a move of 4 and 2 counts as 8 + 4 =
    // 12, over the slack of 10, and the card doesn't come. In a match moving doesn't stop the
    // hold.
    Point moved = (touch.stage - touchedAt_) * (1 / screen().minScale);
    if (std::abs(moved.x) + std::abs(moved.y) > slack) timers().cancel(hold_);
  } else if (touch.phase == TouchPhase::ended) {
    hide();
  }
}

void PlayerTip::show(const PlayerVO& player) {
  if (tip_) tip_->dispose();  // it is on its way out
  tip_ = column_->add(pack_->createSprite("spr_player_tip"));
  tip_->touchable = false;
  tip_->child<TextField>("tfName")->text = player.name;
  tip_->child<TextField>("positionTf")->text = forMatch_ ? player.positionStr() : player.getConcretePositionStr(false);
  int number = 0;
  for (const Line& line : linesOf(player)) {
    auto field = tip_->child<TextField>("mAttribute" + std::to_string(++number) + "Tf");
    field->visible = line.label;
    if (line.label) field->text = std::string(line.label) + ": " + std::to_string(line.value);
  }
  for (size_t k = 0; k < player.combo.values.size(); k++) {
    auto combo = ComboStatic::getComboVOById(player.combo.values[k]);
    if (!combo) continue;
    auto block = tip_->add(pack_->createSprite("spr_tip_comboYes"));
    // k counts unknown combinations too, so they leave a gap: the third block lies at 267 + 300 =
    // 567.
    block->y = combosY + comboHeight * k;
    block->child<TextField>("tfName")->text = combo->name;
    for (int j = 1; j <= 5; j++) {
      auto place = block->child<Container>("sprPlayer" + std::to_string(j));
      auto member = PlayerStatic::getPlayerById(combo->players[j - 1]);
      place->visible = member != nullptr;
      if (!member) continue;
      auto name = place->child<TextField>("tfName");
      name->text = member->name;
      name->format.color = Quick::color(member->quality);
    }
  }
  // Measured after the blocks are in, as they can make the card longer: a bottom of 700 gives 60,
  // while one of 800 would give -40 and becomes 0.
  tip_->place(hiddenX, forMatch_ ? std::max(0.0, columnFoot - tip_->bounds().bottom()) : belowTopBar);
  tween(scope_, *tip_, slideSeconds).to(&Node::x, shownX);
}

void PlayerTip::hide() {
  timers().cancel(hold_);
  if (!tip_) return;
  tween(scope_, *tip_, slideSeconds).to(&Node::x, hiddenX).onEnd([this] {
    tip_->dispose();
    tip_ = nullptr;
  });
}
