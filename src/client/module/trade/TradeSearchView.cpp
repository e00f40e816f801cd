/*
 * Lets the player narrow the market by kind, position and quality. A tap on one of the three
 * fields fills the shared drop-down with that field's options, a choice is written back to the
 * field and remembered, and confirming sends all three values through the mediator. The index of
 * the filter last dropped down links the two steps.
 */
#include "module/trade/TradeSearchView.h"

#include "layout/LayoutPack.h"
#include "layout/Triggered.h"

namespace {
struct Filter {
  const char* field;
  std::vector<std::pair<int, std::string>> options;
};
// The order is binding: onOk() passes the chosen values by index as kind, position and quality.
// Each option pairs the value sent with the label shown, and 0 stands for no restriction.
const Filter filters[] = {
    {"kindTF", {{0, "所有"}, {420, "球员招募卡"}, {800, "球员升星卡"}}},
    {"typeTF", {{0, "所有"}, {1, "前锋"}, {2, "中场"}, {3, "后卫"}, {4, "门将"}}},
    {"qualityTF", {{0, "所有"}, {1, "D级"}, {2, "C级"}, {3, "B级"}, {4, "A级"}, {5, "S-级"}, {6, "S级"}, {7, "S+级"}}}};

class SearchItemRender : public ListRow {
 public:
  explicit SearchItemRender(const LayoutPack& pack) : content_(add(pack.createSprite("spr_search_item"))) {}
  void setData(const Value& label) override {
    ListRow::setData(label);
    content_->child<TextField>("itemTF")->text = label.toText();
  }

 private:
  const Ref<Container> content_;
};
}  // namespace

TradeSearchView::TradeSearchView(TradeMediator& mediator)
    : TradeDialog(mediator, "spr_trade_serach_ui"),
      dropDown_(ui->child<Container>("listc")),
      options_(WidgetList::inPlaceOf(*dropDown_->child<Container>("list"))) {
  options_->layout.gapDown = 2;
  options_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<SearchItemRender>(*pack); });
  options_->on(Event::change, scope(), [this](Event&) { choose(options_->selectedIndex()); });
  for (int i = 0; i < static_cast<int>(std::size(filters)); i++) {
    auto field = ui->child<TextField>(filters[i].field);
    Triggered::on(*field);
    // The index is captured by value because the handler outlives the loop.
    field->on(Event::triggered, scope(), [this, i](Event&) { drop(i); });
  }
}

// Closes a drop-down left open last time; the values chosen earlier stay in force.
void TradeSearchView::open() {
  dropDown_->visible = false;
  TradeDialog::open();
}

void TradeSearchView::drop(int filter) {
  dropped_ = filter;
  std::vector<std::string> labels;
  for (const auto& [value, label] : filters[filter].options) labels.push_back(label);
  options_->setDataProvider(collect(labels));
  options_->scrollToPosition(0, 0);
  auto mark = dropDown_->child<Node>("mark");
  // Both heights are measured in the dialog, while the mark lies inside the drop-down. A field at
  // 120 and a drop-down at 100 put the mark at 20.
  mark->y = ui->child<Node>(filters[filter].field)->y - dropDown_->y;
  mark->touchable = false;
  dropDown_->visible = true;
}

void TradeSearchView::choose(int option) {
  // A cleared selection has a negative index, which must not reach the options.
  if (option < 0) return;
  const auto& [value, label] = filters[dropped_].options[option];
  write(filters[dropped_].field, label);
  // The row's value is stored, not its index: the second row of the first filter gives 420, not 1.
  chosen_[dropped_] = value;
  dropDown_->visible = false;
}

void TradeSearchView::onOk() {
  trade.search(chosen_[0], chosen_[1], chosen_[2]);
  close();
}
