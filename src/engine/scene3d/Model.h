#pragma once
#include "base/Scope.h"
#include "scene3d/Node.h"

namespace scene3d {

enum class PlayMode { loop, backAndForth, once };  // `once` holds the last frame

// A node whose surfaces follow a skeleton. Clones share skeleton and timeline, and each has a pose of its own. While it
// is in the scene it plays one key frame for each update.
//
//   auto body = player->findModel();
//   body->addLabel("run", 40, 59);
//   body->play("run", 6);
//   body->attach(hair, "head");
class Model : public Node {
 public:
  Model(Ref<const Skeleton> skeleton, Ref<Timeline> timeline);

  // Both change the timeline for all clones.
  void addLabel(const std::string& label, int first, int last);
  void appendTimeline(const Model& source);
  int frames() const { return timeline_->frames(); }

  // From the label's first frame, blended in from the present pose. An unknown label changes nothing.
  void play(std::string_view label, int blendFrames = 0, PlayMode mode = PlayMode::loop);
  void stop() { playing_ = false; }
  void resume() { playing_ = true; }
  void stopAt(int frame);
  const std::string& label() const { return label_; }  // the last one played
  int frame() const { return frame_; }
  Callback<> onComplete;  // at the end of each round; of the only one in the mode `once`
  void advance();         // the scene calls it

  // For a bone that it lacks these take its own origin.
  glm::vec3 boneKey(std::string_view bone, int frame) const;  // where the bone is at that frame, in its own space
  glm::mat4 boneWorld(std::string_view bone) const;     // in the present pose, from the bone's space to the scene's
  void attach(Ref<Node> child, std::string_view bone);  // adds a child that lives in the bone's space

  const Skeleton& skeleton() const { return *skeleton_; }
  const std::vector<glm::mat4>& pose() const;  // from each bone's space to its own; computed when first asked for
  Box bounds() const override;                 // in the present pose, vertex by vertex
  glm::mat4 fromChild(const Node& child) const override;

 private:
  Ref<Node> blankCopy() const override { return make<Model>(skeleton_, timeline_); }
  std::span<const Transform> localPose() const;
  bool step();  // true at the end of a round

  Ref<const Skeleton> skeleton_;
  Ref<Timeline> timeline_;

  std::string label_;
  Label range_;
  PlayMode mode_ = PlayMode::once;
  int frame_ = 0, direction_ = 0;  // 0: it has come to its end
  bool playing_ = false;

  std::vector<Transform> blendFrom_;
  int blendFrames_ = 0, blendedFrames_ = 0;

  mutable std::vector<Transform> blended_;
  mutable std::vector<glm::mat4> pose_;  // empty when out of date
};

}  // namespace scene3d
