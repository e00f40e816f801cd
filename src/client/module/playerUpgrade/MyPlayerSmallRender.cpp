/*
 * Draws a player's small photo as a list row, with a mark that setData() shows if the proxy's map
 * holds him as training.
 */
#include "module/playerUpgrade/MyPlayerSmallRender.h"

#include "quick/PhotoUtil.h"

MyPlayerSmallRender::MyPlayerSmallRender(const Ref<LayoutPack>& pack, const PlayerUpgradeProxy& proxy)
    : proxy_(proxy), button_(add(make<Button>())), trains_(add(pack->createImage("img_quan_texun"))) {
  setWidth(100);  // without the frame around who is chosen
  setHeight(100);
  button_->y = 8;
  trains_->place(70, 14);
  trains_->touchable = false;
}

void MyPlayerSmallRender::setData(const Value& item) {
  ListRow::setData(item);
  auto player = item.record<PlayerVO>();
  if (!player) return;
  button_->setSkin(PhotoUtil::GetPlayerSmallPhoto(player));
  // Read at this moment, so a change in the map needs the list to update its items.
  trains_->visible = proxy_.trainingPlayerMap.contains(player->id);
}

void MyPlayerSmallRender::setSelected(bool selected) {
  ListRow::setSelected(selected);
  // A row without a skin has no frame to switch.
  if (auto photo = button_->skinSprite()) photo->child<Node>("imgFrame")->visible = selected;
}
