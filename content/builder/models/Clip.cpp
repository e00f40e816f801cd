/*
 * Turns keyed stances into one pose per frame, with feet that hold their place on the ground. bake
 * interpolates the keys, sets the hips' height from the lowest vertex, has holdFoot shift the
 * ankle targets of planted feet, sinks the hips where a leg can't reach, and finally bends the
 * legs with Leg::reach. Each step builds on the poses or targets left by the one before, so their
 * order is fixed. sliding then measures on the finished frames how well the feet hold.
 */
#include "builder/models/Clip.h"

#include <algorithm>

namespace models {
namespace {

constexpr vec3 ballOfFoot{0, -8.5f, 13}, heel{0, -8.5f, -5};  // from the ankle
constexpr int releaseFrames = 3;                              // in which a foot goes over from its keys to its place

// The bones of one leg, and the way to put its ankle somewhere.
struct Leg {
  int thigh, shin, foot;

  Leg(const Skeleton& skeleton, char side)
      : thigh(skeleton.find(std::string("thigh") + side)),
        shin(skeleton.find(std::string("shin") + side)),
        foot(skeleton.find(std::string("foot") + side)) {}

  // The way from hip joint to ankle in the thigh's own space, with the knee bent by that many
  // degrees.
  vec3 span(const Pose& pose, float knee) const {
    return pose[shin].position + turned(xAxis, knee) * pose[foot].position;
  }

