/*
 * Plays labelled ranges of key frames on a skeleton and derives matrices from them. `play` and
 * `advance` move the frame and the blend; `localPose` mixes the two poses, and `pose` turns the
 * result into matrices that it keeps until the next change. Whatever changes the frame or the
 * blend must clear `pose_`, or children, bounds and skinning would follow an old pose.
 */
#include "scene3d/Model.h"

#include <algorithm>

namespace scene3d {

Model::Model(Ref<const Skeleton> skeleton, Ref<Timeline> timeline)
    : skeleton_(std::move(skeleton)), timeline_(std::move(timeline)) {}

void Model::addLabel(const std::string& label, int first, int last) {
  timeline_->labels[label] = {first, std::max(first, last)};
}

void Model::appendTimeline(const Model& source) {
  append(*timeline_, *skeleton_, *source.timeline_, *source.skeleton_);
}

void Model::play(std::string_view label, int blendFrames, PlayMode mode) {
  auto found = timeline_->labels.find(label);
  if (found == timeline_->labels.end()) return;
  // Copied before any state changes, since it depends on the old frame and blend. A `play` during
  // a blend thus goes on from the mixed pose.
  auto present = localPose();
  blendFrom_.assign(present.begin(), present.end());
  blendFrames_ = blendFrames;
  blendedFrames_ = 0;
  label_ = found->first;
  range_ = found->second;
  mode_ = mode;
  frame_ = range_.first;
  direction_ = 1;
  playing_ = true;
  pose_.clear();
}

void Model::stopAt(int frame) {
  frame_ = frame;
  blendFrames_ = 0;
  playing_ = false;
  pose_.clear();
}

void Model::advance() {
  if (!playing_) return;
  // This runs on after a `once` has ended, so a blend longer than the range still finishes.
  if (blendedFrames_ < blendFrames_) blendedFrames_++;
  pose_.clear();
  // `onComplete` comes last, so that a handler can call `play` without its state being overwritten
  // here.
  if (direction_ && step()) onComplete();
}

// With the range 4 to 6, `backAndForth` shows 4, 5, 6, 5, 4, 5 and returns true on the step that
// leaves 4 again. `loop` returns true on the step from 6 to 4. `once` stays on 6 and sets the
// direction to 0, which stops further steps.
bool Model::step() {
  frame_ = std::clamp(frame_, range_.first, range_.last);  // `stopAt` may have left it anywhere
  if (frame_ != (direction_ > 0 ? range_.last : range_.first)) {
    frame_ += direction_;
    return false;
  }
  if (mode_ == PlayMode::loop) {
    frame_ = range_.first;
  } else if (mode_ == PlayMode::once) {
    direction_ = 0;
  } else {
    direction_ = -direction_;
    if (range_.first < range_.last) frame_ += direction_;
    return direction_ > 0;
  }
  return true;
}

// With 6 blend frames the weight is 0 right after `play`, 1/6 after one update, and from the sixth
// on the key is returned as it is.
std::span<const Transform> Model::localPose() const {
  auto key = timeline_->pose(frame_);
  if (blendedFrames_ >= blendFrames_) return key;
  blended_.resize(key.size());
  blend(blendFrom_, key, static_cast<float>(blendedFrames_) / blendFrames_, blended_);
  return blended_;
}

const std::vector<glm::mat4>& Model::pose() const {
  if (pose_.empty()) {
    pose_.resize(skeleton_->size());
    localToModel(skeleton_->parents, localPose(), pose_);
  }
  return pose_;
}

// Climbs from the bone to its root, applying each local transform in turn. It reads the timeline
// directly, so neither the present frame nor a blend matters.
glm::vec3 Model::boneKey(std::string_view bone, int frame) const {
  glm::vec4 point{0, 0, 0, 1};
  for (int index = skeleton_->find(bone); index >= 0; index = skeleton_->parents[index])
    point = timeline_->pose(frame)[index].matrix() * point;
  return point;
}

glm::mat4 Model::boneWorld(std::string_view bone) const {
  int index = skeleton_->find(bone);
  return index < 0 ? world() : world() * pose()[index];
}

void Model::attach(Ref<Node> child, std::string_view bone) {
  add(child);
  // Set after `add`, which resets the bone when it takes the child from a former parent.
  if (child) child->bone_ = skeleton_->find(bone);
}

glm::mat4 Model::fromChild(const Node& child) const {
  return child.bone_ < 0 ? child.matrix() : pose()[child.bone_] * child.matrix();
}

Box Model::bounds() const {
  std::vector<glm::mat4> skinning = pose();
  for (size_t bone = 0; bone < skinning.size(); bone++) skinning[bone] *= skeleton_->inverseBinds[bone];
  Box box;
  for (const Surface& surface : surfaces)
    for (const Vertex& vertex : surface.geometry->vertices) {
      glm::vec4 point{0};
      // Weights are sorted, so the first zero ends the loop.
      for (int i = 0; i < 4 && vertex.weights[i]; i++)
        point += skinning[vertex.bones[i]] * glm::vec4(vertex.position, 1) * (vertex.weights[i] / 255.f);
      box.include(point);
    }
  return box;
}

}  // namespace scene3d
