/*
 * Fills the three cards from the shop's list and shows the details of the chosen one. A tap on a
 * card goes through choose(), which moves the selector and sets the texts and the buy button; a
 * tap on that button asks first and then hands the card's id to the shop. The index in `chosen_`
 * is shared by these steps and outlasts a new show().
 */
#include "module/shop/VipCardPage.h"

#include "base/Number.h"
#include "model/ItemInfoCache.h"
#include "module/shop/ShopMediator.h"
#include "quick/icons.h"
#include "quick/prompts.h"
#include "utils/format.h"

namespace {
constexpr const char* buttons[] = {"btn1", "btn2", "btn3"};
}

VipCardPage::VipCardPage(ShopMediator& mediator, Ref<Container> body) : shop_(mediator), body_(std::move(body)) {
  body_->child<TextField>("description")->verticalAlign = Align::start;
  body_->on(Event::triggered, body_->scope(), [this](Event& event) {
    for (int i = 0; i < 3; i++)
      if (event.target->name == buttons[i]) choose(i);
    if (event.target->name == "btnBuy") buy();
  });
  // The list may still be null here; choose() then shows empty texts and disables buying.
  choose(0);
}

void VipCardPage::show() {
  // Stands in for a list that is null, so the loop below simply does nothing.
  const std::vector<Ref<VipShopDTO>> none;
  const auto& cards = shop_.vipCards() ? *shop_.vipCards() : none;
  for (size_t i = 0; i < std::size(buttons) && i < cards.size(); i++) {
    auto face = body_->child<Button>(buttons[i])->skinSprite();
    auto item = ItemInfoCache::getItemVOById(cards[i]->itemXmlId);
    face->child<TextField>("nameTf")->text = item ? item->name : "";
    face->child<TextField>("priceTf")->text =
        "价格:" + std::to_string(cards[i]->getActualPrice()) + cards[i]->coinTypeStr();
    Quick::SetItemIcon(face->child<Image>("imgIcon"), cards[i]->itemXmlId);
  }
  // Repeats the current choice, because its details may have come with the list after the
  // constructor chose.
  choose(chosen_);
}

void VipCardPage::choose(int card) {
  chosen_ = card;
  // The distance between two cards is taken from the layout: with buttons at y 10 and 130 the step
  // is 120, and card 2 puts the selector at 240.
  double step = body_->child<Node>(buttons[1])->y - body_->child<Node>(buttons[0])->y;
  body_->child<Node>("selector")->y = card * step;
  const auto& cards = shop_.vipCards();
  auto offer = cards && card < static_cast<int>(cards->size()) ? cards->at(card) : nullptr;
  auto item = offer ? ItemInfoCache::getItemVOById(offer->itemXmlId) : nullptr;
  bool runs = offer && offer->leftTime > 0;
  body_->child<TextField>("title")->text = item ? item->name : "";
  body_->child<TextField>("description")->text = item ? item->description : "";
  body_->child<TextField>("remainTime")->text =
      runs && item ? "剩余时间:" + TimeUtil::convertStringToDate2(number::wrapToInt(offer->leftTime / 1000)) : "";
  auto buyButton = body_->child<Button>("btnBuy");
  // A card that still runs hides the button; one without a known item leaves it disabled.
  buyButton->visible = !runs;
  buyButton->setEnabled(item != nullptr);
}

void VipCardPage::buy() {
  // Needs a list that reaches `chosen_`. The id is fixed before the question, so a later choice
  // doesn't change what is bought.
  int id = shop_.vipCards()->at(chosen_)->itemXmlId;
  Quick::AlertYESNO("确定购买吗", {body_->scope(), [this, id] { shop_.buyVip(id); }});
}
