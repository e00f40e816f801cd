/*
 * Checks a list widget through the display test fixture: which rows exist and where they lie, what
 * is selected, and how touches scroll it. Items go into a shared sequence that the list reads
 * through a collection, and a row renderer takes its name and height from the item. Change events,
 * and in some tests other events, go into one log, so a single comparison covers both what
 * happened and in which order. Throws, page snaps and timed scrolls need calls of pass() to run
 * their course before the result is read.
 */
#include "base/Record.h"
#include "display/DisplayTest.h"
#include "display/Quad.h"
#include "widget/ButtonWidget.h"
#include "widget/ListWidget.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Item : Record {
  std::string text;
  int height = 50;
  Item(std::string text = "", int height = 50) : text(std::move(text)), height(height) {}
  // Row::setData looks these fields up by the strings "text" and "height", so a renamed member
  // must be renamed there too.
  Fields fields() const override { FIELDS(text, height); }
};

// As high as its item says.
struct Row : ListRow {
  Ref<Quad> back = add(make<Quad>(100, 50));
  void setData(const Value& item) override {
    ListRow::setData(item);
    name = item.member("text").toText();
    grow(item.member("height").toInt());
  }
  // Sets the background and the row together, so that the drawn area and the height the list
  // stacks by agree. Tests also call it directly to change a row after its data was set.
  void grow(double height) {
    back->setHeight(height);
    setHeight(height);
    setWidth(100);
  }
};
}  // namespace

struct ListTest : DisplayTest {
  // Shared with the list's collection rather than copied: edits through the collection show up
  // here, and a test can also change it behind the collection's back.
  Ref<std::vector<Ref<Item>>> items = make<std::vector<Ref<Item>>>();
  Ref<ListWidget> list = engine.stage->add(make<ListWidget>(100, 200));
  std::vector<std::string> log;
  int built = 0;

  ListTest() {
    // The comma operator counts the call, then returns the new row, so built is the number of rows
    // made, not of rows shown.
    list->setItemRendererFactory([this] { return built++, make<Row>(); });
    // The index is read while the event is being handled, so an entry such as "change2" shows the
    // selection as listeners see it.
    list->on(Event::change, scope, [this](Event&) { log.push_back("change" + std::to_string(list->selectedIndex())); });
  }
  // Appends to whatever items already holds. Names run from a to z and then start over, so item 26
  // is "a" again.
  void fill(int count, int height = 50) {
    for (int i = 0; i < count; i++) items->push_back(make<Item>(std::string(1, 'a' + i % 26), height));
    list->setDataProvider(collect(items));
    pass(33);
  }
  // Leaves the finger down: the caller sends TouchPhase::ended if the touch is to finish. From y
  // 130 to 30 in 5 steps, each move is 20 units, followed by 16 ms.
  void drag(Point from, Point to, int steps = 5) {
    engine.touch(1, TouchPhase::began, from);
    for (int i = 1; i <= steps; i++) {
      engine.touch(1, TouchPhase::moved, from + (to - from) * (double(i) / steps));
      pass(16);
    }
  }
  // What is in view: names with their places.
  std::vector<std::string> seen() {
    std::vector<std::string> rows;
    for (const auto& row : list->itemRenders()) rows.push_back(row->name + std::to_string(int(row->boundsOnStage().y)));
    return rows;
  }
};

TEST_F(ListTest, OnlyRowsInViewAreBuiltAndUsedAgain) {
  fill(1000);
  EXPECT_THAT(seen(), ElementsAre("a0", "b50", "c100", "d150"));
  // Row 26, named "a", starts at 1300, so at scroll position 1325 it shows at -25. A fifth row
  // then reaches into the 200 high view.
  list->setVerticalScrollPosition(50 * 26 + 25);
  EXPECT_THAT(seen(), ElementsAre("a-25", "b25", "c75", "d125", "e175"));
  EXPECT_EQ(list->maxVerticalScrollPosition(), 50 * 1000 - 200);
  EXPECT_LE(built, 6);
  // Far beyond the end, so the position has to be clamped for the last row to be the one in view.
  list->setVerticalScrollPosition(1e9);
  EXPECT_EQ(list->itemRenders().back()->index, 999);
}

