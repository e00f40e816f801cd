#pragma once
#include "layout/LayoutPack.h"
#include "match/module/tactics/Board.h"

namespace match {

// A judgement over the 3D view: the way of the ball as arrows, and each stage's verdict at its player.
class BoardDrawing {
 public:
  BoardDrawing(const Board& board, Ref<LayoutPack> pack, Scope& scope);

  // For the camera as it stands. The tips keep clear of the panels.
  void draw(const Judgement& judgement, const std::vector<Ref<Node>>& panels);
  void clear();

 private:
  enum Arrow { pass, shot };
  void addArrow(Arrow kind, Point from, Point to);
  void addTip(AttackStage stage, const Verdict& verdict, Point at, std::vector<Rect>& taken);

  const Board& board_;
  const Ref<LayoutPack> pack_;
  const Ref<Container> root_, arrows_, tips_;  // in units of the design stage
  AtEnd atEnd_;
};

}  // namespace match
