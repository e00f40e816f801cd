#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// An entry of the main screen: [its button's name, whether it has something new].
class MainIconItemRender : public ListRow {
 public:
  static constexpr double size = 88;
  explicit MainIconItemRender(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}
  void setData(const Value& entry) override;

 private:
  Ref<LayoutPack> pack_;
};
