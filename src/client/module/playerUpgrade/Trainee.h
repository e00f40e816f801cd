#pragma once
#include "model/PlayerVO.h"
#include "stage3d/ShownPlayer.h"

// The chosen player on the grass. While he trains he goes through the exercises of his line.
class Trainee {
 public:
  enum Cheer { starWon = 409, trainingOver = 410 };  // actions
  Trainee(Ref<Showroom> window, Container& ui, const PlayerVO& player);

  void setTraining(bool trains);  // he cheers when it ends
  void cheer(Cheer action);

 private:
  void exercise();
  void scheduleExercises();

  ShownPlayer model_;
  const int line_;
  size_t next_ = 0;
  std::unique_ptr<Scope> training_;
};
