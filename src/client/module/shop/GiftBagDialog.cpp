/*
 * Builds an alert with a bag's price and a centred grid of its contents, and reports the purchase
 * through the callback. One handler on the alert serves both the item cells and the buy button,
 * telling them apart by the node's data and name.
 */
#include "module/shop/GiftBagDialog.h"

#include "display/Engine.h"
#include "model/ItemInfoCache.h"
#include "quick/Alert.h"
#include "quick/ItemCell.h"
#include "quick/details.h"

GiftBagDialog::GiftBagDialog(const LayoutPack& pack, const std::string& title, const ItemVO& bag, const ShopDTO& offer,
                             std::function<void()> buy)
    : ui_(Quick::ShowAlertTip("spr_alert_ui_libao", {.closeBeside = true}, &pack)) {
  Engine::current().stage->ignoreSecondTap();  // "buyBtn" may lie over the bag
  ui_->child<TextField>("title")->text = title;
  ui_->child<TextField>("priceLabel")->text = std::to_string(offer.getActualPrice()) + offer.coinTypeStr();
  fill(pack, bag.libs);
  // The alert holds this handler, so it captures a raw pointer; a Ref would make a cycle.
  ui_->on(Event::triggered, ui_->scope(), [ui = ui_.get(), buy = std::move(buy)](Event& event) {
    // Cells carry their item id as data, so a nonzero value means a cell was tapped and its
    // details open. The buy button carries none and goes on to the name check.
    if (int item = event.target->data.toInt()) return Quick::showItemDetailUI(item);
    if (event.target->name != "buyBtn") return;
    ui->dispose();
    buy();
  });
}

// Rows of five, in the middle. The samples say how far apart they are.
void GiftBagDialog::fill(const LayoutPack& pack, int library) {
  constexpr int columns = 5;
  auto place = ui_->child<Container>("list");
  // Size and sample positions are all read before the samples are disposed of below.
  double width = place->width(), height = place->height();
  auto first = place->child<Node>("iconBox1"), right = place->child<Node>("iconBox2"),
       below = place->child<Node>("iconBox3");
  Point step{right->x - first->x, below->y - first->y};
  for (auto& sample : {first, right, below}) sample->dispose();
  auto grid = place->add(make<Container>());
  for (const auto& part : ItemInfoCache::getItemLibVoByLibId(library)) {
    auto icon = pack.createSprite("spr_ware_icon_box");
    Quick::showItem(*icon, part->itemId, std::to_string(part->count));
    // The count before adding is the new cell's index: 7 gives column 2, row 1, so the cell lies
    // at 2 * step.x, 1 * step.y.
    int i = static_cast<int>(grid->count());
    auto cell = grid->add(make<Button>(icon));
    cell->name = "item" + std::to_string(part->itemId);
    cell->data = part->itemId;
    cell->place(i % columns * step.x, i / columns * step.y);
  }
  // The grid's size is known only once it is filled: 300 wide in a place of 500, it starts at 100.
  grid->place((width - grid->width()) / 2, (height - grid->height()) / 2);
}
