/*
 * Shows one channel of the client's log at a time. Log keeps the lines: choose reads a channel's
 * stored ones from it, and pushLog adds those that come while the channel is shown. Lines for
 * other channels are passed over here and appear when their tab is chosen. The controls are text
 * fields that the constructor lays out in a row, each with its own tap handler.
 */
#include "module/log/LogView.h"

#include "device/Device.h"
#include "display/Quad.h"
#include "layout/Triggered.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Screen.h"
#include "utils/Log.h"

namespace {
constexpr int white = 0xFFFFFF, red = 0xFF0000, cyan = 0x00FFFF, yellow = 0xFFFF00;
constexpr const char* channels[] = {"普通", "加载", "错误", "系统", "通信"};
constexpr double tabY = 50, gap = 20, followSeconds = 0.5;
}  // namespace

LogView::LogView(BaseMediator& mediator) : BaseView(&mediator) {
  auto backdrop = add(make<Quad>(screen().cStageWidth, screen().cStageHeight, 0));
  backdrop->alpha = 0.4;
  // Otherwise this quad of the stage's size would take the touches meant for the screens below.
  backdrop->touchable = false;
  text_ = make<TextArea>(800, 400);
  text_->name = "lines";
  text_->place(20, 100);
  text_->borderColor = yellow;
  text_->format = {.size = 18, .color = white};

  double x = gap;
  // Moves x past the control and hands the control on. The first stands at 20; were it 48 wide,
  // the next would stand at 20 + 48 + 20 = 88.
  auto next = [&x](const Ref<TextField>& control) { return x += control->width() + gap, control; };
  for (int channel = 0; channel < static_cast<int>(std::size(channels)); channel++)
    tabs_.push_back(next(addControl(channels[channel], x, white, [this, channel] {
      if (channel != channel_) choose(channel);
    })));
  lock_ = next(addControl("锁定", x, cyan, [this] {
    follows_ = !follows_;
    // The label names what the next tap will do.
    lock_->text = follows_ ? "锁定" : "解锁";
  }));
  next(addControl("复制", x, cyan, [this] { copy(); }));
  touches_ = next(addControl("禁用鼠标", x, cyan, [this] {
    text_->touchable = !text_->touchable;
    touches_->text = text_->touchable ? "禁用鼠标" : "使用鼠标";
  }));
  next(addControl("清理", x, red, [this] {
    // Clearing the text alone would let choose bring the lines back.
    the<Log>().clear(channel_);
    text_->clear();
  }));
  addControl("关闭", x, yellow, [this] { onClose(); });
  add(text_);
  choose(Log::normal);
  the<Log>().listen(scope(), [this](const std::string& line, int channel) { pushLog(line, channel); });
}

Ref<TextField> LogView::addControl(const std::string& label, double x, int color, std::function<void()> tapped) {
  auto control = add(make<TextField>(0, 50, label, TextFormat{.size = 24, .color = color, .bold = true}));
  control->name = label;
  control->grow = TextField::Grow::both;
  control->place(x, tabY);
  Triggered::on(*control);
  control->on(Event::triggered, control->scope(), [tapped = std::move(tapped)](Event& event) {
    event.stop();
    tapped();
  });
  return control;
}

void LogView::choose(int channel) {
  tabs_[channel_]->format.color = white;
  // Red comes after white, so that a tab chosen again ends up red.
  tabs_[channel]->format.color = red;
  channel_ = channel;
  text_->clear();
  for (const std::string& line : the<Log>().channel(channel)) text_->appendText(line);
  showEnd(0);
}

void LogView::pushLog(const std::string& line, int channel) {
  if (channel != channel_) return;
  text_->appendText(line);
  if (follows_) showEnd(followSeconds);
}

void LogView::showEnd(double seconds) { text_->scrollToPosition(0, text_->maxVerticalScrollPosition(), seconds); }

void LogView::copy() const {
  std::string plain;
  bool inTag = false;
  for (char letter : text_->text()) {
    if (letter == '<') inTag = true;
    // Stands between the two checks, so that both brackets of a tag are dropped along with what
    // they enclose.
    if (!inTag) plain += letter;
    if (letter == '>') inTag = false;
  }
  device::copyToClipboard(plain);
  ShowAlertMessage::onShowDialogue("已复制到剪切板", 3, {.style = Dialog::YES});
}
