/*
 * Asks whether to spend an item on unlocking the player handed over when the dialog was opened.
 * Without a player, an item condition or a known item, the texts stay unfilled and only leaving is
 * possible.
 */
#include "module/unlock/UnlockView.h"

#include "layout/LayoutPack.h"
#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "model/UnlockCondition.h"
#include "quick/PhotoUtil.h"
#include "quick/squad.h"
#include "runtime/BaseMediator.h"

UnlockView::UnlockView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_nation_unlock_ui")) {
  Engine::current().stage->ignoreSecondTap();  // it asks something
  auto player = mediator.openBody()["data"].record<PlayerVO>();
  const int* itemId = player ? player->unlock.find(UnlockCondition::ITEM) : nullptr;
  auto item = itemId ? ItemInfoCache::getItemVOById(*itemId) : nullptr;
  // This also protects the handler below, which reads the player's id without a null test.
  ui()->child<Button>("btnOk")->setEnabled(bool(item));
  if (item) {
    ui()->child<TextField>("title")->text = player->name;
    ui()->child<TextField>("msgLabel")->text =
        "消耗" + item->name + "来解锁，您当前拥有 " + std::to_string(the<Bag>().count(item->id)) + "个";
    PhotoUtil::getPlayerHalfBodyPhoto(player, ui()->child<Container>("playerPhoto"));
  }
  // Each button closes the dialog; only the confirming one asks for the unlock first.
  on(Event::triggered, scope(), [this, player](Event& event) {
    if (event.target->name == "btnOk") Quick::unlockPlayer(player->id, UnlockCondition::ITEM);
    this->mediator()->back();
  });
}
