/*
 * Holds the three lists of offers and carries the shop's traffic with the server. The view calls
 * the get and buy methods; the answers come back to the handlers, which store or patch a list
 * first and then tell the view to show it. A null list means that no answer has come yet, which is
 * what the two guarded getters go by.
 */
#include "module/shop/ShopMediator.h"

#include "model/Cmd.h"
#include "module/shop/ShopView.h"

namespace {
// Drops null records, so users of a list need not check its elements. The result is never null,
// even if empty, so an empty answer also counts as told.
template <class T>
ShopMediator::Offers<T> keep(std::vector<Ref<T>> offers) {
  std::erase(offers, nullptr);
  return make<std::vector<Ref<T>>>(std::move(offers));
}

// The answer to a purchase is how the offer stands now.
template <class T>
void update(const ShopMediator::Offers<T>& offers, const Ref<T>& changed) {
  if (!offers || !changed) return;
  // Swaps the reference inside the shared vector and leaves the order as it is; an id that isn't
  // listed changes nothing.
  for (auto& offer : *offers)
    if (offer->itemXmlId == changed->itemXmlId) offer = changed;
}
}  // namespace

Ref<BaseView> ShopMediator::createView() { return make<ShopView>(*this); }
ShopView& ShopMediator::shop() const { return view<ShopView>(); }
// The argument is ignored: the way back always leads to the module the shop was opened from.
void ShopMediator::back(ModuleName) { BaseMediator::back(fromModule()); }

std::vector<SocketInterest> ShopMediator::listSocketInterests() {
  // The answer to a ware purchase has no handler of its own here; the view refreshes the owned
  // counts when it hears BAG_CHANGED.
  return {{Cmd::GET_WARE_SHOP_LIST, handler<&ShopMediator::onWares>(this)},
          {Cmd::SHOP_BUY_WARE, noted()},
          {Cmd::GET_GIFTBAG_SHOP_LIST, handler<&ShopMediator::onGiftBags>(this)},
          {Cmd::SHOP_BUY_GIFTBAG, handler<&ShopMediator::onGiftBagBought>(this)},
          {Cmd::GET_VIP_SHOP_LIST, handler<&ShopMediator::onVipCards>(this)},
          {Cmd::SHOP_BUY_VIPCARD, handler<&ShopMediator::onVipCardBought>(this)}};
}

void ShopMediator::getWareList() {
  if (!wares_) request(Cmd::GET_WARE_SHOP_LIST);
}
void ShopMediator::getGiftBagList() {
  if (!giftBags_) request(Cmd::GET_GIFTBAG_SHOP_LIST);
}
void ShopMediator::getVip() { request(Cmd::GET_VIP_SHOP_LIST); }

void ShopMediator::buyWare(int itemId, int count) { request(Cmd::SHOP_BUY_WARE, Value::list({itemId, count})); }
// Gift bags are bought one at a time, so the count is fixed at 1.
void ShopMediator::buyGiftBag(int itemId) { request(Cmd::SHOP_BUY_GIFTBAG, Value::list({itemId, 1})); }
void ShopMediator::buyVip(int itemId) { request(Cmd::SHOP_BUY_VIPCARD, itemId); }

void ShopMediator::onWares(std::vector<Ref<ShopDTO>> offers) {
  wares_ = keep(std::move(offers));
  shop().showWares();
}

void ShopMediator::onGiftBags(std::vector<Ref<ShopDTO>> offers) {
  giftBags_ = keep(std::move(offers));
  shop().showGiftBags();
}

void ShopMediator::onGiftBagBought(Ref<ShopDTO> offer) {
  update(giftBags_, offer);
  shop().updateGiftBags();
}

void ShopMediator::onVipCards(std::vector<Ref<VipShopDTO>> offers) {
  vipCards_ = keep(std::move(offers));
  shop().showVipCards();
}

void ShopMediator::onVipCardBought(Ref<VipShopDTO> offer) {
  update(vipCards_, offer);
  shop().showVipCards();
}
