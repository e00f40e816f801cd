/*
 * Shows an item with a stepper and the price of the chosen count. buyBtn closes the dialog and
 * hands that count to the callback; btnClose only closes it.
 */
#include "module/bag/SellDialog.h"

#include "Number.h"
#include "model/Bag.h"
#include "module/bag/BagItemRender.h"
#include "quick/Alert.h"
#include "utils/quick/texts.h"

SellDialog::SellDialog(const LayoutPack& pack, const MyBagDTO& cell, const ItemVO& item,
                       std::function<void(int count)> sell)
    : ui_(Quick::ShowAlertTip("spr_alert_ui", {.closeBeside = true}, &pack)),
      price_(item.sellCoin),
      count_(*ui_->child<Button>("decreaseBtn"), *ui_->child<Button>("increaseBtn"), [this] { showCount(); }) {
  ui_->child<TextField>("title")->text = Quick::getLanguage(51097) + " - " + item.name;
  auto description = ui_->child<TextField>("description");
  description->text = item.description;
  description->verticalAlign = Align::start;
  BagItemRender::show(*ui_->child<LayoutSprite>("iconBox"), item.id, cell.amount);
  // Starts with the whole cell, while the bag's count of the item is the limit.
  count_.set(cell.amount, the<Bag>().count(item.id));
  showCount();
  ui_->on(Event::triggered, ui_->scope(), [this, sell = std::move(sell)](Event& event) {
    const std::string& button = event.target->name;
    if (button != "buyBtn" && button != "btnClose") return;
    ui_->dispose();
    if (button == "buyBtn") sell(count_.value());
  });
}

void SellDialog::showCount() {
  ui_->child<TextField>("numLabel")->text = std::to_string(count_.value());
  // The price is a double, so 50000 times 50000 gives 2500000000, which an int could not hold.
  ui_->child<TextField>("priceLabel")->text = number::toText(price_ * count_.value()) + "金币";
}
