#include "quick/Barrage.h"

#include "base/Text.h"
#include "display/TextField.h"
#include "display/Tweens.h"
#include "model/Cmd.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"
#include "socket/GameSocket.h"
#include "utils/WorldFrame.h"

namespace {
constexpr const char* clockName = "ShareView_barrageName";
constexpr double top = 200, laneHeight = 30, letterWidth = 25, gap = 50;
constexpr int colors[] = {0xFFFFFF, 0x00CCFF, 0xFFFF33, 0xFF33FF, 0xFF3333, 0xFF6633};
}  // namespace

struct Barrage::Line : TextField {
  using TextField::TextField;
  double speed() const { return width() / 10 + 60; }  // pixels a second
};

void Barrage::openBarrage() {
  isOpen = true;
  the<WorldFrame>().addClock(clockName, scope_, [this](double) { showNext(); });
}

void Barrage::closeBarrage() {
  isOpen = false;
  the<WorldFrame>().removeClock(clockName);
  waiting_.clear();
  if (auto old = std::exchange(shown_, nullptr)) old->dispose();
}

void Barrage::resetAccount() {
  closeBarrage();
  isOpen = true;
}

void Barrage::add(const Value& line) {
  if (isOpen && line[0].is<std::string>()) waiting_.push_back(line[0].toText());
}

void Barrage::sendChatMsg(int phraseId, const std::string& typed) const {
  bool isTyped = phraseId == -1;
  the<GameSocket>().sendData(Cmd::CUP_ROOM_TALK, Value::list({isTyped ? 0 : phraseId, isTyped ? typed : ""}));
}

// A line for each lane whose last one has come in far enough.
void Barrage::showNext() {
  for (size_t i = 0; i < lanes_.size() && !waiting_.empty(); i++) {
    auto last = lanes_[i].lock();
    if (last && !last->disposed() && last->x + last->width() > screen().mCurrentWidth - gap) continue;
    show(waiting_.front(), lanes_[i], i * laneHeight);
    waiting_.pop_front();
  }
}

// A fast one waits until it no longer catches up with the one before it on this side of the left edge.
void Barrage::show(const std::string& text, std::weak_ptr<Line>& lane, double y) {
  if (!shown_) {
    shown_ = layers().layerUIOver->add(make<Container>());
    shown_->y = top;
    shown_->touchable = false;
  }
  const double start = std::floor(screen().mCurrentWidth), width = letterWidth * text::length(text);
  auto line = shown_->add(make<Line>(width, laneHeight, text, TextFormat{.font = "FZDaHei-B02S", .size = 22}));
  line->format.color = colors[static_cast<size_t>(EventLoop::current().random() * std::size(colors))];
  line->place(start, y);
  auto last = lane.lock();
  double lastLeaves = last && !last->disposed() ? (last->x + last->width()) / last->speed() : 0;
  lane = line;
  tween(line->scope(), *line, (start + width) / line->speed())
      .to(&Node::x, -width)
      .ease(ease::linear)
      .delay(std::max(0.0, lastLeaves - start / line->speed()))
      .onEnd([line = line.get()] { line->dispose(); });
}
