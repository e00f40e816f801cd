/*
 * Lets the player pick a ware from the bag, a number of pieces and two prices, and offers it for
 * auction. Choosing a ware sets cell_ and puts the count back to 1; each change of the count
 * writes a new lowest price. fill starts afresh from the bag, while update does the same and then
 * restores what was entered.
 */
#include "module/trade/MySellView.h"

#include "layout/LayoutPack.h"
#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "quick/ItemCell.h"
#include "quick/icons.h"

MySellView::MySellView(TradeMediator& mediator)
    : TradeDialog(mediator, "spr_my_trade"),
      minPrice_(priceInput("minPriceTf")),
      maxPrice_(priceInput("apriceTf")),
      count_(*ui->child<Button>("compoundRemoveBtn"), *ui->child<Button>("compoundAddBtn"), [this] { showCount(); }) {
  ui->child<TextField>("wareNameTF")->shrink = true;
  maxPrice_->setText("0");
  wares_ = WidgetList::inPlaceOf(*ui->child<Container>("gridList"));
  constexpr double gap = 10, margin = 12;  // room for what lies around the chosen one
  wares_->layout = {ListWidget::Layout::tiles, gap, gap, margin, margin, 0, margin};
  wares_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<ItemCell>(pack, "x"); });
  wares_->on(Event::change, scope(), [this](Event&) { choose(); });
}

void MySellView::fill() {
  auto cells = the<Bag>().cellsToTrade();
  // Has to be read before the cells are moved into the list.
  bool empty = cells.empty();
  wares_->setDataProvider(collect(std::move(cells)));
  ui->child<Node>("nullWare")->visible = empty;
  ui->child<Button>("btnOk")->setEnabled(!empty);
  if (empty)
    choose();
  else
    wares_->setSelectedIndex(0);
}

void MySellView::update() {
  // fill selects the first ware and so overwrites the cell, count and lowest price, which is why
  // they are saved here. The other price isn't touched by it.
  auto before = cell_;
  int count = count_.value();
  std::string minPrice = minPrice_->text();
  fill();
  auto cells = the<Bag>().cellsToTrade();
  auto same = std::find_if(cells.begin(), cells.end(),
                           [&](const auto& cell) { return before && cell->itemXmlId == before->itemXmlId; });
  // The ware is gone from the bag, so the first one stays chosen, with a count of 1.
  if (same == cells.end()) return;
  wares_->setSelectedIndex(static_cast<int>(same - cells.begin()));
  count_.set(count, cell_->amount);
  showCount();
  // The typed price is put back only if the count still fits. With 5 entered and 3 left, the count
  // changes and the price is that for 3.
  if (count_.value() == count) minPrice_->setText(minPrice);
}

void MySellView::choose() {
  cell_ = wares_->selectedItem().record<MyBagDTO>();
  auto item = cell_ ? ItemInfoCache::getItemVOById(cell_->itemXmlId) : nullptr;
  write("wareNameTF", item ? item->name : "");
  auto icon = ui->child<Container>("iconBox");
  icon->visible = bool(item);
  if (item) Quick::replaceIcon(*icon, item->id);
  count_.set(1, cell_ ? cell_->amount : 0);
  showCount();
}

void MySellView::showCount() {
  auto item = cell_ ? ItemInfoCache::getItemVOById(cell_->itemXmlId) : nullptr;
  write("compoundNumTf", std::to_string(count_.value()));
  write("tradePointTF", std::to_string(count_.value()));
  // The base price times the count: 200 for one piece makes 600 for three. This replaces whatever
  // was typed.
  minPrice_->setText(std::to_string(item ? item->basePrice * count_.value() : 0));
}

void MySellView::onOk() {
  if (cell_) trade.offer(cell_->itemXmlId, count_.value(), price(*minPrice_), price(*maxPrice_));
}
