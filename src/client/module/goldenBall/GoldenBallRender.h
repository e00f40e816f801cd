#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// One offer. Each of its buttons has the offer as its data.
class GoldenBallRender : public ListRow {
 public:
  explicit GoldenBallRender(const LayoutPack& pack);
  void setData(const Value& item) override;

 private:
  const Ref<Container> ui_;
  const Ref<Button> box_, head_;
  const std::string priceTemplate_, timeTemplate_;
};
