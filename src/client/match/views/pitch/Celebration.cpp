/*
 * Plays one goal scene, from its construction to its destruction. The constructor gives the other
 * players their actions and clears the scorer's lane, then starts his run. Each step of the run
 * lets team-mates he has passed set off for places behind its end. The destructor gives back the
 * camera and the name tags.
 */
#include "match/views/pitch/Celebration.h"

#include "match/views/pitch/chance.h"
#include "stage3d/screenBlack.h"

namespace match {
namespace {
constexpr int celebrationRun = 275;
constexpr int goalActions[] = {404, 405, 406, 407, 408};
constexpr int goWithMeActions[] = {404, 405, 408, 409, 410};
constexpr int otherWithMeActions[] = {409, 410, 404, 405};
constexpr int otherWithMeBeforeActions[] = {409, 410};
constexpr int otherActions[] = {411, 412, 413, 414, 400, 401, 402, 403};
constexpr float runSpeed = 100, runSeconds = 3, nearEnoughToFollow = 247.5, passedBy = 10;
constexpr float lane = 60, cameraAhead = 100;  // the camera goes before him, so nobody stands in his way
}  // namespace

Celebration::Celebration(Pitch& pitch, int scorer) : pitch_(pitch), scorer_(scorer), goalAction_(anyOf(goalActions)) {
  showCameraBlack();
  pitch.viewPlayers(true);
  pitch.showNames(false);
  pitch.animate(true);
  pitch.camera.take(Const::CAMERA_MODEL_4, pitch.player(scorer).node);
  // The others are cast first, while the scorer still stands where his run begins.
  castOthers();
  run();
}

Celebration::~Celebration() {
  pitch_.camera.giveBack();
  pitch_.showNames(pitch_.shown());
}

void Celebration::castOthers() {
  vec3 scorer = pitch_.player(scorer_).node->position;
  for (int object = 1; object <= playerCount; object++) {
    if (object == scorer_) continue;
    Figure& figure = pitch_.player(object);
    vec3& place = figure.node->position;
    float aside = place.x - scorer.x, ahead = scorer.z - place.z;
    // The lane reaches 100 * 3 + 100 = 400 units ahead. Whoever is moved out of it keeps his side:
    // an offset of 20 becomes 60, and -5 becomes -60.
    if (std::abs(aside) < lane && ahead > 0 && ahead < runSpeed * runSeconds + cameraAhead)
      place.x = scorer.x + std::copysign(lane, aside);
    if (isHome(object) != isHome(scorer_)) {
      figure.perform(anyOf(otherActions));
    } else if (glm::distance(place, scorer) >= nearEnoughToFollow) {
      figure.perform(anyOf(otherWithMeActions));
    } else {
      nearby_.push_back(object);
      // One who is more than 10 ahead has time for an action before the scorer passes; the rest
      // stand idle, as they follow soon.
      figure.perform(scorer.z - place.z > passedBy ? anyOf(otherWithMeBeforeActions) : Const::idle_id);
    }
  }
}

void Celebration::run() {
  Figure& scorer = pitch_.player(scorer_);
  end_ = scorer.node->position;
  scorer.lookToward(compass(towardCamera));
  // Without a run there are no steps, so nobody follows, and end_ stays where he stands.
  if (end_.z < 1 - Const::MATCH_HEIGHT / 2) return scorer.perform(goalAction_);  // he is at the near edge already
  end_.z -= runSpeed * runSeconds;
  scorer.perform(celebrationRun);
  glide(scope_, *scorer.node, end_, runSeconds).onStep([this] { gatherFollowers(); }).onEnd([this, &scorer] {
    scorer.perform(goalAction_, 6);
  });
}

// They come to stand behind him in rows of three.
void Celebration::gatherFollowers() {
  for (int i = 0; i < std::ssize(nearby_); i++) {
    if (!nearby_[i]) continue;
    Figure& figure = pitch_.player(nearby_[i]);
    if (figure.node->position.z - pitch_.player(scorer_).node->position.z <= passedBy) continue;
    // The zero keeps him from setting off twice, while his index still fixes his place.
    nearby_[i] = 0;
    // Index 0 stands at x -10, z 10 from the end of the run, and index 4 at x 0, z 20.
    vec3 place = end_ + vec3(10 * (i % 3 - 1), 0, 10 * (i / 3 + 1)), way = place - figure.node->position;
    figure.perform(celebrationRun, 12);
    figure.lookToward(way);
    glide(scope_, *figure.node, place, glm::length(way) / runSpeed).onEnd([this, &figure] {
      std::vector<int> actions(std::begin(goWithMeActions), std::end(goWithMeActions));
      // No follower repeats the scorer's action, and at least four of the five remain to choose
      // from.
      std::erase(actions, goalAction_);
      figure.perform(anyOf(actions), 12);
    });
  }
}
}  // namespace match
