/*
 * Fills the sprite "spr_alert_ui" with an item's name, description and icon and lets a Stepper
 * choose how many of it to trade. Steps run showCount(), which rewrites number and total. "buyBtn"
 * and "btnClose" dispose of the sprite, and only "buyBtn" hands the count to `agreed`.
 */
#include "quick/AmountDialog.h"

#include "base/Number.h"
#include "display/Engine.h"
#include "model/ItemInfoCache.h"
#include "quick/Alert.h"
#include "quick/ItemCell.h"

namespace {
// The layout may put the amounts in a part of their own; otherwise they are looked for in the
// dialog itself.
Ref<Container> partWithAmounts(const Ref<Container>& dialog) {
  auto part = dialog->findChild<Container>("notTouchCloseArea");
  return part ? part : dialog;
}
}  // namespace

// Members are built in the order of their declaration: `amounts_` needs `ui_`, and `count_` needs
// the buttons in `amounts_`.
AmountDialog::AmountDialog(const LayoutPack& pack, Trade trade, std::function<void(int count)> agreed)
    : ui_(Quick::ShowAlertTip("spr_alert_ui", {.closeBeside = true}, &pack)),
      amounts_(partWithAmounts(ui_)),
      trade_(std::move(trade)),
      count_(*amounts_->child<Button>("decreaseBtn"), *amounts_->child<Button>("increaseBtn"),
             [this] { showCount(); }) {
  Engine::current().stage->ignoreSecondTap();  // "buyBtn" may lie over what has opened it
  auto item = ItemInfoCache::getItemVOById(trade_.itemId);
  ui_->child<TextField>("title")->text = trade_.title + (item ? " - " + item->name : "");
  auto description = ui_->child<TextField>("description");
  description->text = item ? item->description : "";
  description->verticalAlign = Align::start;
  Quick::showItem(*ui_->child<Container>("iconBox"), trade_.itemId, trade_.owned);
  count_.set(trade_.first, trade_.most);
  showCount();
  ui_->on(Event::triggered, ui_->scope(), [this, agreed = std::move(agreed)](Event& event) {
    const std::string& button = event.target->name;
    if (button != "buyBtn" && button != "btnClose") return;
    ui_->dispose();
    if (button == "buyBtn") agreed(count_.value());
  });
}

// Works out the total anew: a price of 250 and a count of 3 give 750, formatted and followed by
// the currency.
void AmountDialog::showCount() {
  amounts_->child<TextField>("numLabel")->text = std::to_string(count_.value());
  amounts_->child<TextField>("priceLabel")->text = number::toText(trade_.price * count_.value()) + trade_.currency;
}
