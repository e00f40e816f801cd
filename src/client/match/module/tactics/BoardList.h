#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "match/module/tactics/Board.h"

namespace match {

// The board's choices: routines on the attack tab, stances on the defence tab. A tap writes the draft.
class BoardList {
 public:
  BoardList(Board& board, Container& place, Ref<LayoutPack> pack, std::function<void()> changed);

  void fill();
  Ref<Node> row(size_t index) const;  // null when there is none

 private:
  int chosenId() const { return board_.attacks ? board_.draft.useAttackStyleId : board_.draft.useStanceId; }

  Board& board_;
  const Ref<WidgetList> list_;
};

}  // namespace match
