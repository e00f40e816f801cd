#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/TradeVO.h"

// An auction: what it is, how long it runs or how it ended, and the prices.
class TradeItemRender : public ListRow {
 public:
  explicit TradeItemRender(const LayoutPack& pack);
  void setData(const Value& item) override;
  void setSelected(bool selected) override;

 private:
  const Ref<Container> content_;
};
