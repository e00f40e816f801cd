#include "module/buyEconomy/BuyEconomyMediator.h"

#include "module/buyEconomy/BuyEconomyProxy.h"
#include "module/buyEconomy/BuyEconomyView.h"
#include "runtime/Module.h"

namespace {
Ref<OpenBody> overAll(Ref<OpenBody> body) {
  body->layer = layers().layerTip;
  return body;
}
}  // namespace

BuyEconomyMediator::BuyEconomyMediator(Ref<OpenBody> body)
    : BaseMediator("BuyEconomyMediator", overAll(std::move(body))) {
  title = "normal";
  isPopUp = isAddMask = true;
  isCloseAllModuleWhenOpen = useShowTween = useHideTween = false;
}

Ref<BaseView> BuyEconomyMediator::createView() { return make<BuyEconomyView>(*this); }

std::vector<NotificationInterest> BuyEconomyMediator::listNotificationInterests() {
  return {{BuyEconomyProxy::OFFERS, onView<&BuyEconomyView::fill>()},
          {BuyEconomyProxy::BOUGHT, handler<&BuyEconomyMediator::onBought>(this)}};
}

void BuyEconomyMediator::onBought() { back(); }

// Usually the screen below is still to be seen; it comes back when it has made room.
void BuyEconomyMediator::back(const std::string&) {
  auto below = Module::GetView(fromModule());
  if (below && below->visible && below->alpha == 1) return closeMediator();
  BaseMediator::back(fromModule());
}

Ref<BaseMediator> createBuyEconomyMediator(Ref<OpenBody> body) { return make<BuyEconomyMediator>(std::move(body)); }
