/*
 * Shows one frame at a time by bringing the container's children in line with that frame's
 * placements. The constructor, the jumps and `update` all end in `show`, which alone changes
 * `frame_`. `update` steps within `first_` to `last_`, which `playFromFrame` sets to the whole
 * clip or to a label's part. Nodes a frame doesn't need are taken out but not disposed of, so they
 * come back later as they were.
 */
#include "display/Clip.h"

#include "base/Errors.h"

Clip::Clip(std::vector<Frame> frames, std::vector<Label> labels, Instances instances)
    : frames_(std::move(frames)), labels_(std::move(labels)), instances_(std::move(instances)) {
  last_ = totalFrames() - 1;
  show(0);
}

void Clip::show(int frame) {
  if (frames_.empty()) return;
  frame_ = std::clamp(frame, 0, totalFrames() - 1);
  // Frames that look the same share one pointer, so this costs nothing while a picture stands
  // still; `frame_` has moved on already.
  if (shown_ == frames_[frame_]) return;
  Frame before = std::move(shown_);
  shown_ = frames_[frame_];
  if (before)
    for (const Placement& old : *before) {
      // A node that has another parent by now was moved there by other code and is left alone.
      bool stays = std::any_of(shown_->begin(), shown_->end(), [&](const auto& now) { return now.node == old.node; });
      if (!stays && old.node->parent() == this) remove(*old.node);
    }
  // From the bottom up, so that the places below `i` are final. Children that code has added end
  // up above: [A, X] with a frame of [A, B] becomes [A, B, X].
  for (size_t i = 0; i < shown_->size(); i++) {
    const Placement& place = (*shown_)[i];
    Node& node = *place.node;
    if (node.parent() != this) add(place.node, i);
    if (at(i) != place.node) move(node, i);
    node.name = place.name;
    node.place(place.x, place.y);
    node.scaleX = place.scaleX, node.scaleY = place.scaleY;
    node.skewX = place.skewX, node.skewY = place.skewY;
    node.alpha = place.alpha;
  }
}

void Clip::play() {
  playing_ = true;
  Container::play();
}

void Clip::stop() {
  playing_ = false;
  Container::stop();
}

void Clip::playFromFrame(int frame) {
  first_ = 0, last_ = totalFrames() - 1;
  show(frame);
  play();
}

void Clip::stopAtFrame(int frame) {
  show(frame);
  stop();
}

const Clip::Label* Clip::find(std::string_view name) const {
  for (const Label& label : labels_)
    if (label.name == name) return &label;
  reportProblem("clip '" + this->name + "' has no label '" + std::string(name) + "'");
  return nullptr;
}

void Clip::playFromFrame(std::string_view name) {
  const Label* label = find(name);
  if (!label) return;
  first_ = label->first, last_ = label->last;
  show(first_);
  play();
}

// The range stays as it was, so a later `play` still ends at the old `last_`.
void Clip::stopAtFrame(std::string_view name) {
  if (const Label* label = find(name)) stopAtFrame(label->first);
}

const std::vector<Ref<Node>>& Clip::instances(std::string_view record) const {
  static const std::vector<Ref<Node>> none;
  auto found = instances_.find(record);
  return found == instances_.end() ? none : found->second;
}

// The last frame stays for a whole turn: with a label from 3 to 5, the update after 5 shows 3
// again, or stops, and then reports completion.
void Clip::update() {
  if (!playing_ || frames_.empty()) return;
  if (frame_ < last_) {
    show(frame_ + 1);
    return;
  }
  if (loop)
    show(first_);
  else
    playing_ = false;
  if (auto complete = completeFunction) complete();  // it may remove the clip, or clear itself
}

void Clip::dispose() {
  if (disposed()) return;
  auto self = weak_from_this().lock();
  Container::dispose();
  // The container has disposed of its present children only; this reaches those that the current
  // frame hides.
  for (auto& [record, nodes] : instances_)
    for (auto& node : nodes) node->dispose();
  completeFunction = nullptr;
}
