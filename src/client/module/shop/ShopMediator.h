#pragma once
#include "model/wire/ShopDTO.h"
#include "model/wire/VipShopDTO.h"
#include "runtime/BaseMediator.h"

class ShopView;

// The mall. What it offers is asked for anew at each opening, and forgotten when it closes.
class ShopMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;

  template <class T>
  using Offers = Ref<std::vector<Ref<T>>>;  // null before the server has told
  const Offers<ShopDTO>& wares() const { return wares_; }
  const Offers<ShopDTO>& giftBags() const { return giftBags_; }
  const Offers<VipShopDTO>& vipCards() const { return vipCards_; }

  // Those of the first two are asked for once. A card also runs out, so they are asked for each time.
  void getWareList();
  void getGiftBagList();
  void getVip();

  void buyWare(int itemId, int count);
  void buyGiftBag(int itemId);
  void buyVip(int itemId);

  Ref<BaseView> createView() override;
  void back(ModuleName toModule = {}) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onWares(std::vector<Ref<ShopDTO>> offers);
  void onGiftBags(std::vector<Ref<ShopDTO>> offers);
  void onGiftBagBought(Ref<ShopDTO> offer);
  void onVipCards(std::vector<Ref<VipShopDTO>> offers);
  void onVipCardBought(Ref<VipShopDTO> offer);
  ShopView& shop() const;

  Offers<ShopDTO> wares_, giftBags_;
  Offers<VipShopDTO> vipCards_;
};
