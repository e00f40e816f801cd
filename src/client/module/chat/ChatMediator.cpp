#include "module/chat/ChatMediator.h"

#include "module/chat/ChatProxy.h"
#include "module/chat/ChatView.h"
#include "runtime/Layers.h"
#include "runtime/ModuleManager.h"

namespace {
Ref<OpenBody> overScreens(Ref<OpenBody> body) {
  body->layer = layers().layerUIOver;
  return body;
}
}  // namespace

ChatMediator::ChatMediator(Ref<OpenBody> body) : BaseMediator("ChatMediator", overScreens(std::move(body))) {
  inModuleManager = isCloseAllModuleWhenOpen = useShowTween = useHideTween = false;
}

Ref<BaseView> ChatMediator::createView() { return make<ChatView>(*this); }

std::vector<NotificationInterest> ChatMediator::listNotificationInterests() {
  return {{ChatProxy::UPDATE_WORLD_MSG, onView<&ChatView::showLines>()},
          {ChatProxy::UPDATE_MSG_SEND_COUNT, onView<&ChatView::showCount>()}};
}

// From then on the scene that frames the screens shows and hides it.
void ChatMediator::opened() {
  BaseMediator::opened();
  auto top = the<ModuleManager>().top();
  view()->visible = top && top->isChatShow;
}

Ref<BaseMediator> createChatMediator(Ref<OpenBody> body) { return make<ChatMediator>(std::move(body)); }
