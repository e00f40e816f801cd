/*
 * Rebuilds an entry's button from scratch whenever its row gets data, then sets its news mark.
 */
#include "module/mainScreen/MainIconItemRender.h"

void MainIconItemRender::setData(const Value& entry) {
  ListRow::setData(entry);
  removeAll(true);
  setWidth(size);
  auto button = add(pack_->createButton(entry[0].toText()));
  if (auto dot = button->skinSprite()->findChild("newMsg")) dot->visible = entry[1].toBool();
}
