/*
 * Makes the message view, and leads back to the friends' screen, naming its own module as one to
 * close.
 */
#include "module/message/MessageMediator.h"

#include "module/message/MessageProxy.h"
#include "module/message/MessageView.h"
#include "runtime/Module.h"

Ref<BaseView> MessageMediator::createView() { return make<MessageView>(*this); }

void MessageMediator::back(ModuleName) {
  Module::OpenModule("FriendModule", {{"hide", false}, {"closeModules", Value::list({moduleName().text()})}});
}
