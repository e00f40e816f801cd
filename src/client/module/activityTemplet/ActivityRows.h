#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "module/activityTemplet/ActivityTempletProxy.h"

// An activity's picture, as a tab.
class ActivityTab : public ListRow {
 public:
  explicit ActivityTab(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}
  void setData(const Value& activity) override;
  void setSelected(bool selected) override;

 private:
  const Ref<LayoutPack> pack_;
  Ref<Node> frame_;
};

// A day of the calendar. The data of "btnGet" is its place there, that of the rewards their item.
class MonthlyItemRender : public ListRow {
 public:
  MonthlyItemRender(const LayoutPack& pack, const ActivityTempletProxy& proxy);
  void setData(const Value& day) override;

 private:
  const ActivityTempletProxy& proxy_;
  const Ref<Container> row_;
};

// A gift for logging in on so many days, which are the data of the button.
class SignSpecialGiftItemRender : public ListRow {
 public:
  SignSpecialGiftItemRender(Ref<LayoutPack> pack, const ActivityTempletProxy& proxy);
  void setData(const Value& gift) override;

 private:
  const Ref<LayoutPack> pack_;
  const ActivityTempletProxy& proxy_;
  const Ref<Container> cell_;
  const Ref<Button> button_;
};
