#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// One of the heads to choose from.
class HeadTile : public ListRow {
 public:
  explicit HeadTile(const LayoutPack& pack);
  void setData(const Value& trainer) override;
  void setSelected(bool selected) override;

 private:
  Ref<Button> button_;
  Ref<Node> frame_;
};
