/*
 * Shows the bag as two pages over one filtered set of cells. A tab picks the visible page and sets
 * the filter back to all; a filter button starts both pages from their first cell. BAG_CHANGED
 * refills both under the same filter and keeps what is chosen.
 */
#include "module/bag/BagView.h"

#include "layout/LayoutPack.h"
#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "model/notifications.h"

BagView::BagView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_item_bag_ui")),
      items_(mediator, ui()->child<Container>("body_tab1")),
      compose_(mediator, ui()->child<Container>("body_tab2")) {
  const LayoutPack& pack = *mediator.layoutPack();
  for (const char* name : {"tabBtn1", "tabBtn2"}) {
    auto tab = tabButtons.emplace_back(ui()->child<Button>(name));
    setBtnSkin(*tab);
  }
  // The order matters: a button's place in this list is the number that filter() gets, and 0
  // stands for all.
  for (const char* name : {"quanbuBtn", "forwardBtn", "midfielderBtn", "backfielderBtn", "goalkeeperBtn"}) {
    auto button = filters_.emplace_back(ui()->child<Button>(name));
    button->setDisabledSkin(pack.createSprite("spr_position_btn_green_skin"));
  }
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  tabChangeHandler(*tabButtons.front());
  hear(NativeEvent::BAG_CHANGED, &BagView::update);
}

void BagView::onTriggered(const Node& target) {
  if (target.name == "back") return mediator()->back();
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) return tabChangeHandler(*tab);
  for (size_t i = 0; i < filters_.size(); i++)
    if (filters_[i].get() == &target) return filter(static_cast<int>(i));
}

void BagView::updateContainer(const std::string& tab) {
  items_.body->visible = tab == "tabBtn1";
  compose_.body->visible = !items_.body->visible;
  filter(0);
}

void BagView::filter(int classify) {
  classify_ = classify;
  // The chosen filter is the disabled one, so its disabled skin marks it and it can't be tapped
  // again.
  for (size_t i = 0; i < filters_.size(); i++) filters_[i]->setEnabled(static_cast<int>(i) != classify);
  fill(false);
}

void BagView::fill(bool again) {
  const Bag& bag = the<Bag>();
  auto cells = classify_ ? bag.cellsOf(classify_) : bag.cells().value_or(std::vector<Ref<MyBagDTO>>());
  items_.fill(cells, again);
  // The item page has its own copy by now, so the list can be cut down to what has a composition
  // rule.
  std::erase_if(cells, [](const auto& cell) { return !ItemInfoCache::getCompositionInfoByItemId(cell->itemXmlId); });
  // On an update the item page keeps the chosen place, but this page keeps the chosen item, even
  // when its last stack is gone from the list.
  again ? compose_.refill(cells) : compose_.fill(cells, false);
}
