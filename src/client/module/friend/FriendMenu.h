#pragma once
#include "layout/LayoutPack.h"
#include "model/wire/MyFriendVO.h"
#include "module/friend/FriendProxy.h"

// What can be done with a friend: a match, a message, or a parting.
class FriendMenu {
 public:
  FriendMenu(const LayoutPack& pack, FriendProxy& proxy, Ref<MyFriendVO> who);
  ~FriendMenu() { ui_->dispose(); }

 private:
  void onTriggered(const std::string& button);

  const Ref<Container> ui_;
  FriendProxy& proxy_;
  const Ref<MyFriendVO> who_;
};
