#pragma once
#include "ListCollection.h"
#include "ListRow.h"
#include "ScrollContainer.h"

// Rows over a collection of items. A tap on a row, or on a button in it, selects it before the screen hears the tap.
//
//   auto list = make<ListWidget>(300, 400);
//   list->itemRendererFactory = [this] { return make<MailRow>(pack()); };
//   list->setDataProvider(collect(proxy().mails));
//   list->on(Event::change, scope(), [this](Event&) { open(list->selectedItem().record<MailVO>()); });
class ListWidget : public ScrollContainer {
 public:
  using ScrollContainer::ScrollContainer;

  struct Layout {
    enum Direction { vertical, horizontal, tiles } direction = vertical;
    double gapAcross = 0, gapDown = 0;                // below 0 they overlap
    double left = 0, top = 0, right = 0, bottom = 0;  // room inside the edges
    bool square = false;                              // tiles as high as wide
    bool paged = false;                               // tiles in pages as high as the list, none cut by a page's end
    bool recycled = true;  // only what is in view has a row; false: every item has its own, built at once
    bool operator==(const Layout&) const = default;
  } layout;
  std::function<Ref<ListRow>()> itemRendererFactory;
  bool isSelectable = true;
  bool allowMultipleSelection = false;  // a tap turns a row on or off

  void setDataProvider(Ref<ListCollection> items);  // clears the selection
  const Ref<ListCollection>& dataProvider() const { return items_; }

  // "change" comes for taps and for code alike, −1 (none) included, but not for what is selected already.
  int selectedIndex() const { return selected_.empty() ? -1 : selected_.back(); }
  void setSelectedIndex(int index);
  Value selectedItem() const { return items_ ? items_->getItemAt(selectedIndex()) : Value(); }
  const std::vector<int>& selectedIndices() const { return selected_; }  // in the order of the taps

  std::vector<Ref<ListRow>> itemRenders();                   // those built, in the order of the items
  void layOut();                                             // measures all rows again and puts them where they belong
  void scrollToDisplayIndex(int index, double seconds = 0);  // until that row is in view

  void dispose() override;
};
