#pragma once
#include <deque>

#include "match/views/pitch/Ball.h"
#include "match/views/pitch/Decorations.h"
#include "match/views/pitch/MatchCamera.h"
#include "match/views/pitch/NameTag.h"
#include "match/views/pitch/OffsideLine.h"
#include "stage3d/Base3DView.h"

namespace match {
// All that a match has in the 3D scene. Playback and the scripted scenes move it.
class Pitch {
 public:
  explicit Pitch(Base3DView& window);
  ~Pitch() { overlay->dispose(); }

  const Ref<scene3d::Node> stadium;
  const Ref<Container> overlay = make<Container>();  // what is drawn over it in 2D
  Ball ball;
  MatchCamera camera;
  OffsideLine offsideLine;
  Figure& player(int object) { return figures_.at(object - 1); }
  NameTag& tag(int object) { return tags_.at(object - 1); }

  void playFrame(const MatchDataInfo& data, int frame);  // it and the one after it must be there
  void placeAll(const MatchFrameInfo& frame);
  void forgetPlay();  // before a frame that doesn't follow the last one
  void animate(bool on);

  bool shown() const { return objects_->visible; }
  void viewPlayers(bool show);  // with ball and names. Playback shows them again by itself after four frames.
  void showNames(bool show) { tagLayer_->visible = show; }
  void showTunnel(bool show);

 private:
  void playPlayer(const MatchDataInfo& data, int frame, int object);
  void update();

  const Ref<scene3d::Node> objects_ = make<scene3d::Node>("objects");
  const Ref<Container> tagLayer_ = overlay->add(make<Container>());
  std::deque<Figure> figures_;
  std::vector<NameTag> tags_;
  Decorations decorations_;
  int hiddenFrames_ = 0;
};
}  // namespace match
