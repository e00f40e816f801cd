#pragma once
#include "components/Components.h"
#include "module/friend/FriendMenu.h"
#include "runtime/BaseView.h"

// Three tabs: the friends, those who ask to become some, and the search for others. The first two share a list.
class FriendView : public BaseView {
 public:
  explicit FriendView(BaseMediator& mediator);
  void showFriends() { showTab("friendBtn"); }
  void fill();
  void updateListItem(int index);
  void showSearchData(const MyFriendVO& who);

 private:
  void showTab(const std::string& tab);
  void onTriggered(const Node& target);
  void search();
  FriendProxy& proxy() const;

  const Ref<WidgetList> list_;
  const Ref<Container> search_;
  Ref<Container> found_;
  std::string tab_;
  std::unique_ptr<FriendMenu> menu_;
};
