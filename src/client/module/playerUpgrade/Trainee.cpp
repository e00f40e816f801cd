/*
 * Plays a player's exercises: the constructor clamps his position to a row of the table, and a
 * timer that lives in training_ steps through that row, while a cheer breaks in and restarts the
 * timer.
 */
#include "module/playerUpgrade/Trainee.h"

#include "base/EventLoop.h"

namespace {
// Actions by line, goalkeepers first.
const std::vector<int> exercises[] = {{233, 235, 237, 239, 251},
                                      {113, 115, 117},
                                      {139, 165, 173, 177, 283, 285, 317, 319, 323},
                                      {141, 143, 147, 184, 325, 327}};
}  // namespace

Trainee::Trainee(Ref<Showroom> window, Container& ui, const PlayerVO& player)
    : model_(std::move(window), ui, player, {{-16, -12, -344}, {-0.39, 0, 0.92}}),
      line_(std::clamp<int>(player.position, PlayerVO::POSITION_GUARD, PlayerVO::POSITION_FORWARD)) {
  model_.appear();
}

void Trainee::setTraining(bool trains) {
  if (trains == bool(training_)) return;
  if (!trains) {
    // This comes before the cheer, because cheer would start the timer again while training_ is
    // set.
    training_.reset();
    return cheer(trainingOver);
  }
  next_ = 0;
  // The timer first fires after 2000 ms, so the first exercise is played by hand.
  exercise();
  scheduleExercises();
}

void Trainee::cheer(Cheer action) {
  model_.act(action);
  if (training_) scheduleExercises();  // the next one doesn't cut it short
}

// Replacing the Scope drops the old timer with it, so the next exercise is a full 2000 ms away.
void Trainee::scheduleExercises() {
  training_ = std::make_unique<Scope>();
  timers().every(2000, *training_, [this] { exercise(); });
}

void Trainee::exercise() {
  const std::vector<int>& own = exercises[line_ - PlayerVO::POSITION_GUARD];
  model_.act(own[next_++ % own.size()]);
}
