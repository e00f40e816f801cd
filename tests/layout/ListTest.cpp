/*
 * Fills a WidgetList with the numbers 0 to 199 and checks where its rows lie, how few are built
 * and which taps select one. Each row is 100 × 30, a text of 80 beside a button of 20, and the
 * expected places follow from that size and the gap.
 */
#include "components/Components.h"
#include "layout/LayoutTest.h"

using testing::ElementsAre;

struct ListTest : LayoutTest {
  struct Row : ListRow {
    Ref<TextField> text = add(make<TextField>(80, 30));
    Ref<Button> buy = add(make<Button>(make<Image>(Texture::blank(20, 30))));
    Row() { buy->x = 80; }
    void setData(const Value& item) override {
      ListRow::setData(item);
      text->text = item.toText();
    }
  };
  Ref<WidgetList> list(double gap, std::string_view direction) {
    auto list = show(make<WidgetList>(250, 300, gap, direction));
    list->setItemRendererFactory([] { return make<Row>(); });
    std::vector<int> items(200);
    for (int i = 0; i < 200; i++) items[i] = i;
    list->setDataProvider(collect(items));
    frame();
    list->bounds();
    return list;
  }
};

TEST_F(ListTest, TwoHundredRowsLieInEachDirectionAndFewAreBuilt) {
  struct {
    std::string_view direction;
    double gap;
    Point second, last;  // the places of two rows in the list
  } cases[] = {{WidgetList::VERTICAL, 0, {0, 30}, {0, 199 * 30}},
               {"vertical", 5, {0, 35}, {0, 199 * 35}},
               {WidgetList::HORIZONTAL, -20, {80, 0}, {199 * 80, 0}},
               {WidgetList::GRID, 10, {130, 4}, {130, 4 + 99 * 40}}};
  for (auto& expected : cases) {
    // Without this-> the name would mean the variable being declared.
    auto list = this->list(expected.gap, expected.direction);
    auto rows = list->itemRenders();
    EXPECT_EQ((Point{rows[1]->x, rows[1]->y}), expected.second) << expected.direction;
    EXPECT_LT(rows.size(), 30);
    list->scrollToDisplayIndex(199);
    frame();
    list->bounds();
    auto last = list->itemRenders().back();
    EXPECT_EQ(last->index, 199);
    EXPECT_EQ(last->data, Value(199));
    EXPECT_EQ((Point{last->x, last->y}), expected.last) << expected.direction;
    list->dispose();
  }
}

TEST_F(ListTest, ATapOnARowOrItsButtonSelectsIt) {
  auto list = this->list(0, WidgetList::VERTICAL);
  hear({Event::triggered});
  std::vector<int> chosen;
  list->on(Event::change, scope, [&](Event&) { chosen.push_back(list->selectedItem().toInt()); });
  tap({10, 40});
  // Row 2 reaches from 60 to 90. Its button selects it too, yet only one triggered is heard.
  tap({90, 70});  // its button
  EXPECT_THAT(chosen, ElementsAre(1, 2));
  EXPECT_THAT(takeHeard(), ElementsAre("triggered", "triggered"));
  press({10, 250});
  drag({10, 150});
  frame(30);
  lift({10, 150});
  EXPECT_EQ(chosen.size(), 2) << "the finger scrolled";
  list->isSelectable = false;
  tap({10, 10});
  EXPECT_EQ(chosen.size(), 2);
}
