#pragma once
#include "widget/ListCollection.h"
#include "widget/ListRow.h"
#include "widget/ScrollContainer.h"

// Rows over a collection of items. A tap on a row, or on a button in it, selects it before the screen hears the tap.
//
//   auto list = panel->add(make<ListWidget>(300, 400));
//   list->setItemRendererFactory([this] { return make<MailRow>(pack()); });
//   list->setDataProvider(collect(proxy().mails));
//   list->on(Event::change, scope(), [this](Event&) { open(list->selectedItem().record<MailVO>()); });
class ListWidget : public ScrollContainer {
 public:
  ListWidget(double width, double height);

  struct Layout {
    enum Direction { vertical, horizontal, tiles } direction = vertical;
    double gapAcross = 0, gapDown = 0;                // below 0 they overlap
    double left = 0, top = 0, right = 0, bottom = 0;  // room inside the edges
    bool square = false;                              // tiles as high as wide
    bool paged = false;                               // tiles in pages as high as the list
    bool recycled = true;                             // only what is in view has a row; false: every item has its own
    bool operator==(const Layout&) const = default;
  } layout;
  bool isSelectable = true;
  bool allowMultipleSelection = false;  // a tap turns a row on or off

  void setItemRendererFactory(std::function<Ref<ListRow>()> factory);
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

 protected:
  void arrange() override;
  Point contentSize() override { return size_; }

 private:
  struct Cell {  // of one item
    Ref<ListRow> row;
    bool filled = false;
    Point size{-1, -1};  // of its row, once measured
    Rect place;
    std::optional<Point> put;  // where its row was put; if code has moved the row since, it stays there
  };
  Point sizeOf(const Cell& cell) const;
  void placeCells();
  void placeTiles();
  bool inView(const Cell& cell) const;
  void fill(int index);
  void measure(Cell& cell);
  void putRows();
  void release(Cell& cell, bool forGood);
  void dropRows();

  void onChange(ListCollection::Change change, int index);
  void onTouch(const Touch& touch);
  void onRowTriggered(ListRow& row);
  void select(std::vector<int> indices);

  std::function<Ref<ListRow>()> factory_;
  Ref<ListCollection> items_;
  std::unique_ptr<Scope> watch_;  // of the collection
  std::vector<Cell> cells_;
  std::vector<Ref<ListRow>> spare_;
  std::vector<int> selected_;
  Layout placedBy_;
  Point placedIn_, size_, typical_;
  bool stale_ = true, arranging_ = false;  // stale: the cells must be placed again
  Point lastSeen_;                         // of the finger
  bool tapSent_ = false;
};
