/*
 * Reads the words of a motion line into a flat array of angles and weights, and turns that array
 * into bone rotations and a place for the ball. read fills the array, going through reach for hand
 * targets and through itself for named poses. mirrored and pose work on the finished array by
 * offsets from Index, so the order of numbers within a limb is the same in all of them. ball needs
 * a pose whose bones are already in the figure's space, while pose gives each bone in its
 * parent's.
 */
#include "builder/models/Stance.h"

#include <algorithm>

namespace models {
namespace {

constexpr vec3 shoulderLift{-2, 4, 0};
constexpr vec3 palm{0, -7, 0};  // from the wrist

struct Limb {
  int first, count;
};
// A word listed twice sets both sides at once. The first number is the offset into values, the
// second how many numbers may follow the word.
const std::multimap<std::string, Limb> limbs{
    {"body", {Stance::body, 3}},  {"spine", {Stance::spine, 3}}, {"head", {Stance::head, 2}},
    {"legL", {Stance::legL, 5}},  {"legR", {Stance::legR, 5}},   {"legs", {Stance::legL, 5}},
    {"legs", {Stance::legR, 5}},  {"armL", {Stance::armL, 4}},   {"armR", {Stance::armR, 4}},
    {"arms", {Stance::armL, 4}},  {"arms", {Stance::armR, 4}},   {"lift", {Stance::lift, 1}},
    {"shift", {Stance::shift, 2}}};
const std::map<std::string, int> ballPlaces{
    {"footL", Stance::atFootL}, {"footR", Stance::atFootR}, {"handL", Stance::atHandL}, {"handR", Stance::atHandR},
    {"hands", Stance::atHands}, {"head", Stance::atHead},   {"chest", Stance::atChest}};

float signOf(char side) { return side == 'L' ? 1 : -1; }

// The rightmost turn acts first: twist about the limb's own axis, then spread, then swing. Only
// spread and twist change sign on the right, so equal numbers give mirrored limbs.
quat limbTurn(float swing, float spread, float twist, char side) {
  return turned(xAxis, -swing) * turned(zAxis, spread * signOf(side)) * turned(yAxis, twist * signOf(side));
}

// With toes near 0 the sole is level, as far as the ankle bends; pointed toes follow the shin.
quat ankleTurn(quat shin, float toes) {
  const vec3 up = shin * yAxis;
  const float level = (1 - glm::smoothstep(0.f, 36.f, toes)) * glm::smoothstep(.35f, .7f, up.y);
  // The turn that brings the shin's axis upright, expressed in the shin's own space, because the
  // foot's rotation is relative to the shin. With an upright shin, toes at 18 give a level of 0.5,
  // half of this turn.
  const quat flat = glm::inverse(shin) * quat(up, yAxis) * shin;
  return glm::slerp(quat(1, 0, 0, 0), flat, level) * turned(xAxis, toes);
}

}  // namespace

void Stance::read(Words& line, const std::map<std::string, Words>& poses, const Skeleton& skeleton) {
  while (!line.empty()) {
    const std::string word = line.word();
    if (auto [limb, end] = limbs.equal_range(word); limb != end) {
      // Numbers may be left out at the end, and those values stay as they were: "legs 30" sets
      // only the first angle of each leg.
      for (int i = 0; i < limb->second.count && line.atNumber(); ++i) {
        const float value = line.number();
        for (auto each = limb; each != end; ++each) values[each->second.first + i] = value;
      }
    } else if (word == "handL" || word == "handR" || word == "hands") {
      const vec3 target = line.point();
      // The target's x is given for the left hand and negated for the right, so "hands 20 100 10"
      // aims at x 20 and -20.
      for (char side : {'L', 'R'})
        if (word == "hands" || word.back() == side) reach(side, target * vec3(signOf(side), 1, 1), skeleton);
    } else if (word == "ball") {
      const auto place = ballPlaces.find(line.word());
      if (place == ballPlaces.end()) line.fail("the ball can't be there");
      // One place gets weight 1 and the others 0, so the weights add up to 1.
      for (int i = atFootL; i < count; ++i) values[i] = i == place->second;
    } else if (auto pose = poses.find(word); pose != poses.end()) {
      // A copy, since reading uses the words up and the pose may be named again. It changes only
      // the values it names.
      Words named = pose->second;
      read(named, poses, skeleton);
    } else {
      line.fail("'" + word + "' is neither a limb nor a pose");
    }
  }
}

// Moves the arm's four angles, each as little as it can, until the palm is at the target.
void Stance::reach(char side, vec3 target, const Skeleton& skeleton) {
  auto joint = [&](std::string name) { return skeleton.bones[skeleton.find(name + side)].joint; };
  const vec3 shoulder = joint("arm"), elbow = joint("fore"), wrist = joint("hand");
  float* arm = &values[side == 'L' ? armL : armR];
  // Where the palm is with the present angles, from an upright trunk and an unlifted shoulder; the
  // target is meant in the same space.
  auto palmAt = [&] {
    return shoulder + limbTurn(arm[0], arm[2], arm[3], side) *
                          (elbow - shoulder + turned(xAxis, -arm[1]) * (wrist + palm - elbow));
  };
  for (int step = 0; step < 1200; ++step) {
    const int angle = step % 4;
    const vec3 before = palmAt();
    arm[angle] += 1;
    // The trial degree shows how far the palm moves; the step follows from how much of that leads
    // to the target, and the -1 takes the trial back. If a degree brings the palm 0.5 nearer along
    // a gap of 10, the angle changes by 0.5 * 10 * 0.25 = 1.25 degrees.
    arm[angle] += glm::dot(palmAt() - before, target - before) * .25f - 1;
    // Keeps the elbow from bending backwards, whatever the target asks for.
    arm[1] = glm::clamp(arm[1], 2.f, 145.f);
  }
}

Stance Stance::mirrored() const {
  Stance other = *this;
  auto& v = other.values;
  std::swap_ranges(&v[legL], &v[legR], &v[legR]);
  std::swap_ranges(&v[armL], &v[armR], &v[armR]);
  std::swap(v[atFootL], v[atFootR]);
  std::swap(v[atHandL], v[atHandR]);
  // Limb angles were swapped without a change of sign, as pose applies the side itself. The trunk
  // and head have no side, so their sideways turns and the shift are negated. The plus makes the
  // enumerator an int like the rest of the list.
  for (int sideways : {body + 1, body + 2, spine + 1, spine + 2, head + 1, +shift}) v[sideways] *= -1;
  return other;
}

Pose Stance::pose(const Skeleton& skeleton) const {
  Pose pose = skeleton.upright();
  auto turn = [&](const std::string& bone, quat rotation) { return pose[skeleton.find(bone)].rotation = rotation; };
  auto trunkTurn = [&](int first, float share) {
    const float* v = &values[first];
    return turned(yAxis, v[1] * share) * turned(zAxis, v[2] * share) * turned(xAxis, v[0] * share);
  };
  const quat hips = turn("hips", trunkTurn(body, 1));
  pose[skeleton.find("hips")].position += vec3(values[shift], 0, values[shift + 1]);
  // Each of the two bones takes half, so a bend of 30 degrees becomes 15 and 15.
  for (const char* bone : {"spine", "chest"}) turn(bone, trunkTurn(spine, .5f));
  for (const char* bone : {"neck", "head"})
    turn(bone, turned(yAxis, values[head + 1] / 2) * turned(xAxis, values[head] / 2));
  for (char side : {'L', 'R'}) {
    using namespace std::literals;
    const float *leg = &values[side == 'L' ? legL : legR], *arm = &values[side == 'L' ? armL : armR];
    const quat thigh = turn("thigh"s + side, limbTurn(leg[0], leg[3], leg[4], side));
    const quat shin = turn("shin"s + side, turned(xAxis, leg[1]));
    // The ankle needs the shin's turn in the whole figure, hence the product from the hips down.
    turn("foot"s + side, ankleTurn(hips * thigh * shin, leg[2]));
    // The elbow takes half of the twist, which would otherwise wring the sleeve; a raised arm lifts its shoulder.
    const quat upper = turn("arm"s + side, limbTurn(arm[0], arm[2], arm[3] / 2, side));
    // Together with the upper arm's half this gives the same product of turns as in reach.
    turn("fore"s + side, limbTurn(0, 0, arm[3] / 2, side) * turned(xAxis, -arm[1]));
    // A hanging arm points to y -1 and adds nothing; a level one, at 0, gets about 0.41 of the
    // lift.
    pose[skeleton.find("arm"s + side)].position +=
        shoulderLift * vec3(signOf(side), 1, 1) * glm::smoothstep(-.7f, .9f, (upper * -yAxis).y);
  }
  return pose;
}

vec3 Stance::ball(const Skeleton& skeleton, const Pose& inFigure) const {
  auto on = [&](const char* bone, vec3 offset) { return inFigure[skeleton.find(bone)] * offset; };
  const vec3 instep{0, -3, 8}, ahead{0, 0, ballRadius + 4}, held{ballRadius + 1, 0, 0};
  // In the order of Index from atFootL on, as the sum below pairs them with the weights by
  // position. The feet's offset ahead is added after the foot's turn, so it always points along
  // the figure's z.
  const vec3 places[] = {on("footL", instep) + ahead,
                         on("footR", instep) + ahead,
                         on("handL", palm - held),
                         on("handR", palm + held),
                         (on("handL", palm) + on("handR", palm)) / 2.f,
                         on("head", {0, 19, 18.5f}),
                         on("chest", {0, 12, 12 + ballRadius})};
  vec3 centre(0);
  for (int i = atFootL; i < count; ++i) centre += places[i - atFootL] * values[i];
  // The ball never sinks below the floor at y 0, even when a foot does.
  return {centre.x, std::max(centre.y, ballRadius), centre.z};
}

}  // namespace models
