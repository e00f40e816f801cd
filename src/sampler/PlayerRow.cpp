/*
 * Draws one player as a list row that is either folded or open. setData fills the fields from the
 * record and folds the row, a tap flips it, and both go through unfold, which sets the height.
 * After a tap the owning list is laid out again, so that the rows below move.
 */
#include "sampler/PlayerRow.h"

#include "sampler/art.h"
#include "widget/ListWidget.h"

namespace {
constexpr double rowWidth = 320, rowHeight = 56;

Ref<TextField> text(double x, double width, double size, int color, Align align = Align::start) {
  auto field = make<TextField>(width, rowHeight, "", TextFormat{.size = size, .color = color});
  field->align = align;
  field->x = x;
  return field;
}
}  // namespace

PlayerRow::PlayerRow()
    : back_(add(art::box(rowWidth, rowHeight, art::night, art::night))),
      frame_(add(art::box(rowWidth, rowHeight, art::edge, art::gold))),
      face_(add(make<Image>())),
      arrow_(add(make<Image>(art::arrow(16, art::pale)))),
      name_(add(text(64, 80, 22, art::white))),
      place_(add(text(144, 60, 18, art::pale))),
      strength_(add(text(210, 70, 22, art::gold, Align::end))),
      more_(add(text(16, 288, 18, art::pale))) {
  face_->place(12, 8);
  arrow_->pivotX = arrow_->pivotY = 8;
  arrow_->place(299, 28);
  more_->grow = TextField::Grow::down;
  more_->y = 58;
  on(Event::triggered, scope(), [this](Event&) {
    unfold(!open_);
    owner()->layOut();
  });
}

void PlayerRow::setData(const Value& item) {
  ListRow::setData(item);
  auto player = item.record<Player>();
  name = name_->text = player->name;
  place_->text = player->place;
  more_->text = player->more;
  strength_->text = std::to_string(player->strength);
  face_->texture = art::portrait(40, player->shirt);
  unfold(false);
}

void PlayerRow::setSelected(bool selected) {
  ListRow::setSelected(selected);
  frame_->visible = selected;
}

// more_ starts at y 58 and grows with its text, so an open row needs 58 + its height + 12 of
// margin. Hence setData sets the text before it calls this. The frame is resized even while
// hidden, to fit once the row is selected.
void PlayerRow::unfold(bool open) {
  open_ = more_->visible = open;
  arrow_->rotation = open ? M_PI : 0;
  setWidth(rowWidth);
  setHeight(open ? 70 + more_->height() : rowHeight);
  for (auto& box : {back_, frame_}) box->setHeight(height_);
}
