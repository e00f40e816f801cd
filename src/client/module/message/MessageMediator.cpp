#include "module/message/MessageMediator.h"

#include "module/message/MessageProxy.h"
#include "module/message/MessageView.h"
#include "runtime/Module.h"

MessageMediator::MessageMediator(Ref<OpenBody> body) : BaseMediator("MessageMediator", std::move(body)) {
  title = "邮件";
}

Ref<BaseView> MessageMediator::createView() { return make<MessageView>(*this); }

std::vector<NotificationInterest> MessageMediator::listNotificationInterests() {
  return {{MessageProxy::INIT_DATA, onView<&MessageView::fill>()},
          {MessageProxy::MSG_ADD_ITEM, onView<&MessageView::addItem>()}};
}

void MessageMediator::back(const std::string&) {
  Module::OpenModule("FriendModule", {{"hide", false}, {"closeModules", Value::list({moduleName()})}});
}

Ref<BaseMediator> createMessageMediator(Ref<OpenBody> body) { return make<MessageMediator>(std::move(body)); }
