/*
 * Shows a collection as scrolling rows, by default with rows only for the items in view. There is
 * one cell per item, in the same order, and selected indices count in that order too. Changes to
 * the collection edit the cells and mark them stale; `arrange` then places them, fills those in
 * view and measures their rows, and repeats while sizes differ from what was assumed. Rows that
 * leave the view wait in `spare_` until `fill` gives them another item.
 */
#include "widget/ListWidget.h"

#include "base/Errors.h"

namespace {
constexpr int passes = 10;  // each may bring rows into view that turn out larger or smaller than thought
}

ListWidget::ListWidget(double width, double height) : ScrollContainer(width, height) {
  on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
}

void ListWidget::dispose() {
  // Comes first, so that the collection no longer reports to a list that is being taken apart.
  watch_.reset();
  // Spare rows have left `content`, so they are disposed of separately.
  auto spare = std::move(spare_);
  for (auto& row : spare) row->dispose();
  ScrollContainer::dispose();
  cells_.clear();
}

void ListWidget::setItemRendererFactory(std::function<Ref<ListRow>()> factory) {
  factory_ = std::move(factory);
  dropRows();
}

void ListWidget::dropRows() {
  // Releasing moves the rows into `spare_`, which is then emptied, so no row of an earlier factory
  // is used again.
  for (Cell& cell : cells_) release(cell, true);
  auto spare = std::move(spare_);
  spare_.clear();
  for (auto& row : spare) row->dispose();
}

void ListWidget::setDataProvider(Ref<ListCollection> items) {
  items_ = std::move(items);
  watch_ = std::make_unique<Scope>();
  if (items_) items_->onChange(*watch_, [this](auto change, int index) { onChange(change, index); });
  // Rows that belong to one item each are not handed on to the new items; recycled ones are, by
  // way of `spare_`.
  if (!layout.recycled) dropRows();
  for (Cell& cell : cells_) release(cell, true);
  cells_.assign(items_ ? items_->length() : 0, {});
  // Negative means not measured yet, so `arrange` measures the first new item as the guess for the
  // rest.
  typical_ = {-1, -1};
  stale_ = true;
  select({});
}

void ListWidget::onChange(ListCollection::Change change, int index) {
  // `select` sends an event, and a listener may let go of the list.
  auto self = weak_from_this().lock();
  std::vector<int> selected = selected_;
  if (change == ListCollection::Change::added) {
    // The cells follow the items at once. With 2 and 5 selected, an item added at 3 makes that 2
    // and 6.
    cells_.insert(cells_.begin() + index, Cell());
    for (int& one : selected) one += one >= index;
  } else if (change == ListCollection::Change::removed) {
    release(cells_[index], true);
    cells_.erase(cells_.begin() + index);
    std::erase(selected, index);
    for (int& one : selected) one -= one > index;
  } else if (change == ListCollection::Change::all) {
    int length = items_->length();
    for (int i = length; i < static_cast<int>(cells_.size()); i++) release(cells_[i], true);
    cells_.resize(length);
    // The rows stay where they are, but get their items again when next arranged.
    for (Cell& cell : cells_) cell.filled = false;
    std::erase_if(selected, [length](int one) { return one >= length; });
  } else if (index >= 0 && index < static_cast<int>(cells_.size())) {
    cells_[index].filled = false;
  }
  // Must come before `select`, which finds a row's state by its index.
  for (size_t i = 0; i < cells_.size(); i++)
    if (cells_[i].row) cells_[i].row->index = static_cast<int>(i);
  stale_ = true;
  // An index that only moved on with its item is no news.
  if (selected.size() == selected_.size())
    selected_ = selected;
  else
    select(selected);
}

// A cell not measured yet is taken to be as large as the first row measured.
Point ListWidget::sizeOf(const Cell& cell) const { return cell.size.x < 0 ? typical_ : cell.size; }

void ListWidget::placeCells() {
  stale_ = false;
  // Remembered so that `arrange` notices a changed layout or size, since `layout` is a plain
  // public field.
  placedBy_ = layout;
  placedIn_ = {width_, height_};
  size_ = {};
  if (layout.direction == Layout::tiles) return placeTiles();
  Point pen{layout.left, layout.top};
  for (Cell& cell : cells_) {
    Point size = sizeOf(cell);
    cell.place = {pen.x, pen.y, size.x, size.y};
    size_ = {std::max(size_.x, cell.place.right() + layout.right),
             std::max(size_.y, cell.place.bottom() + layout.bottom)};
    if (layout.direction == Layout::vertical)
      pen.y += size.y + layout.gapDown;
    else
      pen.x += size.x + layout.gapAcross;
  }
}

