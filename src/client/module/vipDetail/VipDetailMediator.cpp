/*
 * Sets the title, creates the VIP view and routes the proxy's INIT_DATA to initVipInfo(), so that
 * the screen is filled again whenever a new answer comes.
 */
#include "module/vipDetail/VipDetailMediator.h"

#include "module/vipDetail/VipDetailProxy.h"
#include "module/vipDetail/VipDetailView.h"

VipDetailMediator::VipDetailMediator(Ref<OpenBody> body) : BaseMediator("VipDetailMediator", std::move(body)) {
  title = "VIP特权";
}

Ref<BaseView> VipDetailMediator::createView() { return make<VipDetailView>(*this); }

std::vector<NotificationInterest> VipDetailMediator::listNotificationInterests() {
  return {{VipDetailProxy::INIT_DATA, onView<&VipDetailView::initVipInfo>()}};
}

Ref<BaseMediator> createVipDetailMediator(Ref<OpenBody> body) { return make<VipDetailMediator>(std::move(body)); }
