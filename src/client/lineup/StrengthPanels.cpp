/*
 * Fills two panels that share one space in a column, and slides between them. update writes the
 * total and gives the completed combinations to the list, whose rows report touches through
 * `highlight`. choose stores the choice in a slot common to all instances; show reads it together
 * with `covered_` and starts the tweens, and with each step of the button cut clips both panels to
 * the room that is left.
 */
#include "lineup/StrengthPanels.h"

#include "display/Tweens.h"
#include "model/table/ComboVO.h"
#include "model/table/DescriptionInfo.h"
#include "quick/powerDetail.h"

namespace {
constexpr double switchSeconds = 0.5, comboHoldMs = 200;

struct LastPanel {
  bool combos = false;
};

// Its players shine while a finger rests on it.
class ComboRow : public ListRow {
 public:
  ComboRow(const LayoutPack& pack, const StrengthPanels& panels)
      : panels_(panels), sprite_(add(pack.createSprite("spr_comboRender"))) {
    touchGroup = true;
    on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    combo_ = item.record<ComboVO>();
    sprite_->child<TextField>("tfName")->text = combo_->name;
    // Two gains of 10 and 5 read "A+10、B+5", with the descriptions in place of A and B.
    std::string content;
    for (const auto& [attribute, gain, rest] : combo_->reward.items)
      content += (content.empty() ? "" : "、") + DescriptionInfoCache::getDescriptionStringById(attribute) + "+" +
                 std::to_string(gain);
    auto field = sprite_->child<TextField>("tfContent");
    field->text = content;
    field->shrink = true;
  }

 private:
  // Lifting the finger or leaving the row calls highlight with an empty list even when the hold
  // never fired, so the listener must cope with clearing what isn't lit. `highlight` has to be set
  // before the first touch, since calling an empty std::function throws.
  void onTouch(const Touch& touch) {
    if (touch.phase == TouchPhase::began) {
      hold_ = timers().after(comboHoldMs, scope(), [this] { panels_.highlight(combo_->players.values); });
    } else if (touch.phase == TouchPhase::ended || !boundsOnStage().contains(touch.stage)) {
      timers().cancel(hold_);
      panels_.highlight({});
    }
  }

  const StrengthPanels& panels_;
  const Ref<Container> sprite_;
  Ref<ComboVO> combo_;
  TimerId hold_ = 0;
};
}  // namespace

StrengthPanels::StrengthPanels(Ref<Container> column, Ref<LayoutPack> pack)
    : column_(std::move(column)),
      power_(column_->child<Container>("sprPower")),
      combo_(column_->child<Container>("sprCombo")),
      powerButton_(column_->child<Button>("btnPower")),
      comboButton_(column_->child<Button>("btnPillar")),
      comboButtonY_(comboButton_->y),
      combos_(make<WidgetList>(combo_->width(), combo_->height(), 6)) {
  power_->touchable = false;
  // The list took its size from combo_ in the initializers, so the layout's own content may go
  // only now.
  combo_->removeAll(true);
  combo_->add(combos_);
  combos_->isSelectable = false;
  // The rows, the button handlers and the tweens keep this object's address, so it must neither
  // move nor go while they can still run.
  combos_->setItemRendererFactory([this, pack] { return make<ComboRow>(*pack, *this); });
  powerButton_->on(Event::triggered, column_->scope(), [this](Event&) { choose(false); });
  comboButton_->on(Event::triggered, column_->scope(), [this](Event&) { choose(true); });
  show(0);
}

int StrengthPanels::update(const EditedLineup& lineup, const std::vector<Ref<PlayerVO>>& substitutes) {
  int total = 0;
  // Without main players the total is 0, and both panels keep what they showed before.
  if (!lineup.mainPlayers.empty()) {
    total = Quick::updatePowerDetail(lineup.mainPlayers, lineup.formationId, lineup.useStanceId, lineup.hightPostion,
                                     power_.get());
    auto players = lineup.mainPlayers;
    // Substitutes help to complete combinations but add nothing to the total.
    players.insert(players.end(), substitutes.begin(), substitutes.end());
    combos_->setDataProvider(collect(ComboStatic::completeCombos(players)));
  }
  column_->child<Container>("sprBattle")->child<TextField>("battleValueTf")->text = std::to_string(total);
  return total;
}

void StrengthPanels::choose(bool combos) {
  // Other instances take up the new choice only with their next show.
  the<LastPanel>().combos = combos;
  show(switchSeconds);
  switched();
}

void StrengthPanels::setCovered(bool covered) {
  covered_ = covered;
  show(switchSeconds);
}

// The button of the combinations runs up and down between the two, and each has the room that it leaves.
void StrengthPanels::show(double seconds) {
  bool combos = the<LastPanel>().combos;
  // For the combinations the button moves up right below the power button: at y 40 with height 30,
  // that is 70. Otherwise it returns to where the layout had it.
  double y = combos ? powerButton_->y + powerButton_->height() : comboButtonY_;
  // This switches at once and not after the fade, so a list on its way out takes no more touches.
  combo_->touchable = combos && !covered_;
  tween(column_->scope(), *comboButton_, seconds).to(&Node::y, y).onStep([this] { cut(); });
  tween(column_->scope(), *power_, seconds).to(&Node::alpha, covered_ || combos ? 0 : 1);
  tween(column_->scope(), *combo_, seconds).to(&Node::alpha, covered_ || !combos ? 0 : 1);
}

// With the button at 200 and 30 high, figures at 80 get 120 of height; a list at 100 loses its top
// 130, and of a height of 300 keeps 170. Negative room becomes 0. The width only has to be ample,
// as nothing is cut at the sides.
void StrengthPanels::cut() {
  constexpr double wide = 1000;
  power_->clip = Rect{-wide / 2, 0, wide, std::max(0.0, comboButton_->y - power_->y)};
  double top = std::max(0.0, comboButton_->y + comboButton_->height() - combo_->y);
  combo_->clip = Rect{-wide / 2, top, wide, std::max(0.0, combos_->height() - top)};
}