TEST_F(ListTest, RowsOfDifferentHeightFollowOneAnother) {
  for (int height : {30, 60, 90, 20, 200}) items->push_back(make<Item>("r", height));
  list->setDataProvider(collect(items));
  list->layout.gapDown = 10;
  // Each place is the one before plus its height and the gap: 0 + 30 + 10 = 40, then 40 + 60 + 10
  // = 110. The fourth would start at 210, below the view.
  EXPECT_THAT(seen(), ElementsAre("r0", "r40", "r110"));
  auto row = std::static_pointer_cast<Row>(list->itemRenders()[0]);
  row->grow(100);  // unfolded by a tap
  list->layOut();
  EXPECT_THAT(seen(), ElementsAre("r0", "r110", "r180"));
  list->setVerticalScrollPosition(1e9);
  EXPECT_EQ(list->itemRenders().back()->boundsOnStage().bottom(), 200);
}

TEST_F(ListTest, ARowThatCodeMovesStaysUntilSomethingChanges) {
  list->layout.recycled = false;
  fill(3);
  auto rows = list->itemRenders();
  rows[1]->y = 300;
  rows[1]->alpha = 0;
  pass(33);
  EXPECT_EQ(rows[1]->y, 300);
  auto layer = engine.stage->add(make<Container>());
  layer->add(rows[2]);  // lifted out of the list for a while
  // Announces a change to the item whose row is now in another parent; the list must not pull that
  // row back.
  list->dataProvider()->updateItemAt(2);
  pass(33);
  EXPECT_EQ(rows[2]->parent(), layer.get());
  list->content->add(rows[2]);
  list->layOut();
  EXPECT_THAT(seen(), ElementsAre("a0", "b50", "c100"));
  EXPECT_EQ(list->itemRenders(), rows);
}

TEST_F(ListTest, ChangesReachTheOwnersSequenceAndTheRows) {
  fill(3);
  // Hides the fixture's member of the same name: items is the collection here, this->items the
  // plain sequence beneath it.
  auto items = list->dataProvider();
  list->setSelectedIndex(2);
  items->removeItemAt(0);
  EXPECT_EQ(this->items->size(), 2u);
  EXPECT_EQ(list->selectedIndex(), 1) << "the same item";
  items->addItemAt(make<Item>("x"), 1);
  items->setItemAt(make<Item>("y"), 0);
  EXPECT_THAT(seen(), ElementsAre("y0", "x50", "c100"));
  // Clearing the plain sequence notifies nobody, so updateAllItem() has to tell the list.
  this->items->clear();
  items->updateAllItem();
  EXPECT_THAT(seen(), IsEmpty());
  // The selected index also moved from 2 to 1 and back to 2 as items came and went, but the item
  // stayed the same, so no change was logged.
  EXPECT_THAT(log, ElementsAre("change2", "change-1"));
}

TEST_F(ListTest, ATapSelectsBeforeTheScreenHearsIt) {
  fill(3);
  auto button = list->itemRenders()[1]->add(make<ButtonWidget>());
  button->add(make<Quad>(40, 20));
  button->name = "buy";
  engine.stage->on(Event::triggered, scope,
                   [&](Event& event) { log.push_back(event.target->name + std::to_string(list->selectedIndex())); });
  tap({50, 130});
  tap({50, 130});
  // Hits the 40 by 20 button at the top left of row 1. The row is selected, but the trigger names
  // the button, not the row.
  tap({10, 60});
  EXPECT_THAT(log, ElementsAre("change2", "c2", "c2", "change1", "buy1"));

  log.clear();
  list->setSelectedIndex(-1);
  list->setSelectedIndex(0);
  list->setDataProvider(collect(items));
  EXPECT_THAT(log, ElementsAre("change-1", "change0", "change-1"));
}

