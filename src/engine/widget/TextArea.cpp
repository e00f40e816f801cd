/*
 * Stacks each appended text as a field of its own in `content`, and leaves the scrolling to
 * ScrollContainer. textHeight_ is both the place of the next line and the height that contentSize
 * reports, so whatever adds or removes lines must keep it in step.
 */
#include "widget/TextArea.h"

namespace {
constexpr size_t keptLines = 1000;
constexpr double inset = 8, barWidth = 6;
}  // namespace

TextArea::TextArea(double width, double height) : ScrollContainer(width, height), bar_(add(make<Quad>(barWidth, 0))) {
  for (auto& side : border_) side = add(make<Quad>(1, 1));
  horizontalScrollPolicy = ScrollPolicy::off;
}

void TextArea::appendText(const std::string& markup) {
  // At the limit the first line goes and the rest move up by its height. shift takes the position
  // along, so the same text stays in view: after a line of 20, position 100 becomes 80.
  if (content->count() >= keptLines) {
    double gone = content->at(0)->height();
    content->remove(*content->at(0), true);
    for (const Ref<Node>& line : content->children()) line->y -= gone;
    textHeight_ -= gone;
    shift({0, -gone});
  }
  auto line = content->add(make<TextField>(width_ - 2 * inset - barWidth, 0, markup, format));
  line->markup = true;
  line->align = Align::start;
  line->grow = TextField::Grow::down;
  line->place(inset, textHeight_);
  // Read after markup and grow are set, as the height depends on them.
  textHeight_ += line->height();
}

void TextArea::clear() {
  content->removeAll(true);
  textHeight_ = 0;
}

std::string TextArea::text() const {
  std::string all;
  for (const Ref<Node>& line : content->children()) all += static_cast<const TextField&>(*line).text + '\n';
  return all;
}

void TextArea::arrange() {
  ScrollContainer::arrange();
  double from = verticalScrollPosition();
  for (const Ref<Node>& line : content->children())
    line->visible = line->y < from + height_ && line->y + line->height() > from;

  // A window of 100 on a text of 400 gives a bar of 25, which starts at 75 when the position is
  // 300.
  double share = height_ / std::max(height_, textHeight_);
  bar_->setHeight(height_ * share);
  bar_->place(width_ - barWidth, from * share);
  bar_->alpha = 0.5;
  for (auto& side : {border_[0], border_[1]}) side->setWidth(width_);
  for (auto& side : {border_[2], border_[3]}) side->setHeight(height_);
  border_[1]->y = height_ - 1;
  border_[3]->x = width_ - 1;
  for (auto& side : border_) side->setColor(borderColor);
  bar_->setColor(borderColor);
}
