#include "runtime/Feature.h"

#include "layout/LayoutPack.h"
#include "model/Cmd.h"

// Gifts that wait to be claimed. The mail has taken over their commands, so the answer to the list goes there, and this
// screen stays empty.
namespace {
struct GiftBagProxy : BaseProxy {
  static constexpr int GET_MY_GIFTBAG_LIST = Cmd::GET_MAIL_LIST, GET_PLAYER = 2604;
  GiftBagProxy() : BaseProxy("GiftBagProxy") {}

  void connection(const OpenBody&) override { sendData(GET_MY_GIFTBAG_LIST); }
  std::vector<SocketInterest> listSocketInterests() override { return {{GET_PLAYER, noted()}}; }
};

struct GiftBagView : BaseView {
  explicit GiftBagView(BaseMediator& mediator)
      : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_giftbag_ui")) {
    ui()->child<Button>("getAllGiftBag")->setEnabled(false);
    ui()->child<Button>("back")->on(Event::triggered, scope(), [&mediator](Event&) { mediator.back(); });
    guide("Guide12", [] { return nullptr; });  // no gift to point at
  }
};
}  // namespace

const Feature giftBagFeature =
    screen<GiftBagView, GiftBagProxy>({.stem = "GiftBag", .title = "礼包领取", .life = Feature::eachLogin});