TEST_F(ListTest, TheHandlerOfAChangeMayChooseAgain) {
  fill(3);
  list->on(Event::change, scope, [&](Event&) {
    if (list->selectedIndex() == 2) list->setSelectedIndex(0);
  });
  tap({50, 130});
  EXPECT_EQ(list->selectedIndex(), 0);
  EXPECT_TRUE(list->itemRenders()[0]->isSelected());
  EXPECT_FALSE(list->itemRenders()[2]->isSelected());
}

TEST_F(ListTest, SeveralRowsOrNoneCanBeSelected) {
  fill(3);
  list->allowMultipleSelection = true;
  // The second tap at 130 takes row 2 out of the selection again, leaving 0 and 1.
  for (int y : {130, 10, 60, 130}) tap({50, double(y)});
  EXPECT_THAT(list->selectedIndices(), ElementsAre(0, 1));
  list->allowMultipleSelection = list->isSelectable = false;
  log.clear();
  tap({50, 130});
  EXPECT_THAT(log, IsEmpty());
}

TEST_F(ListTest, TilesAreCentredInTheirRowsOrFillPages) {
  list->setWidth(250);
  auto& layout = list->layout;
  layout.direction = ListWidget::Layout::tiles;
  layout.left = layout.top = layout.right = layout.bottom = 4;
  layout.gapAcross = layout.gapDown = 10;
  fill(9, 40);
  std::vector<Point> places;
  for (const auto& row : list->itemRenders()) places.push_back({row->x, row->y});
  ASSERT_GE(places.size(), 4u);
  // Two tiles and a gap take 210 of the 242 between the paddings; half of the remaining 32 plus
  // the padding of 4 gives 20.
  EXPECT_EQ(places[0], (Point{20, 4}));
  EXPECT_EQ(places[1], (Point{130, 4}));
  EXPECT_EQ(places[2], (Point{20, 54}));

  layout.square = layout.paged = true;  // 100 × 100: one row of two on each page of 200
  list->snapToPages = true;
  pass(33);
  // Nine tiles, two to a page, need five pages, so the last one starts at 4 * 200.
  EXPECT_EQ(list->maxVerticalScrollPosition(), 4 * 200);
  drag({50, 150}, {50, 100});
  engine.touch(1, TouchPhase::ended, {50, 100});
  for (int i = 0; i < 40; i++) pass(33);
  EXPECT_EQ(list->verticalScrollPosition(), 200);
  EXPECT_EQ(list->verticalPageIndex(), 1);
}

TEST_F(ListTest, ADragScrollsAndTapsNothing) {
  fill(50);
  std::vector<std::string> rowHears;
  list->itemRenders()[2]->on(Event::touch, scope, [&](Event& event) {
    const Touch& touch = event.touches[0];
    rowHears.push_back(touch.cancelled ? "cancelled" : touch.phase == TouchPhase::began ? "began" : "more");
  });
  list->on(ScrollContainer::scrollStart, scope, [&](Event&) { log.push_back("start"); });
  list->on(ScrollContainer::scrollComplete, scope, [&](Event&) { log.push_back("complete"); });
  drag({50, 130}, {50, 30});
  // The finger travels 100, but the tolerance allows for some of that being used up before the
  // list starts to follow.
  EXPECT_NEAR(list->verticalScrollPosition(), 80, 20);
  EXPECT_THAT(rowHears, ElementsAre("began", "more", "cancelled")) << "the first move shows that it is a drag";
  engine.touch(1, TouchPhase::ended, {50, 30});
  EXPECT_TRUE(list->isScrolling()) << "thrown";
  double thrownAt = list->verticalScrollPosition();
  pass(200);
  EXPECT_GT(list->verticalScrollPosition(), thrownAt + 20);
  pass(2000);
  pass(33);
  EXPECT_THAT(log, ElementsAre("start", "complete"));
}

