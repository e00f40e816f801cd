/*
 * Titles the bag's screen 包裹, creates its BagView, and passes the proxy's CHANGED on to
 * BagView::update, which refills the pages and keeps the choice.
 */
#include "module/bag/BagMediator.h"

#include "module/bag/BagProxy.h"
#include "module/bag/BagView.h"

BagMediator::BagMediator(Ref<OpenBody> body) : BaseMediator("BagMediator", std::move(body)) { title = "包裹"; }

Ref<BaseView> BagMediator::createView() { return make<BagView>(*this); }

std::vector<NotificationInterest> BagMediator::listNotificationInterests() {
  return {{BagProxy::CHANGED, onView<&BagView::update>()}};
}

Ref<BaseMediator> createBagMediator(Ref<OpenBody> body) { return make<BagMediator>(std::move(body)); }
