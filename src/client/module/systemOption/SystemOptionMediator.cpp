#include "module/systemOption/SystemOptionMediator.h"

#include "components/NativeEvent.h"
#include "model/Cmd.h"
#include "module/systemOption/SystemOptionView.h"

SystemOptionMediator::SystemOptionMediator(Ref<OpenBody> body) : BaseMediator("SystemOptionMediator", std::move(body)) {
  title = "系统设置";
  isMenuSprShow = true;
}

Ref<BaseView> SystemOptionMediator::createView() { return make<SystemOptionView>(*this); }

std::vector<NotificationInterest> SystemOptionMediator::listNotificationInterests() {
  return {{NativeEvent::EXCHANGE_CODE_USE_OK, onView<&SystemOptionView::clearCode>()}};
}

std::vector<SocketInterest> SystemOptionMediator::listSocketInterests() {
  return {{Cmd::UPDATE_ROLE_MATCH_TALK, onView<&SystemOptionView::updatePhrases>()}};
}

Ref<BaseMediator> createSystemOptionMediator(Ref<OpenBody> body) { return make<SystemOptionMediator>(std::move(body)); }
