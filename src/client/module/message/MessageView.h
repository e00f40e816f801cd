#pragma once
#include "components/Components.h"
#include "module/message/MessageProxy.h"
#include "runtime/BaseView.h"

// All that the two have written, and a panel to write more, which takes the place of the list meanwhile.
class MessageView : public BaseView {
 public:
  explicit MessageView(BaseMediator& mediator);
  void fill();
  void addItem(const MailMessageVO& message);

 private:
  void onTriggered(const std::string& button);
  void compose(bool on);
  void showLast();
  MessageProxy& proxy() const;

  const Ref<WidgetList> list_;
  const Ref<Container> panel_;
  const Ref<TextInput> input_;
};
