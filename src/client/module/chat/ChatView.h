#pragma once
#include "components/Components.h"
#include "module/chat/ChatProxy.h"
#include "runtime/BaseView.h"

// A drawer at the left edge of the screen; closed, only its handle shows.
class ChatView : public BaseView {
 public:
  explicit ChatView(BaseMediator& mediator);
  void showLines();
  void showCount();

 protected:
  void updateLayout() override;

 private:
  void onTriggered(Event& event);
  void onRow(const Node& row);
  void toggle();
  void send();
  void showBadge();
  ChatProxy& proxy() const;

  Ref<WidgetList> list_;
  Ref<TextInput> input_;
  Ref<Container> menu_;  // what can be done with somebody who has said something
  int64_t roleId_ = 0;   // who that is
  bool open_ = false;
};
