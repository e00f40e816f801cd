#include "PlayerRow.h"

#include "Image.h"
#include "ListWidget.h"
#include "art.h"

PlayerRow::PlayerRow()
    : back_(art::box(312, 56, art::night, art::night)),
      frame_(art::box(312, 56, art::edge, art::gold)),
      name_(make<TextField>(220, 30, "", TextFormat{.size = 22, .color = art::white})),
      more_(make<TextField>(280, 0, "", TextFormat{.size = 18, .color = art::pale})) {
  for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{back_, frame_, name_, more_}) add(part);
  static auto face = art::portrait(40, art::red);
  add(make<Image>(face))->place(12, 8);
  name_->align = more_->align = Align::start;
  name_->place(64, 13);
  more_->grow = TextField::Grow::down;
  more_->place(16, 58);
  on(Event::triggered, scope(), [this](Event&) {
    unfold(!open_);
    owner()->layOut();
  });
}

void PlayerRow::setData(const Value& item) {
  ListRow::setData(item);
  name_->text = item["name"].toText();
  more_->text = item["more"].toText();
  unfold(false);
}

void PlayerRow::setSelected(bool selected) {
  ListRow::setSelected(selected);
  frame_->visible = selected;
}

void PlayerRow::unfold(bool open) {
  open_ = more_->visible = open;
  setWidth(312);
  setHeight(open ? 70 + more_->height() : 56);
  for (auto& box : {back_, frame_}) box->setHeight(height_);
}
