/*
 * Shows what a purchase of one currency brings and costs, and passes the order to the proxy. The
 * currency comes as `type` in the opening body and stays fixed for the life of the dialog.
 * Whatever is shown is read from the proxy's offer, again at each OFFERS, while BOUGHT leads back.
 * The state of the switch is kept in a record under the currency's number.
 */
#include "module/buyEconomy/BuyEconomyView.h"

#include "layout/LayoutPack.h"
#include "model/table/ItemVO.h"
#include "quick/icons.h"
#include "runtime/BaseMediator.h"
#include "utils/daily.h"
#include "utils/texts.h"

namespace {
constexpr int purchase = 51088;  // a text
}

BuyEconomyView::BuyEconomyView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      currency_(mediator.openBody()["type"].toInt()),
      silenced_(*ui()->child<Container>("sprSwitchArea")->child<Container>("sprSlider"),
                Quick::isRecordDate(std::to_string(currency_))) {
  ui()->child<TextField>("title")->text = Quick::getLanguage(currency_) + Quick::getLanguage(purchase);
  ui()->child<Node>("sprSwitchArea")->visible = currency_ != ItemVO::POINTS;  // nothing buys them without a question
  Quick::SetItemIcon(ui()->child<Container>("sprBuyContent")->child<Image>("imgAfterItem"), currency_);
  on(Event::triggered, scope(), [this](Event& event) {
    if (event.target->name == "buyBtn") proxy().buy(currency_);
    if (event.target->name == "closeBtn") this->mediator()->back();
  });
  // The offer may have come before the dialog opened, so the first fill doesn't wait for OFFERS.
  fill();
  hear(BuyEconomyProxy::OFFERS, &BuyEconomyView::fill);
  hear(BuyEconomyProxy::BOUGHT, [&mediator] { mediator.back(); });
}

BuyEconomyProxy& BuyEconomyView::proxy() const { return mediator()->proxy<BuyEconomyProxy>(); }

void BuyEconomyView::fill() {
  const BuyEconomyProxy::Offer& offer = proxy().offer(currency_);
  // Before the server has told, both are 0, and 0 < 0 keeps the button off. At 2 of 3 it is on, at
  // 3 of 3 the tip takes the place of the content.
  bool canBuy = offer.bought < offer.most;
  auto content = ui()->child<Container>("sprBuyContent");
  content->visible = canBuy;
  content->child<TextField>("price")->text = std::to_string(offer.price);
  content->child<TextField>("goodsNum")->text = std::to_string(offer.amount);
  ui()->child<Node>("sprBuyMaxTimesTip")->visible = !canBuy;
  ui()->child<Button>("buyBtn")->setEnabled(canBuy);
  ui()->child<TextField>("tfBuyTimes")->text = std::to_string(offer.bought) + "/" + std::to_string(offer.most);
}

void BuyEconomyView::release() {
  // The switch is read before the base class releases the view it belongs to.
  Quick::recordDate(std::to_string(currency_), silenced_.state());
  BaseView::release();
}
