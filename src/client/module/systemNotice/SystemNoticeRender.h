#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// The title of a notice, and its text below while it is open. The first one is open from the start.
class SystemNoticeRender : public ListRow {
 public:
  explicit SystemNoticeRender(Ref<LayoutPack> pack);
  void setData(const Value& item) override;
  void toggle();

 private:
  const Ref<LayoutPack> pack_;
  const Ref<Container> title_;
  Ref<Container> text_;
};
