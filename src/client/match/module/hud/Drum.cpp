/*
 * Runs a spectator's gauge from 0 to 100. A tap adds 10 and a timer takes 10 away each second; the
 * tap that would fill the gauge calls cheer_, empties it and disables the button for five seconds.
 */
#include "match/module/hud/Drum.h"

#include "display/Tweens.h"
#include "runtime/Layers.h"

namespace match {
namespace {
constexpr int gaugeStep = 10, fullGauge = 100;
}

Drum::Drum(Container& board, const LayoutPack& pack, const MoraleBar& gauge, std::function<void()> cheer)
    : daguBtn(board.add(pack.createButton("btn_match_zhuwei"))),
      pack_(pack),
      gauge_(gauge),
      cheer_(std::move(cheer)),
      clip_(daguBtn->skinSprite()->child<Clip>("daguBtnMc")) {
  daguBtn->name = "daguBtn";
  daguBtn->canScale = false;
  daguBtn->place(568, -116);
  daguBtn->on(Event::triggered, daguBtn->scope(), [this](Event&) { beat(); });
  clip_->loop = false;
  clip_->stopAtFrame(0);
  // Taps during the clip only note their time. One that came less than 20 before the clip's end,
  // by now(), plays it once more; an earlier one does not.
  clip_->completeFunction = [this] {
    if (now() - lastTap_ < 20) clip_->playFromFrame(0);
  };
  timers().every(1000, daguBtn->scope(), [this] { setViewerMorale(value_ - gaugeStep); });
  setViewerMorale(0);
}

void Drum::beat() {
  constexpr double restMs = 5000;
  if (clip_->isPlaying())
    lastTap_ = now();
  else
    clip_->playFromFrame(0);
  showGain();
  // At 80 a tap gives 90; at 90 it would give 100, which is full, so it cheers instead.
  if (value_ + gaugeStep < fullGauge) return setViewerMorale(value_ + gaugeStep);
  cheer_();
  setViewerMorale(0);
  daguBtn->setEnabled(false);
  timers().after(restMs, daguBtn->scope(), [this] { daguBtn->setEnabled(true); });
}

void Drum::showGain() const {
  Container& layer = *layers().layerEffect;
  // The tip lies on the effect layer, not on the board, so the button's origin is converted by way
  // of the stage.
  Point at = layer.fromStage(daguBtn->toStage({}));
  auto tip = layer.add(pack_.createSprite("spr_match_zhuwei_tip"));
  tip->child<TextField>("tipTf")->text = "助威 +" + std::to_string(gaugeStep);
  tip->touchable = false;
  tip->place(at.x - 87, at.y - 27.8);
  tween(tip->scope(), *tip, 0.5).to(&Node::y, tip->y - 80).onEnd([tip = tip.get()] { tip->dispose(); });
}

void Drum::setViewerMorale(int value) {
  // The timer goes on at an empty gauge, where 0 - 10 must stay 0.
  value_ = std::max(0, value);
  gauge_.mark(value_, fullGauge);
}

}  // namespace match
