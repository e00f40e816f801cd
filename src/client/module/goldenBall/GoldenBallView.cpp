/*
 * Shows the offers tab by tab, together with the number of golden balls the manager has. The
 * proxy's UPDATE refills everything and returns to the first tab, while an exchange or a change in
 * the bag only renews the count and the rows. Taps arrive at one listener; the button's name tells
 * what to do and its data which offer is meant.
 */
#include "module/goldenBall/GoldenBallView.h"

#include "model/PlayerStatic.h"
#include "model/notifications.h"
#include "module/goldenBall/GoldenBallRender.h"
#include "quick/closeBtn.h"
#include "quick/details.h"
#include "quick/prompts.h"

GoldenBallView::GoldenBallView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")) {
  auto place = ui()->child<Container>("offers");
  list_ = place->add(make<WidgetList>(place->width(), place->height()));
  list_->name = "list";
  list_->layout = {.direction = ListWidget::Layout::tiles, .gapAcross = 52, .paged = true};
  // The buttons carry their offers, so no selection is needed to know which row was tapped.
  list_->isSelectable = false;
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<GoldenBallRender>(*pack); });
  guide("Guide508", [this] {
    // The mediator enables it again in onRemove.
    Quick::enableCloseBtn(false);
    return ui()->child<Button>("closeBtn");
  });
  on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
  hear(GoldenBallProxy::UPDATE, &GoldenBallView::fill);
  hear(GoldenBallProxy::UPDATE_ONE, &GoldenBallView::onExchanged);
  hear(NativeEvent::BAG_CHANGED, &GoldenBallView::showCount);  // it may come after the exchange's answer
  fill();
}

GoldenBallProxy& GoldenBallView::proxy() const { return mediator()->proxy<GoldenBallProxy>(); }

// Runs once from the constructor, when the offers may still be on their way; the screen then stays
// hidden until UPDATE calls this again.
void GoldenBallView::fill() {
  ui()->visible = proxy().isReady;
  // Goes before showCount, which needs the data provider that selectTab gives the list.
  selectTab(GoldenBallProxy::hotPlayers);
  showCount();
}

void GoldenBallView::selectTab(int chosen) {
  // The enum's values 1 to 3 are also the endings of the buttons' names, btnTab1 to btnTab3.
  for (int tab = GoldenBallProxy::hotPlayers; tab <= GoldenBallProxy::items; tab++) {
    auto skin = ui()->child<Button>("btnTab" + std::to_string(tab))->skinSprite();
    skin->child<Node>("imgBg")->visible = tab == chosen;
    skin->child<Node>("imgBgDefault")->visible = tab != chosen;
  }
  constexpr size_t offersPerPage = 4;
  auto offers = proxy().offersOf(chosen);
  // Four offers fill a page, so the sign for more appears from the fifth on.
  ui()->child<Node>("sprMore")->visible = offers.size() > offersPerPage;
  list_->setDataProvider(collect(std::move(offers)));
  list_->scrollToPosition(0, 0, 0.2);
}

void GoldenBallView::showCount() {
  ui()->child<TextField>("tfGoldenBallCount")->text = std::to_string(goldenBalls());
  // Each row compares its price with the number of balls when it is set, so a new count has to
  // reach the rows too.
  list_->dataProvider()->updateAllItem();
}

void GoldenBallView::onExchanged(const GoldBallExchangeVO& offer) {
  showCount();
  Quick::openPrompt("兑换成功，获得<font color='#FFFF00'>" + offerName(offer) + "</font>!");
}

void GoldenBallView::onTap(const Node& target) {
  // For a tab the last character of the name gives the number: btnTab2 yields '2' - '0' = 2. A
  // target with neither a known name nor an offer is ignored.
  if (target.name == "closeBtn")
    mediator()->back();
  else if (target.name.starts_with("btnTab"))
    selectTab(target.name.back() - '0');
  else if (auto offer = target.data.record<GoldBallExchangeVO>())
    onOfferTap(target.name, *offer);
}

void GoldenBallView::onOfferTap(const std::string& name, const GoldBallExchangeVO& offer) {
  if (name == "sprBox") {
    Quick::showItemDetailUI(offer.itemId);
  } else if (name == "btnHead") {
    Module::OpenModule("PlayerDetailModule", {{"detailPlayer", PlayerStatic::getPlayerById(offer.itemId)}});
  } else if (name == "btnExchange") {
    if (offersItem(offer)) return proxy().exchange(offer.id);
    // Only players are confirmed first; items are exchanged at once. The id is copied, since the
    // offer is a mere reference and the answer comes later.
    Quick::AlertYESNO("您将花费" + std::to_string(offer.goldBallCount) + "个金球兑换" + offerName(offer),
                      {scope(), [this, id = offer.id] { proxy().exchange(id); }});
  }
}
