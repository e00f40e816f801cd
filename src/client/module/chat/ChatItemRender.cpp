/*
 * Turns a `ChatVO` into the visible row of the chat list.
 */
#include "module/chat/ChatItemRender.h"

#include "model/wire/ChatVO.h"
#include "quick/PhotoUtil.h"

void ChatItemRender::setData(const Value& item) {
  ListRow::setData(item);
  // A row can be given another line later, and without this the sprites of the former would stay
  // underneath.
  removeAll(true);
  auto line = item.record<ChatVO>();
  auto content = add(pack_->createSprite("spr_item"));
  content->child<TextField>("roleNameTF")->text = line->roleName + ":";
  content->child<TextField>("msgInfoTF")->text = line->msg;
  auto head = content->child<Container>("head")->child<Image>("headImg");
  // Role 0 is the system, which has its picture in the pack.
  if (line->roleId == 0) {
    head->texture = pack_->createImage("img_system")->texture;
    head->scale(1);
  }
  PhotoUtil::SetCoachHeadImage(line->headImg, head);
}