void ListWidget::placeTiles() {
  Point tile;
  // Every tile gets the largest width and height found, so one large row enlarges them all.
  for (const Cell& cell : cells_) tile = {std::max(tile.x, sizeOf(cell).x), std::max(tile.y, sizeOf(cell).y)};
  if (layout.square) tile = {std::max(tile.x, tile.y), std::max(tile.x, tile.y)};
  // The last tile needs no gap, so one is added to the room: 320 with tiles of 100 and gaps of 10
  // gives 330 / 110 = 3. The 0.01 absorbs rounding, and at least 1 keeps the divisions below from
  // dividing by zero.
  auto fit = [](double room, double size, double gap) {
    return std::max(1, static_cast<int>((room + gap + 0.01) / std::max(1.0, size + gap)));
  };
  int columns = fit(width_ - layout.left - layout.right, tile.x, layout.gapAcross);
  int rows = fit(height_ - layout.top - layout.bottom, tile.y, layout.gapDown);
  double rowWidth = columns * (tile.x + layout.gapAcross) - layout.gapAcross;
  double left = layout.left + std::max(0.0, (width_ - layout.left - layout.right - rowWidth) / 2);
  for (size_t i = 0; i < cells_.size(); i++) {
    // With 4 columns and 3 rows a page, item 14 is in row 3, which is the first row of page 1.
    int row = static_cast<int>(i) / columns, page = layout.paged ? row / rows : 0;
    cells_[i].place = {left + (i % columns) * (tile.x + layout.gapAcross),
                       page * height_ + layout.top + (row - page * rows) * (tile.y + layout.gapDown), tile.x, tile.y};
    size_.x = width_;
    size_.y = layout.paged ? (page + 1) * height_ : cells_[i].place.bottom() + layout.bottom;
  }
}

bool ListWidget::inView(const Cell& cell) const {
  Point at{horizontalScrollPosition(), verticalScrollPosition()};
  return !layout.recycled || !cell.place.common({at.x, at.y, width_, height_}).empty();
}

void ListWidget::arrange() {
  if (arranging_) return;  // asked by a row that is being filled
  arranging_ = true;
  if (factory_ && !cells_.empty()) {
    if (layout != placedBy_ || placedIn_ != Point{width_, height_}) stale_ = true;
    // Needs one real size before anything is placed, as the guess for the other cells.
    if (typical_.x < 0) fill(0);
    for (int pass = 0; pass < passes; pass++) {
      if (stale_) {  // what is on show stays where it is while rows above it turn out larger or smaller than thought
        // Only cells with `put` set were on show before; rows filled in this run have none yet. In
        // the first pass nothing is shifted, as the change then came from outside and not from
        // measuring.
        auto held = std::find_if(cells_.begin(), cells_.end(), [&](auto& cell) { return cell.put && inView(cell); });
        Rect before = pass && held != cells_.end() ? held->place : Rect();
        placeCells();
        if (pass && held != cells_.end()) shift({held->place.x - before.x, held->place.y - before.y});
      }
      ScrollContainer::arrange();
      // Going down the list, rows released above the view can be filled again further down. The
      // length is read anew each time because `setData` may change the collection.
      for (size_t i = 0; i < cells_.size(); i++) {
        if (!inView(cells_[i]))
          release(cells_[i], false);
        else if (!cells_[i].filled)
          fill(static_cast<int>(i));
      }
      if (!stale_) break;
    }
    // Rows are moved only now, once the passes are over, and not at every interim place.
    putRows();
  } else if (stale_) {
    placeCells();
  }
  ScrollContainer::arrange();
  arranging_ = false;
}

void ListWidget::fill(int index) {
  Cell& cell = cells_[index];
  if (!cell.row) {
    if (spare_.empty()) {
      guarded("list row", [&] { cell.row = factory_(); });
      // Stands in when the factory gave nothing, so that the code below can count on a row.
      if (!cell.row) cell.row = make<ListRow>();
      ListRow* row = cell.row.get();
      // Added once, when the row is built; a spare row brings its handler along, and a second one
      // would toggle its selection twice.
      row->on(Event::triggered, scope(), [this, row](Event&) { onRowTriggered(*row); });
    } else {
      cell.row = std::move(spare_.back());
      spare_.pop_back();
    }
    size_t depth = SIZE_MAX;  // rows may overlap: later ones lie above
    // The row goes in just below the next later row that is in `content`, or on top when there is
    // none.
    for (size_t i = index + 1; i < cells_.size() && depth == SIZE_MAX; i++)
      if (cells_[i].row && cells_[i].row->parent() == content.get()) depth = content->indexOf(*cells_[i].row);
    content->add(cell.row, depth);
  }
  // Set before `setData`, so that an update arriving during the call can clear it again and is not
  // lost.
  cell.filled = true;
  // `setData` may change the collection and so move or remove `cell`. From here on the row is held
  // by its own reference, and its cell is looked up again before measuring.
  auto row = cell.row;
  row->index = index;
  row->owner_ = this;
  bool selected = std::find(selected_.begin(), selected_.end(), index) != selected_.end();
  guarded("list row", [&] {
    row->setData(items_->getItemAt(index));
    row->setSelected(selected);
  });
  if (index < static_cast<int>(cells_.size()) && cells_[index].row == row) measure(cells_[index]);
}

