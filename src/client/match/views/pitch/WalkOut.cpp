/*
 * Stages the entry of the teams by timers: they wait in the tunnel, walk from 6 seconds on and
 * stand in rows at 11. Two camera passes of 4.5 seconds each, delay included, bring it to 20
 * seconds and call done_. A tap calls the same callback earlier if animationCanClick allows it.
 */
#include "match/views/pitch/WalkOut.h"

#include "match/views/pitch/chance.h"
#include "model/Dynamic.h"
#include "stage3d/screenBlack.h"

namespace match {
namespace {
constexpr int warmUps[] = {400, 401, 402, 403, 266};
// Idle stands here three times, so it is drawn in 3 of 8 cases.
constexpr int tunnelWaits[] = {400, 401, 402, 403, 266, Const::idle_id, Const::idle_id, Const::idle_id};

// Objects 1 and 12 have rank 0, 11 and 22 have rank 10.
int rankOf(int object) { return (object - 1) % 11; }
}  // namespace

WalkOut::WalkOut(Pitch& pitch, std::function<void()> outside, std::function<void()> done)
    : pitch_(pitch), outside_(std::move(outside)), done_(scope_, std::move(done)), skipArea_([this] {
        if (the<Dynamic>().animationCanClick) done_();
      }) {
  waitInTunnel();
  timers().after(6000, scope_, [this] { walk(); });
  timers().after(11000, scope_, [this] { lineUp(); });
}

void WalkOut::waitInTunnel() {
  pitch_.viewPlayers(true);
  pitch_.showNames(false);
  pitch_.showTunnel(true);
  pitch_.animate(true);
  if (auto view = pitch_.stadium->find("Camera_jinchang"))
    pitch_.camera.takeAt(view->worldPosition(), view->worldForward());
  for (int object = 1; object <= playerCount; object++) {
    Figure& figure = pitch_.player(object);
    int rank = rankOf(object);
    float side = isHome(object) ? 1 : -1;
    // Two of each team are left out of the file and put far to the side; the others stand 15
    // apart, rank 3 at z -495.
    bool inFile = rank != 4 && rank != 9;
    figure.node->position =
        inFile ? vec3(15 * side + anyBetween(-10, 0), 0, -450 - 15 * rank) : vec3(-600 * side, 0, 0);
    figure.lookToward(compass(awayFromCamera));
    figure.perform(anyOf(tunnelWaits), 6);
  }
}

void WalkOut::walk() {
  constexpr float way = 130, speed = 35;
  for (int object = 1; object <= playerCount; object++) {
    Figure& figure = pitch_.player(object);
    // The way takes about 3.7 seconds and rank 10 starts 3 seconds late, so the last are still
    // walking when lineUp comes after 5.
    glide(walking_, *figure.node, figure.node->position + vec3(0, 0, way), way / speed)
        .delay(rankOf(object) * 0.3)
        .onStart([&figure] { figure.perform(Const::walk_id, 6); })
        .onEnd([&figure] { figure.perform(Const::idle_id, 6); });
  }
}

void WalkOut::lineUp() {
  // Glides still under way would pull the players out of the rows set below.
  walking_.end();
  outside_();
  for (int object = 1; object <= playerCount; object++) {
    Figure& figure = pitch_.player(object);
    float side = isHome(object) ? -1 : 1, astray = anyBetween(-2, 2);
    // Rank 0 stands 35 from the middle and rank 10 stands 185, give or take the small stray.
    figure.node->position = glm::trunc(vec3(side * (35 + 15 * rankOf(object)) + astray, 0, astray));
    figure.lookToward(compass(towardCamera));
    figure.perform(anyOf(warmUps), 6);
  }
  // The second pass starts from the end of the first, and done_ only after both.
  passAlongRow(-1, [this] { passAlongRow(1, done_); });
}

void WalkOut::passAlongRow(float side, std::function<void()> then) {
  showCameraBlack();
  pitch_.camera.takeAt({-5.8f * side, 10, -50}, {0.63f * side, 0.096f, 0.76f});
  // glide takes its start from where the lens is now, so the camera must be placed before it.
  glide(scope_, pitch_.camera.lens, {80 * side, 10, -50}, 4).delay(0.5).onEnd(std::move(then));
}
}  // namespace match
