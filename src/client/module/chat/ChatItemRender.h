#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// One line of the chat, with the head and the name of whoever says it.
class ChatItemRender : public ListRow {
 public:
  explicit ChatItemRender(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}
  void setData(const Value& item) override;

 private:
  const Ref<LayoutPack> pack_;
};
