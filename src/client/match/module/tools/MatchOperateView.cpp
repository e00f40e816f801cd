/*
 * Puts controls and frame numbers over a match that plays. The level in `isTest` decides how much
 * is visible: above 0 the export button, from 2 also the slider, pause and restart. Control runs
 * both ways: each played frame moves the slider and the texts, while dragging the slider stops
 * playback and letting go resumes it from the chosen frame.
 */
#include "match/module/tools/MatchOperateView.h"

#include "base/Number.h"
#include "layout/LayoutPack.h"
#include "match/models/exports.h"
#include "match/module/tools/common.h"
#include "model/Dynamic.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace match::tools {
namespace {
// Two frames here make one of the server's, so odd ones give halves: frame 5 is the server's 2.5.
std::string serverFrame(int frame) { return number::toText(frame / 2.0); }
std::string bothFrames(int frame) { return std::to_string(frame) + " / " + serverFrame(frame); }
}  // namespace

// `session_` is only a reference, so the screen closes itself when the session's scope ends.
MatchOperateView::MatchOperateView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_operate_ui")),
      session_(session),
      slider_(ui()->child<Slider>("frameSlider")),
      atEndOfSession_(session.scope, [&mediator] { mediator.closeMediator(); }) {
  constexpr int finalWhistleText = 3013;
  int level = the<Dynamic>().isTest;
  for (const char* control : {"frameSlider", "pauseBtn", "restartBtn"})
    ui()->child<Node>(control)->visible = level >= 2;
  ui()->child<Node>("exportBtn")->visible = level > 0;
  wireFrameRate(*ui());
  wirePlayback();
  onTap(*ui(), "exportBtn", [this] { createXmlFile("client", clientForm(session_.data())); });
  onTap(*ui(), "backBtn", [] { Module::OpenModule("MatchToolsModule"); });
  hear(MatchEvent::FRAME_PLAYED, [this] { showFrame(); });
  hear(MatchEvent::MATCH_OVER,
       [this] { ui()->child<TextField>("tipTf")->text = Quick::getLanguage(finalWhistleText); });
}

void MatchOperateView::wirePlayback() {
  Playback& playback = session_.playback;
  onTap(*ui(), "pauseBtn", [this, &playback] {
    playback.isPause = !playback.isPause;
    // The button names what the next tap will do: play while paused, pause while playing.
    ui()->child<Button>("pauseBtn")->setText(playback.isPause ? "播放" : "暂停");
  });
  onTap(*ui(), "restartBtn", [&playback] {
    if (playback.started()) playback.onReplayGame();
  });
  slider_->on(Slider::dragStart, scope(), [this, &playback](Event&) {
    // Remembers whether this drag stopped playback, so that letting go starts it again only in
    // that case. The great shots after the match can't be sought in.
    seeking_ = playback.running() && playback.mode() != Const::MATCH_GreatShots_On_Over;
    if (!seeking_) return;
    Dynamic& dynamic = the<Dynamic>();  // the camera that he has chosen stays; 0 is a scripted scene's
    if (dynamic.cameraMode > 0 && dynamic.cameraMode < Const::CAMERA_MODEL_4)
      dynamic.defaultCameraMode = dynamic.cameraMode;
    playback.stop();
  });
  slider_->on(Slider::dragEnd, scope(), [this, &playback](Event&) {
    if (std::exchange(seeking_, false)) playback.playFrom(static_cast<int>(slider_->value()));
  });
}

// Needs a current frame, which is why it is called from the listener for played frames.
void MatchOperateView::showFrame() {
  const MatchFrameInfo& frame = *session_.playback.currFrame();
  // Special frames count from 1, and 0 means none: 3 reads entry 2 of the table, and a number
  // beyond the table leaves the old tip standing.
  if (const auto& table = rows<SpecialFrame>(); frame.SpecialFrame > 0 && frame.SpecialFrame <= std::ssize(table))
    ui()->child<TextField>("tipTf")->text = "关键帧：" + std::to_string(frame.SpecialFrame) + " : " +
                                            table[frame.SpecialFrame - 1]->name + "===" + serverFrame(frame.FrameIndex);
  if (!the<Dynamic>().isTest) return;
  ui()->child<TextField>("frameTf")->text = bothFrames(frame.FrameIndex);
  ui()->child<TextField>("totalTf")->text = bothFrames(session_.data().FullFrames);
  slider_->maximum = session_.data().FullFrames;
  slider_->setValue(frame.FrameIndex);
}

}  // namespace match::tools
