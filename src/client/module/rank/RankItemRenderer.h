#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/RankVO.h"

// One line of a board: a manager, or a player and whose he is.
class RankItemRenderer : public ListRow {
 public:
  explicit RankItemRenderer(Ref<LayoutPack> pack);
  void setData(const Value& item) override;

 private:
  void fillPlayer(const RankVO& row);
  void fillManager(const RankVO& row);
  void showNumber(int rank);

  Ref<LayoutPack> pack_;
  Ref<Container> content_;
};
