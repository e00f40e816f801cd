#pragma once
#include "match/module/tactics/Board.h"
#include "match/views/pitch/Pitch.h"

namespace match {

// The tactics board's 3D side: both teams stand in their formations, before a camera that moves along the touchline.
class BoardStage {
 public:
  BoardStage(const Board& board, MatchWindow& window, Scope& scope);  // it has the pitch until the scope ends

  void layOut();                                         // the players go to their places
  void ring(const std::optional<Judgement>& judgement);  // the attackers whom defenders go for

  void showAttack(const Judgement& judgement, std::function<void()> then);  // `then` is dropped if it is stopped
  void stopCamera();
  void pan(double distance);

 private:
  const Board& board_;
  Scope& scope_;
  Pitch& pitch_;
  const Ref<scene3d::Camera> camera_;
  std::vector<Ref<scene3d::Node>> rings_;
  AtEnd atEnd_{scope_, [this, before = camera_->fieldOfView] {
                 ring({});
                 camera_->fieldOfView = before;
               }};
};

}  // namespace match
