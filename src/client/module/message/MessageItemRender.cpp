/*
 * Builds one row of a conversation anew from its message, and stretches the row's background to
 * fit the text.
 */
#include "module/message/MessageItemRender.h"

#include "model/wire/MailMessageVO.h"
#include "utils/format.h"

void MessageItemRender::setData(const Value& item) {
  ListRow::setData(item);
  removeAll(true);
  auto message = item.record<MailMessageVO>();
  if (!message) return;
  auto row = add(pack_->createSprite(message->isMySend ? "spr_message_item2" : "spr_message_item"));
  row->child<TextField>("friendName")->text = message->isMySend ? "我" : friendName_;
  row->child<TextField>("msgTime")->text = StringUtil::dateFormat(message->sendTime);
  auto text = row->child<TextField>("msgContent");
  // Measured before the text grows: with a background 60 high and text ending at 50, the margin is
  // 10, so text ending at 90 gives 100.
  const double margin = row->at(0)->height() - text->boundsInParent().bottom();
  text->grow = TextField::Grow::down;
  text->text = message->messageBoby;
  row->at(0)->setHeight(text->boundsInParent().bottom() + margin);
}