TEST_F(ListTest, AScrollOrderedAtTheEndOfATouchBeatsTheThrow) {
  fill(50);
  list->on(Event::touch, scope, [&](Event& event) {
    // The order arrives in the middle of handling the touch's end, when the throw would also
    // begin. The target of 500 must win.
    if (event.touches[0].phase == TouchPhase::ended) list->scrollToPosition(0, 500, 0.2);
  });
  drag({50, 130}, {50, 30});
  engine.touch(1, TouchPhase::ended, {50, 30});
  pass(100);
  pass(200);
  pass(2000);
  EXPECT_EQ(list->verticalScrollPosition(), 500);
}

TEST_F(ListTest, ARowThatDragsStopsTheList) {
  fill(50);
  list->itemRenders()[1]->on(Event::touch, scope, [&](Event& event) {
    if (event.touches[0].phase == TouchPhase::moved) event.stop();
  });
  drag({50, 60}, {50, 10});
  engine.touch(1, TouchPhase::ended, {50, 10});
  EXPECT_EQ(list->verticalScrollPosition(), 0);
  EXPECT_THAT(log, IsEmpty()) << "a drag is no tap";
}

TEST_F(ListTest, ARowIsBroughtIntoViewThoughNobodyHasSeenItYet) {
  for (int i = 0; i < 30; i++) items->push_back(make<Item>("r", 20 + i * 5));
  list->setDataProvider(collect(items));
  list->scrollToDisplayIndex(20);
  auto rows = list->itemRenders();
  auto wanted = std::find_if(rows.begin(), rows.end(), [](auto& row) { return row->index == 20; });
  ASSERT_NE(wanted, rows.end());
  // Items 0 to 20 are 1470 high together, so the list scrolls just far enough, to 1270, for row 20
  // to end at the lower edge.
  EXPECT_EQ((*wanted)->boundsOnStage().bottom(), 200);
  list->scrollToDisplayIndex(0, 0.5);
  for (int i = 0; i < 20; i++) pass(33);
  EXPECT_EQ(list->verticalScrollPosition(), 0);
}

TEST_F(ListTest, AnErrorInARowDoesntStopTheList) {
  fill(50);
  int errors = 0;
  onError([&](auto&) { errors++; });
  list->itemRenders()[1]->on(Event::touch, scope, [](Event&) { throw std::runtime_error("a fault of the row's"); });
  tap({50, 60});
  EXPECT_EQ(list->selectedIndex(), 1);
  drag({50, 130}, {50, 30});
  EXPECT_GT(list->verticalScrollPosition(), 0);
  // The handler refers to the local errors, so it is removed before that goes out of scope.
  onError(nullptr);
  EXPECT_GE(errors, 2);
}

TEST_F(ListTest, ItemsMayBeOnDisplayThemselves) {
  auto card = make<Quad>(10, 10);
  // Neither entry has a text or height, so Row::setData must cope with a display object and with
  // null.
  list->setDataProvider(collect(std::vector<Ref<Quad>>{card, nullptr}));
  EXPECT_EQ(list->itemRenders()[0]->data.object<Quad>(), card);
  EXPECT_TRUE(list->itemRenders()[1]->data.isNull());
}

TEST_F(ListTest, AScreenMayCloseItselfFromATapInItsList) {
  fill(3);
  // Weak, so that the test itself doesn't keep the list alive.
  std::weak_ptr<ListWidget> gone = list;
  list->on(Event::change, scope, [&](Event&) {
    list->removeFromParent(true);
    list = nullptr;
  });
  tap({50, 60});
  pass(33);
  EXPECT_TRUE(gone.expired());
}

TEST_F(ListTest, ARowThatFailsMayAddADialogBesideItsList) {
  fill(3);
  // The return type is spelled out because a body that only throws would be deduced as void.
  list->setItemRendererFactory([]() -> Ref<ListRow> { throw std::runtime_error("no row"); });
  engine.stage->add(make<Quad>(1, 1));
  // Adds to the stage while a pass is under way, once for each of the three rows that fail.
  onError([&](auto&) { engine.stage->add(make<Quad>(10, 10)); });
  pass(33);
  onError(nullptr);
  EXPECT_EQ(engine.painter().frame().vertices.size(), 4 * 4u) << "three dialogs and the dot";
}
