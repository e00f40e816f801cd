/*
 * Shows one trainer's head as a tile in a list, with a frame around it while it is selected. The
 * trainer's id serves both as the button's name and as the key of the photo.
 */
#include "module/roleCreation/HeadTile.h"

#include "model/table/TrainerInfo.h"
#include "quick/PhotoUtil.h"

HeadTile::HeadTile(const LayoutPack& pack)
    : button_(add(pack.createButton("btn_playerHead"))), frame_(add(pack.createS9Image("s9_faguang_kuangkuang"))) {
  frame_->setWidth(111);
  frame_->setHeight(112);
  frame_->place(-11, -15);
  // It lies over the button and must not take its taps.
  frame_->visible = frame_->touchable = false;
  setWidth(93);
  setHeight(92);
}

void HeadTile::setData(const Value& trainer) {
  ListRow::setData(trainer);
  auto row = trainer.record<TrainerInfo>();
  if (!row) return;
  button_->name = std::to_string(row->id);
  PhotoUtil::SetCoachHeadImage(button_->name, button_->skinSprite()->child<Image>("head"));
}

void HeadTile::setSelected(bool selected) {
  ListRow::setSelected(selected);
  frame_->visible = selected;
}
