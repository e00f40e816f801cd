/*
 * Puts the stadium, ball, figures and offside line into the 3D window and the name tags into a 2D
 * overlay, then moves them from two sides. playFrame applies the data of a match frame: the ball
 * first, then each player, whose touch may give the ball a new path. update runs with the window
 * and goes from figures to carried ball to camera to tags, since the later ones read what the
 * earlier ones have set.
 */
#include "match/views/pitch/Pitch.h"

#include "load/SoundUtil.h"
#include "model/Dynamic.h"
#include "quick/SharedPacks.h"
#include "runtime/Layers.h"
#include "stage3d/Model3DLoad.h"

namespace match {
namespace {
Ref<scene3d::Node> copyOf(const std::string& key) {
  auto node = the<Model3DLoad>().getModelItem(key);
  node->name = key;
  return node;
}
}  // namespace

Pitch::Pitch(Base3DView& window)
    : stadium(copyOf("stadium")),
      ball(copyOf("ball"), copyOf("ballShadow")),
      camera(ball.shadow),
      offsideLine(copyOf("line")),
      decorations_(*stadium) {
  // Ball and players wait here until a frame places them.
  constexpr vec3 outOfSight{1000, 0, 0};
  for (const auto& node : {stadium, objects_, offsideLine.node}) window.add(node);
  objects_->add(ball.node);
  objects_->add(ball.shadow);
  ball.place(outOfSight);
  layers().layerScene->add(overlay);
  overlay->touchable = false;
  for (int object = 1; object <= playerCount; object++) {
    // Objects count from 1 and are looked up at object - 1, so figures and tags must be added in
    // this order.
    objects_->add(figures_.emplace_back(object).node);
    player(object).node->position = outOfSight;
    tags_.emplace_back(the<SharedPacks>().pack("match_com"), *tagLayer_, object);
  }
  window.onUpdate(window.scope(), [this] { update(); });
}

void Pitch::playFrame(const MatchDataInfo& data, int frame) {
  ball.playFrame(data, frame);
  for (int object = 1; object <= playerCount; object++) playPlayer(data, frame, object);
  if (beginsCut(data, frame) || data.getFrameInfoByFrame(frame)->ShowType == showCut) camera.cut();
  // viewPlayers sets the count back to 0, so the fourth frame played after hiding shows the
  // players again.
  if (!shown() && ++hiddenFrames_ == 4) viewPlayers(true);
}

void Pitch::playPlayer(const MatchDataInfo& data, int frame, int object) {
  Figure& figure = player(object);
  PlayerStep step = stepPlayer(figure.info, data, frame, object);
  const MatchPfInfo& state = data.getFrameInfoByFrame(frame)->FrameDataArray[object];
  figure.node->position = toScene(state);
  bool cut = beginsCut(data, frame);
  figure.turn(step.looks);
  if (cut) figure.lookToward(step.looks);
  // At a cut the clip starts without blending, because the pose before it belongs to another
  // moment.
  if (step.play) figure.begin(*step.play, cut ? 0 : step.blendFrames);
  if (step.touch)
    ball.path = touchPath(*step.touch, object, figure.touchPoint(*step.touch, step.looksAtTouch), step.keepsBall);
  // Frames become milliseconds at 30 a second: 15 frames are a delay of 500.
  if (step.sounds) the<SoundUtil>().playEffectAfterTime(step.sounds->sound, step.sounds->beforeFrame * 1000 / 30.0);
  tag(object).showName(state.showsName());
}

void Pitch::placeAll(const MatchFrameInfo& frame) {
  ball.place(toScene(frame.ball()));
  for (int object = 1; object <= playerCount; object++) {
    player(object).node->position = toScene(frame.FrameDataArray[object]);
    tag(object).showName(frame.FrameDataArray[object].showsName());
  }
}

// Clears what would carry over into an unrelated frame: hidden players, the ball's hold, the line,
// the camera's motion, poses and skill marks.
void Pitch::forgetPlay() {
  viewPlayers(true);
  ball.release();
  offsideLine.removeLine();
  camera.cut();
  for (auto& figure : figures_) figure.forget();
  for (auto& tag : tags_) tag.removeSkillState();
}

void Pitch::animate(bool on) {
  for (auto& figure : figures_) figure.animate(on);
}

void Pitch::viewPlayers(bool show) {
  // The names follow the players here, so this overrides an earlier showNames.
  objects_->visible = tagLayer_->visible = the<Dynamic>().showPlayer = show;
  hiddenFrames_ = 0;
}

void Pitch::showTunnel(bool show) {
  if (auto tunnel = stadium->find("tongDao")) tunnel->visible = show;
}

// The poses are this frame's by now, and the tags need the camera where it will be drawn from.
void Pitch::update() {
  for (auto& figure : figures_) figure.update();
  // A carrier of 0 means that nobody has the ball; otherwise it is placed from the pose that was
  // just updated.
  if (ball.carrier()) ball.place(player(ball.carrier()).ballPosition());
  camera.update();
  offsideLine.update();
  decorations_.update();
  // Hidden tags aren't moved; they catch up in the first update after they are shown.
  if (!tagLayer_->visible) return;
  for (int object = 1; object <= playerCount; object++) tag(object).follow(player(object));
}
}  // namespace match
