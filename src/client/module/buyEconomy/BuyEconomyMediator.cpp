/*
 * Ties the dialog to its proxy's notifications: OFFERS fills the open view again, and BOUGHT
 * closes it through back(). So a purchase ends the dialog only when the server has answered, not
 * on the tap.
 */
#include "module/buyEconomy/BuyEconomyMediator.h"

#include "module/buyEconomy/BuyEconomyProxy.h"
#include "module/buyEconomy/BuyEconomyView.h"

BuyEconomyMediator::BuyEconomyMediator(Ref<OpenBody> body) : PopUpMediator("BuyEconomyMediator", std::move(body)) {}

Ref<BaseView> BuyEconomyMediator::createView() { return make<BuyEconomyView>(*this); }

std::vector<NotificationInterest> BuyEconomyMediator::listNotificationInterests() {
  return {{BuyEconomyProxy::OFFERS, onView<&BuyEconomyView::fill>()},
          {BuyEconomyProxy::BOUGHT, handler<&BuyEconomyMediator::onBought>(this)}};
}

void BuyEconomyMediator::onBought() { back(); }

Ref<BaseMediator> createBuyEconomyMediator(Ref<OpenBody> body) { return make<BuyEconomyMediator>(std::move(body)); }
