#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A message: the manager's own, or the friend's.
class MessageItemRender : public ListRow {
 public:
  MessageItemRender(Ref<LayoutPack> pack, std::string friendName)
      : pack_(std::move(pack)), friendName_(std::move(friendName)) {}
  void setData(const Value& item) override;

 private:
  const Ref<LayoutPack> pack_;
  const std::string friendName_;
};
