#include "module/shareScene/Marquee.h"

#include "model/Notices.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"

namespace {
constexpr double windowWidth = 460, pace = 2;  // a frame

// In the middle; a long text further left, where its end is seen and the next one can follow.
double restingPlace(double width) {
  constexpr double gap = 40;
  return std::min((windowWidth - width) / 2, windowWidth - width - gap);
}

// "0xF5B83D", or decimal digits.
int colorOf(const std::string& text, int otherwise) {
  char* end = nullptr;
  int color = static_cast<int>(std::strtoul(text.c_str(), &end, text.starts_with("0x") ? 16 : 10));
  return text.empty() || *end ? otherwise : color;
}
}  // namespace

Marquee::Marquee(Ref<Container> strip)
    : strip_(std::move(strip)),
      window_(strip_->child<Container>("sprNoticeClip")),
      pattern_(window_->child<LayoutTextField>("tfNotice")) {
  pattern_->visible = false;
  the<WorldFrame>().addEnterFrame("EnterFrameNotice", scope_, [this] { step(); });
}

void Marquee::step() {
  if (!strip_->visible) return;
  bool arrived = texts_.empty() || texts_.back()->x <= restingPlace(texts_.back()->width());
  if (arrived && !showNext()) return;
  for (const auto& text : texts_) text->x -= pace;
  while (texts_.front()->x + texts_.front()->width() <= 0) {
    texts_.front()->dispose();
    texts_.pop_front();
  }
}

// A notice that repeats goes to the end of the list; one whose time hasn't come is passed over.
bool Marquee::showNext() {
  auto& list = the<Notices>().list;
  double time = the<Defined>().serverTime;
  for (size_t left = list ? list->size() : 0; left > 0; left--) {
    Ref<NoticeVO> notice = list->front();
    list->erase(list->begin());
    if (notice->id > 0 && notice->endTime > time) list->push_back(notice);
    if (notice->startTime > time) continue;
    add(*notice);
    return true;
  }
  return false;
}

void Marquee::add(const NoticeVO& notice) {
  TextFormat format = pattern_->format;
  format.color = colorOf(notice.color, format.color);
  auto text = make<TextField>(0, pattern_->height(), notice.content, format);
  text->markup = true;
  text->grow = TextField::Grow::both;
  text->place(windowWidth, pattern_->y);
  texts_.push_back(window_->add(text));
}
