#include "module/chat/ChatMediator.h"

#include "module/chat/ChatProxy.h"
#include "module/chat/ChatView.h"
#include "runtime/Layers.h"
#include "runtime/ModuleManager.h"

Ref<BaseView> ChatMediator::createView() { return make<ChatView>(*this); }

// From then on the scene that frames the screens shows and hides it.
void ChatMediator::opened() {
  BaseMediator::opened();
  auto top = the<ModuleManager>().top();
  view()->visible = top && top->frame.isChatShow;
}
