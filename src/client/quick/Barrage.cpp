/*
 * Queues what a cup room says and lets a clock move it into the Lanes. add() only queues while
 * `isOpen`; the clock set by openBarrage() calls showNext(), which makes the Lanes when first
 * needed.
 */
#include "quick/Barrage.h"

#include "model/Cmd.h"
#include "runtime/Layers.h"
#include "socket/GameSocket.h"
#include "utils/WorldFrame.h"

namespace {
constexpr const char* clockName = "ShareView_barrageName";
constexpr double top = 200;
constexpr int colors[] = {0xFFFFFF, 0x00CCFF, 0xFFFF33, 0xFF33FF, 0xFF3333, 0xFF6633};
}  // namespace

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

// closeBarrage() empties everything but leaves `isOpen` false, so it is set again here.
void Barrage::resetAccount() {
  closeBarrage();
  isOpen = true;
}

void Barrage::add(const Value& line) {
  if (isOpen && line[0].is<std::string>()) waiting_.push_back(line[0].toText());
}

void Barrage::sendChatMsg(int phraseId, const std::string& typed) const {
  // A typed text goes out as [0, text], phrase 7 as [7, ""].
  bool isTyped = phraseId == -1;
  the<GameSocket>().sendData(Cmd::CUP_ROOM_TALK, Value::list({isTyped ? 0 : phraseId, isTyped ? typed : ""}));
}

void Barrage::showNext() {
  if (!shown_ && !waiting_.empty()) {
    shown_ = layers().layerUIOver->add(make<Lanes>());
    shown_->y = top;
  }
  for (; !waiting_.empty(); waiting_.pop_front()) {
    auto line = shown_->show(waiting_.front());
    // With no lane free the line stays at the front of the queue for the next tick.
    if (!line) return;
    line->format.color = colors[static_cast<size_t>(EventLoop::current().random() * std::size(colors))];
  }
}
