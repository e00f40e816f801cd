/*
 * Shows one notice as a row whose text is created when it opens and disposed when it closes.
 * `text_` doubles as the state: null means closed.
 */
#include "module/systemNotice/SystemNoticeRender.h"

#include "model/wire/LoginNoticeVO.h"

SystemNoticeRender::SystemNoticeRender(Ref<LayoutPack> pack)
    : pack_(std::move(pack)), title_(add(pack_->createSprite("spr_gonggao_xinxilan"))) {}

void SystemNoticeRender::setData(const Value& item) {
  ListRow::setData(item);
  auto notice = item.record<LoginNoticeVO>();
  if (!notice) return;
  const char* icon = notice->type == 0 ? "img_systemNotice_icon0" : "img_systemNotice_icon1";
  title_->child<Image>("imgIcon")->texture = pack_->createImage(icon)->texture;
  auto title = title_->child<TextField>("texTitle");
  title->markup = true;
  title->grow = TextField::Grow::down;
  title->text = notice->title;
  auto ground = title_->at(0);
  // The background grows with the title but doesn't shrink: a title 60 high at y 10 needs 80.
  ground->setHeight(std::max(ground->height(), title->height() + 2 * title->y));
  // Comes last, since toggle() places the text by the height of the title.
  if (index == 0) toggle();
}

void SystemNoticeRender::toggle() {
  constexpr double margin = 50;  // of the text in its background, above and below together
  // Tests the state before the change: an open row is about to close.
  title_->child<Node>("imgArrow")->scaleY = text_ ? 1 : -1;
  if (text_) {
    text_->dispose();
    text_ = nullptr;
    return;
  }
  text_ = add(pack_->createSprite("spr_gonggao_neirong"));
  text_->y = title_->height();
  auto message = text_->child<TextField>("texMessage");
  message->grow = TextField::Grow::down;
  message->text = data.record<LoginNoticeVO>()->content;
  text_->at(0)->setHeight(message->height() + margin);
}