void ListWidget::measure(Cell& cell) {
  Rect own = cell.row->bounds();
  Point size{std::max(1.0, own.right()), std::max(1.0, own.bottom())};
  if (typical_.x < 0) typical_ = size;
  // Compared before the new size is stored: a row that matches the guess needs no further pass.
  if (size != sizeOf(cell)) stale_ = true;
  cell.size = size;
}

void ListWidget::putRows() {
  for (Cell& cell : cells_) {
    if (!cell.row || cell.row->parent() != content.get()) continue;
    Point at{cell.place.x, cell.place.y};
    // A row smaller than its tile is centred: 80 wide in a tile of 100 sits 10 to the right.
    if (layout.direction == Layout::tiles)
      at = at + Point{cell.place.width - cell.size.x, cell.place.height - cell.size.y} * 0.5;
    // Skipping an unchanged place is what leaves a row where code has moved it, until its cell
    // moves or `layOut` clears `put`.
    if (cell.put == at) continue;
    cell.put = at;
    cell.row->place(at.x, at.y);
  }
}

void ListWidget::release(Cell& cell, bool forGood) {
  if (!cell.row) return;
  if (cell.row->parent() != content.get()) {  // code has lifted it out, and will put it back
    if (forGood) cell.row->dispose();
    return;
  }
  content->remove(*cell.row);
  // The row is kept even when its item is gone; `forGood` matters only for rows lifted out.
  spare_.push_back(std::move(cell.row));
  cell.row = nullptr;
  cell.filled = false;
  cell.put.reset();
}

std::vector<Ref<ListRow>> ListWidget::itemRenders() {
  arrange();
  std::vector<Ref<ListRow>> rows;
  for (const Cell& cell : cells_)
    if (cell.row) rows.push_back(cell.row);
  return rows;
}

void ListWidget::layOut() {
  // Clearing `put` makes `putRows` place every row in `content` again, including those that code
  // has moved.
  for (Cell& cell : cells_) {
    if (cell.row) measure(cell);
    cell.put.reset();
  }
  arrange();
}

void ListWidget::scrollToDisplayIndex(int index, double seconds) {
  arrange();
  // A function rather than a point, so that each call uses the places and the scroll position of
  // that moment.
  auto target = [this, index] {
    Point at{horizontalScrollPosition(), verticalScrollPosition()};
    if (index < 0 || index >= static_cast<int>(cells_.size())) return at;
    const Rect& row = cells_[index].place;
    // Moves as little as possible: with a window of 400 at 100, a row from 520 to 580 gives 180. A
    // row larger than the window shows its start.
    auto reveal = [](double at, double window, double first, double last) {
      return first < at ? first : last > at + window ? std::min(first, last - window) : at;
    };
    return Point{reveal(at.x, width_, row.x, row.right()), reveal(at.y, height_, row.y, row.bottom())};
  };
  scroll(target, seconds);
}

void ListWidget::setSelectedIndex(int index) { select(index < 0 ? std::vector<int>() : std::vector<int>{index}); }

void ListWidget::select(std::vector<int> indices) {
  if (indices == selected_) return;
  selected_ = std::move(indices);
  auto self = weak_from_this().lock();
  // A copy, because `setSelected` is overridden by rows and may change the cells during the loop.
  auto cells = cells_;
  for (const Cell& cell : cells) {
    if (!cell.row) continue;
    bool selected = std::find(selected_.begin(), selected_.end(), cell.row->index) != selected_.end();
    if (selected != cell.row->isSelected()) cell.row->setSelected(selected);
  }
  send(Event::change);
}

void ListWidget::onRowTriggered(ListRow& row) {
  // Noted even when nothing can be selected, so that `onTouch` does not report the same tap again.
  tapSent_ = true;
  if (!isSelectable || row.owner_ != this) return;
  if (!allowMultipleSelection) return setSelectedIndex(row.index);
  auto selected = selected_;
  // A row that was selected is taken out; a new one goes to the end, where `selectedIndex` reads
  // it.
  if (!std::erase(selected, row.index)) selected.push_back(row.index);
  select(selected);
}

// A row reports its taps like a button, unless something in it has done so.
void ListWidget::onTouch(const Touch& touch) {
  // A touch that starts where the last one seen left off has missed no move in between.
  bool seenAll = touch.previous == lastSeen_;  // moves that were stopped below belong to a drag
  lastSeen_ = touch.stage;
  if (touch.phase == TouchPhase::began) tapSent_ = false;
  if (touch.phase != TouchPhase::ended || touch.cancelled || dragged_ || tapSent_ || !seenAll) return;
  for (const Cell& cell : cells_)
    if (cell.row && touch.target->inside(*cell.row) && cell.row->bounds().contains(touch.in(*cell.row))) {
      // Keeps the row alive while listeners run, as they may change the cells.
      auto row = cell.row;
      return row->send(Event::triggered, {}, true);
    }
}
