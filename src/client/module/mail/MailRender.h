#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/MailVO.h"

// A mail: its title, and while it is open also its text and what came with it.
class MailRender : public ListRow {
 public:
  explicit MailRender(Ref<LayoutPack> pack);
  void setData(const Value& item) override;
  bool wasTitleTouched() const { return titleTouched_; }  // by the last touch, rather than the open text

 private:
  void showDetail(const MailVO& mail);

  const Ref<LayoutPack> pack_;
  const Ref<Container> title_;
  Ref<Container> detail_;
  bool titleTouched_ = true;
};