  // The foot keeps its direction.
  void reach(Pose& pose, const Skeleton& skeleton, vec3 ankle) const {
    const Pose before = skeleton.inFigure(pose);
    if (glm::distance(ankle, before[foot].position) < .01f) return;
    const vec3 wanted = before[thigh].inverse() * ankle;
    float straight = 0, bent = 160;
    // Bisection: the more the knee bends, the shorter the span. Sixteen halvings of 160 degrees
    // leave about 0.002. For a target out of reach `bent` shrinks towards 0, so the leg ends up
    // straight and points at it.
    for (int i = 0; i < 16; ++i) {
      const float knee = (straight + bent) / 2;
      (glm::length(span(pose, knee)) > glm::length(wanted) ? straight : bent) = knee;
    }
    pose[shin].rotation = turned(xAxis, bent);
    // Both directions are in the thigh's space, hence the multiplication from the right.
    pose[thigh].rotation *= quat(glm::normalize(span(pose, bent)), glm::normalize(wanted));
    // Needs the new thigh and shin: it cancels their turn so that the foot faces as before.
    pose[foot].rotation = glm::inverse(skeleton.inFigure(pose)[shin].rotation) * before[foot].rotation;
  }
};

float soleHeight(const Transform& foot) { return std::min((foot * ballOfFoot).y, (foot * heel).y); }

float lowestPoint(const Model& body, const Pose& inFigure) {
  // Skins every vertex of the figure's last node, so the ground is found by the real surface and
  // not by the bones.
  float lowest = INFINITY;
  for (const Mesh& mesh : body.nodes.back().meshes)
    for (const Vertex& vertex : skinned(mesh, movesBetween(body.bind, inFigure)).vertices)
      lowest = std::min(lowest, vertex.position.y);
  return lowest;
}

}  // namespace

Clip Clip::mirrored() const {
  Clip other = *this;
  for (auto& [frame, stance] : other.keys) stance = stance.mirrored();
  for (Plant& plant : other.plants) plant.side = plant.side == 'L' ? 'R' : 'L';
  return other;
}

void Clip::completeStride() {
  // Copied first, so the loop doesn't mirror keys that it has just added. In a clip of 20 frames
  // the key at 3 appears mirrored at 13.
  const Clip other = mirrored();
  for (auto& [frame, stance] : other.keys) keys[frame + length / 2] = stance;
  for (const Plant& plant : other.plants)
    if (!throughout(plant)) plants.push_back({plant.side, plant.from + length / 2, plant.to + length / 2});
}

// A cubic through the keys that never overshoots them.
Stance Clip::at(int frame) const {
  std::vector<std::pair<int, const Stance*>> all;
  // Extra rounds on both sides give each frame the neighbours that the slopes need. A clip that
  // doesn't loop holds its first and last key there. The list ascends only if all keys lie less
  // than `length` apart, and there must be at least one.
  for (int round = -2; round <= 2; ++round) {
    for (auto& [key, stance] : keys) {
      const Stance& held = (round < 0 ? *keys.begin() : *keys.rbegin()).second;
      all.emplace_back(key + round * length, loops || round == 0 ? &stance : &held);
    }
  }
  const auto next = std::ranges::find_if(all, [&](auto& key) { return key.first > frame; });
  const float span = float(next->first - next[-1].first), t = float(frame - next[-1].first) / span;
  Stance stance;
  for (int i = 0; i < Stance::count; ++i) {
    auto rise = [&](auto to) {
      return (to->second->values[i] - to[-1].second->values[i]) / float(to->first - to[-1].first);
    };
    auto slope = [&](auto key) {
      const float in = rise(key), out = rise(key + 1);
      // The harmonic mean leans to the gentler side: rises of 1 and 3 give 1.5. Where the
      // direction changes the slope is 0, so a peak stays at its key.
      return in * out > 0 ? 2 * in * out / (in + out) * span : 0;
    };
    // A Hermite cubic; the slope terms vanish at t = 0 and t = 1, so the keys are met exactly.
    stance.values[i] = glm::mix(next[-1].second->values[i], next->second->values[i], t * t * (3 - 2 * t)) +
                       t * (1 - t) * ((1 - t) * slope(next - 1) - t * slope(next));
  }
  return stance;
}

// Moves the ankles so that the ball of the foot stays where it is on the ground, which passes by at the clip's speed.
void Clip::holdFoot(const Plant& plant, const Skeleton& skeleton, const std::vector<Pose>& frames,
                    std::vector<vec3>& ankles) const {
  auto footAt = [&](int frame) { return skeleton.inFigure(frames[wrapped(frame)])[Leg(skeleton, plant.side).foot]; };
  // A standing foot stays where it first lands. A moving one is anchored in mid-plant, so that the
  // correction is shared between both ends.
  const int anchor = speed == 0 ? plant.from : (plant.from + plant.to) / 2;
  const vec3 place = footAt(anchor) * ballOfFoot;
  const int release = throughout(plant) ? 0 : releaseFrames;
  for (int frame = plant.from - release; frame <= plant.to + release; ++frame) {
    // Without a loop, frames outside the clip would be clamped to its first or last one and add
    // their moves there again.
    if (!loops && frame != wrapped(frame)) continue;
    const int held = glm::clamp(frame, plant.from, plant.to);
    vec3 move = place - zAxis * (float(held - anchor) * speed / figureScale) - footAt(held) * ballOfFoot;
    // Height comes from the sole and not from the anchor: the lower of ball and heel is put on the
    // ground.
    move.y = -soleHeight(footAt(held));
    // Full within the plant, then 3/4, 1/2 and 1/4 over the three frames beside it.
    ankles[wrapped(frame)] += move * (1 - float(std::abs(frame - held)) / (releaseFrames + 1));
  }
}

std::vector<Pose> Clip::bake(const Skeleton& skeleton, const Model& body) const {
  const int hips = skeleton.find("hips");
  std::vector<Pose> frames;
  std::vector<float> rise;
  for (int frame = 0; frame < length; ++frame) {
    frames.push_back(at(frame).pose(skeleton));
    // How far the hips must rise for the lowest point to stand at the stance's lift.
    rise.push_back(at(frame).values[Stance::lift] - lowestPoint(body, skeleton.inFigure(frames.back())));
  }
  // The lowest point jumps from limb to limb; the hips must not.
  for (int frame = 0; frame < length; ++frame)
    frames[frame][hips].position.y += (rise[wrapped(frame - 1)] + 2 * rise[frame] + rise[wrapped(frame + 1)]) / 4;

  // Taken after the hips' height is set, since these positions are the targets that the legs must
  // reach later.
  std::map<char, std::vector<vec3>> ankles;
  for (char side : {'L', 'R'})
    for (const Pose& pose : frames) ankles[side].push_back(skeleton.inFigure(pose)[Leg(skeleton, side).foot].position);
  for (const Plant& plant : plants) holdFoot(plant, skeleton, frames, ankles[plant.side]);

  for (const Plant& plant : plants) {  // the hips sink where a leg would be too short
    const Leg leg(skeleton, plant.side);
    for (int frame = plant.from; frame <= plant.to; ++frame) {
      Pose& pose = frames[wrapped(frame)];
      const vec3 way = skeleton.inFigure(pose)[leg.thigh].position - ankles[plant.side][wrapped(frame)];
      // Squared height left to a straight leg after its sideways distance. A leg of 80 with the
      // ankle 48 aside reaches 64 up; with the hip joint at 70 the hips sink by 6. They sink 12 at
      // most in one pass.
      const float room = glm::dot(leg.span(pose, 0), leg.span(pose, 0)) - way.x * way.x - way.z * way.z;
      pose[hips].position.y -= glm::clamp(way.y - std::sqrt(std::max(room, 0.f)), 0.f, 12.f);
    }
  }
  for (int frame = 0; frame < length; ++frame) {
    Pose& pose = frames[frame];
    for (auto& [side, places] : ankles) {
      const Leg leg(skeleton, side);
      const Transform foot{places[frame], skeleton.inFigure(pose)[leg.foot].rotation};
      // Free feet go through this too, as the hips may have sunk since their targets were taken. A
      // sole below the ground is lifted onto it.
      leg.reach(pose, skeleton, foot.position - yAxis * std::min(soleHeight(foot), 0.f));
    }
    // Placed last, because it is worked out from the finished pose.
    pose[skeleton.find("ball")].position = at(frame).ball(skeleton, skeleton.inFigure(pose));
  }
  return frames;
}

float Clip::sliding(const Skeleton& skeleton, const std::vector<Pose>& frames) const {
  float worst = 0;
  for (const Plant& plant : plants) {
    auto place = [&](int frame) {
      return skeleton.inFigure(frames[wrapped(frame)])[Leg(skeleton, plant.side).foot] * ballOfFoot * figureScale;
    };
    for (int frame = plant.from; frame < plant.to; ++frame) {
      const vec3 step = place(frame + 1) - place(frame);
      // A foot that holds moves back by `speed` each frame, so step.z + speed is 0; whatever
      // remains is sliding. Height isn't counted.
      worst = std::max(worst, std::hypot(step.x, step.z + speed));
    }
  }
  return worst;
}

}  // namespace models
