/*
 * Shows the conversation held by the proxy as a list, with a panel for writing that takes its
 * place. The constructor fills the list with what is loaded already, and the proxy's notifications
 * then refill it or refresh it for a single message. Buttons are told apart by name through one
 * handler. Sending goes through the proxy, and the view reacts only when the sent message comes
 * back as a notification.
 */
#include "module/message/MessageView.h"

#include "layout/LayoutPack.h"
#include "module/message/MessageItemRender.h"
#include "runtime/BaseMediator.h"
#include "runtime/Screen.h"

MessageView::MessageView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_message_ui")),
      list_(WidgetList::inPlaceOf(*ui()->child<Container>("sprMessageList"))),
      panel_(add(mediator.layoutPack()->createSprite("spr_send_message_ui"))),
      input_(panel_->child<TextInput>("userMsg")) {
  panel_->place(screen().cStageWidth / 2, screen().cStageHeight / 2);
  input_->wrap = true;
  const std::string& name = proxy().withFriend().friendName;
  ui()->child<TextField>("messageTitleTF")->text = panel_->child<TextField>("friendNameTF")->text = name;
  // The name is captured by value, so rows made later don't depend on the constructor's reference.
  list_->setItemRendererFactory([pack = mediator.layoutPack(), name] { return make<MessageItemRender>(pack, name); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  compose(false);
  fill();
  hear(MessageProxy::INIT_DATA, &MessageView::fill);
  hear(MessageProxy::MSG_ADD_ITEM, &MessageView::addItem);
}

MessageProxy& MessageView::proxy() const { return mediator()->proxy<MessageProxy>(); }

void MessageView::fill() {
  list_->setDataProvider(collect(proxy().messageData()));
  showLast();
}

void MessageView::addItem(const MailMessageVO& message) {
  list_->dataProvider()->updateAllItem();
  showLast();
  if (!message.isMySend) return;  // the friend's doesn't interrupt what is being written
  input_->setText("");
  compose(false);
}

// Rows count from 0, so with five messages it scrolls to row 4.
void MessageView::showLast() { list_->scrollToDisplayIndex(list_->dataProvider()->length() - 1, 0.2); }

void MessageView::compose(bool on) {
  // Exactly one of the two is visible at a time.
  panel_->visible = on;
  ui()->visible = !on;
}

void MessageView::onTriggered(const std::string& button) {
  if (button == "btnClose") mediator()->back();
  if (button == "btnOpenMail") compose(true);
  if (button == "btnSendClose") compose(false);
  // The panel keeps its text until addItem() hears of the sent message, so a refused request loses
  // nothing written.
  if (button == "btnSendMail") proxy().sendMail(input_->text());
}
