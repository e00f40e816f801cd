#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// One of the team's achievements: what it takes and what it brings.
class PlayerAchieveItemRender : public ListRow {
 public:
  explicit PlayerAchieveItemRender(const Ref<LayoutPack>& pack);
  void setData(const Value& item) override;

 private:
  const Ref<Container> content_;
};
