#include "module/bag/BagMediator.h"

#include "module/bag/BagProxy.h"
#include "module/bag/BagView.h"

BagMediator::BagMediator(Ref<OpenBody> body) : BaseMediator("BagMediator", std::move(body)) { title = "包裹"; }

Ref<BaseView> BagMediator::createView() { return make<BagView>(*this); }

std::vector<NotificationInterest> BagMediator::listNotificationInterests() {
  return {{BagProxy::CHANGED, handler<&BagMediator::onChange>(this)}};
}

void BagMediator::onChange() {
  if (view()) static_cast<BagView&>(*view()).fill();
}

Ref<BaseMediator> createBagMediator(Ref<OpenBody> body) { return make<BagMediator>(std::move(body)); }
