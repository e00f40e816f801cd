/*
 * Fills a container with a list of statistics, one row of name, home and away for each figure. It
 * may be called again for the same container, as a late ending does, and then replaces the old
 * list.
 */
#include "match/module/end/MatchOverView.h"

#include "components/Components.h"

namespace match {
namespace {
// [name, home, away]
class StatisticsRender : public ListRow {
 public:
  explicit StatisticsRender(Ref<Container> sprite) : sprite_(add(std::move(sprite))) { touchGroup = true; }

  void setData(const Value& row) override {
    ListRow::setData(row);
    size_t column = 0;
    for (const char* field : {"nameTf", "redTf", "blueTf"})
      sprite_->child<TextField>(field)->text = row[column++].toText();
  }

 private:
  const Ref<Container> sprite_;
};
}  // namespace

void fillStatistics(Container& place, MatchSession& session, const Ref<LayoutPack>& pack) {
  std::vector<Value> rows;
  // A totalFrame of 0 means that no ending has come from the server, so the rows are made from the
  // session's own data in the same order of columns.
  if (const MatchVSInfo& header = session.header(); header.totalFrame)
    for (const Value& row : header.statisticsData.items()) rows.push_back(row);
  else
    for (const StatisticsRow& row : session.xmlEnding()) rows.push_back(Value::list({row.name, row.home, row.away}));
  auto list = make<WidgetList>(place.width(), place.height());
  list->name = "overList";
  list->layout.recycled = false;  // the grounds take turns
  // The counter lives in the factory: rows 0 and 2 get spr_overRender, row 1 spr_overRender2.
  list->setItemRendererFactory([pack, made = 0]() mutable {
    return make<StatisticsRender>(pack->createSprite(made++ % 2 ? "spr_overRender2" : "spr_overRender"));
  });
  list->setDataProvider(collect(std::move(rows)));
  place.removeAll(true);
  place.add(list);
}

}  // namespace match
