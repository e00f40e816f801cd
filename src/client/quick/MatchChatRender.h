/*
 * Shows the text of one RoleMatchTalkVO as a row of a list.
 */
#pragma once
#include "layout/LayoutPack.h"
#include "model/wire/RoleMatchTalkVO.h"
#include "widget/ListRow.h"

// A row of the manager's phrases, from the pack's "spr_match_chat_render".
class MatchChatRender : public ListRow {
 public:
  explicit MatchChatRender(const LayoutPack& pack) : row_(add(pack.createSprite("spr_match_chat_render"))) {
    Triggered::on(*this);
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    // An item without such a record empties the text, so that of the item before doesn't stay.
    auto phrase = item.record<RoleMatchTalkVO>();
    row_->child<TextField>("chatTf")->text = phrase ? phrase->talkStr : "";
  }

 private:
  const Ref<Container> row_;
};
