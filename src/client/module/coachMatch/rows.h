#pragma once
#include "components/Components.h"
#include "layout/Button.h"
#include "layout/LayoutPack.h"
#include "model/table/PveTeamInfo.h"
#include "model/wire/CoachMatchVO.h"

inline const PveTeamInfo& infoOf(const CoachMatchVO& opponent) { return *rowBy<&PveTeamInfo::id>(opponent.pveTeamId); }

// A list as large as the layout's placeholder, inside of it.
template <class Row>
Ref<WidgetList> listIn(Container& place, const Ref<LayoutPack>& pack, double gap,
                       std::string_view direction = WidgetList::HORIZONTAL) {
  auto list = make<WidgetList>(place.width(), place.height(), gap, direction);
  list->name = "list";
  list->setItemRendererFactory([pack] { return make<Row>(pack); });
  place.removeAll(true);
  return place.add(list);
}

// A league's map with its cities and the road between them.
class CoachMatchItemRenderer : public ListRow {
 public:
  explicit CoachMatchItemRenderer(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}
  void setData(const Value& league) override;

 private:
  void addImage(const std::string& name, Point centre, bool isOpen);
  const Ref<LayoutPack> pack_;
};

// An opponent with its stars and today's matches.
class CoachMatchBtnItemRenderer : public ListRow {
 public:
  explicit CoachMatchBtnItemRenderer(Ref<LayoutPack> pack);
  void setData(const Value& opponent) override;
  void setSelected(bool selected) override;

 private:
  const Ref<LayoutPack> pack_;
  const Ref<Button> button_;
};

// An item that an opponent may leave behind.
class CoachMatchRewardDropRender : public ListRow {
 public:
  explicit CoachMatchRewardDropRender(const Ref<LayoutPack>& pack) : icon_(add(pack->createButton("btn_jiangli_1"))) {}
  void setData(const Value& drop) override;

 private:
  const Ref<Button> icon_;
};

// A part of a cup's reward: [type, id, count].
class CoachMatchCupRewardRender : public ListRow {
 public:
  explicit CoachMatchCupRewardRender(const Ref<LayoutPack>& pack)
      : ui_(add(pack->createSprite("spr_cup_rewardItem"))) {}
  void setData(const Value& reward) override;

 private:
  const Ref<Container> ui_;
};

// A match of a sweep.
class CoachMatchRewardItemRenderer : public ListRow {
 public:
  explicit CoachMatchRewardItemRenderer(const Ref<LayoutPack>& pack)
      : ui_(add(pack->createSprite("spr_bisai_jieguo"))) {}
  void setData(const Value& match) override;

 private:
  const Ref<Container> ui_;
};
