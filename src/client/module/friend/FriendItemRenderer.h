#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/MyFriendVO.h"

// A friend, or somebody who asks to become one.
class FriendItemRenderer : public ListRow {
 public:
  explicit FriendItemRenderer(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}
  void setData(const Value& item) override;

  static void showPerson(Container& row, const MyFriendVO& who);  // what all rows tell of somebody

 private:
  void showFriend(const MyFriendVO& who);

  const Ref<LayoutPack> pack_;
};
