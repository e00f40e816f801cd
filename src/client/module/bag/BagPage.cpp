/*
 * Runs the grid shared by the bag's pages. The owner passes cells to fill() or refill(), the
 * grid's change event leads to choose(), and that sets `cell` and `item` before it calls the
 * page's own show().
 */
#include "module/bag/BagPage.h"

#include "model/ItemInfoCache.h"
#include "module/bag/BagProxy.h"
#include "quick/ItemCell.h"

BagPage::BagPage(BaseMediator& mediator, Ref<Container> page) : body(std::move(page)), mediator(mediator) {
  constexpr double wider = 40, margin = 9;  // room for what lies around a chosen cell
  auto place = body->child<Container>("list");
  auto first = place->child<Node>("iconBox1"), right = place->child<Node>("iconBox2"),
       below = place->child<Node>("iconBox3");
  list_ = place->add(make<WidgetList>(place->width() + wider, place->height(), 0, WidgetList::GRID));
  list_->name = place->name;
  // The three samples give the spacing: at x 0 and 90 with a width of 80, the gap is 10. They are
  // measured before they are disposed of.
  list_->layout.gapAcross = right->x - first->x - first->width();
  list_->layout.gapDown = below->y - first->y - first->height();
  list_->layout.top = list_->layout.bottom = margin;
  for (auto& sample : {first, right, below}) sample->dispose();
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<ItemCell>(pack); });
  list_->on(Event::change, body->scope(), [this](Event&) { choose(); });
  body->on(Event::triggered, body->scope(), [this](Event& event) { onTriggered(event.target->name); });
}

BagProxy& BagPage::proxy() const { return mediator.proxy<BagProxy>(); }

void BagPage::fill(std::vector<Ref<MyBagDTO>> cells, bool again) {
  // The count is taken before the cells are moved away.
  int count = static_cast<int>(cells.size()), chosen = again ? list_->selectedIndex() : 0;
  list_->setDataProvider(collect(std::move(cells)));
  if (!again) list_->scrollToPosition(0, 0);
  if (count)
    list_->setSelectedIndex(chosen >= 0 && chosen < count ? chosen : 0);
  else
    choose();
}

void BagPage::refill(std::vector<Ref<MyBagDTO>> cells) {
  auto before = cell;
  if (!before || cells.empty()) return fill(std::move(cells), true);
  // The same stack is looked for first, then another stack of the same item.
  auto same = std::ranges::find(cells, before->id, &MyBagDTO::id);
  if (same == cells.end()) same = std::ranges::find(cells, before->itemXmlId, &MyBagDTO::itemXmlId);
  int index = same == cells.end() ? -1 : static_cast<int>(same - cells.begin());
  list_->setDataProvider(collect(std::move(cells)));
  list_->setSelectedIndex(index);
  if (index >= 0) return;
  // Selecting nothing may have cleared `cell`, so the old one is put back for the page.
  cell = before;
  item = ItemInfoCache::getItemVOById(cell->itemXmlId);
  show();
}

void BagPage::choose() {
  cell = list_->selectedItem().record<MyBagDTO>();
  item = cell ? ItemInfoCache::getItemVOById(cell->itemXmlId) : nullptr;
  // Both are set or both are null; the pages test one and use the other.
  if (!item) cell = nullptr;
  show();
}
