/*
 * Sizes and turns one player and runs his animations. begin() and turn() only note what is wanted,
 * and update() carries it out; perform() and pose() drop such notes and act at once.
 */
#include "match/views/pitch/Figure.h"

#include <algorithm>

namespace match {
namespace {
constexpr float standardHeight = 183, standardWeight = 80;
constexpr float fastestTurn = 36;  // degrees in a frame
}  // namespace

Figure::Figure(int object) : Footballer(isGoalkeeper(object), onPitch) {
  node->name = "player_" + std::to_string(object);
}

void Figure::setBody(int height, int weight) {
  if (height <= 0) return;
  // Weight spreads over width and depth, so each takes the square root: 125 gives sqrt(125 / 80) =
  // 1.25.
  float girth = weight > 0 ? std::sqrt(weight / standardWeight) : 1;
  node->scale = {girth, height / standardHeight, girth};
}

vec3 Figure::top() const { return node->position + vec3(0, standardHeight * Const::MODEL_SCALE * node->scale.y, 0); }

vec3 Figure::touchPoint(const ActionConfig& action, vec3 looks) const {
  // A turn still under way counts before the way he faces now, because he is about to face there.
  return reach(action.touchFrame, looks != vec3(0) ? looks : turnsTo_.value_or(-figure->forward())) * node->scale;
}

void Figure::forget() {
  info = {};
  next_ = nullptr;
  turnsTo_.reset();
}

void Figure::perform(int action, int blendFrames) {
  forget();
  body->play("L" + std::to_string(action), blendFrames);
}

void Figure::pose(int keyFrame) {
  forget();
  body->stopAt(keyFrame);
}

void Figure::turn(vec3 looks) {
  if (looks != vec3(0)) turnsTo_ = looks;
}

void Figure::update() {
  if (turnsTo_) {
    vec3 now = -figure->forward();
    float degrees = glm::degrees(std::atan2(glm::cross(now, *turnsTo_).y, glm::dot(now, *turnsTo_)));
    // A turn of 90 degrees takes three updates: 36, 36 and 18.
    figure->rotateLocalY(std::clamp(degrees, -fastestTurn, fastestTurn));
    if (std::abs(degrees) <= fastestTurn) turnsTo_.reset();
  }
  if (!next_) return;
  play(*std::exchange(next_, nullptr), nextBlend_);
  // While he is held, a new animation is stopped as it begins and waits for animate(true).
  if (!animated_) body->stop();
}

void Figure::animate(bool on) {
  if (std::exchange(animated_, on) == on) return;
  on ? body->resume() : body->stop();
}
}  // namespace match
