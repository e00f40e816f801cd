#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/wire/GuessBetVO.h"
#include "module/league/Bet.h"

// A bet in the list.
struct BetEntry : Record {
  Ref<GuessBetVO> bet;
  std::optional<league::Fixtures> picks;  // while it is unfolded
  Fields fields() const override { FIELDS(bet); }
};

// What has come of a bet, and its picks below it.
class LeagueResultRender : public ListRow {
 public:
  explicit LeagueResultRender(const LayoutPack& pack);
  void setData(const Value& item) override;

 private:
  void showStatus(const GuessBetVO& bet);
  void showPrize(const GuessBetVO& bet);
  void addPick(const LeagueRenderVO& fixture);

  const LayoutPack& pack_;
  const Ref<Container> ui_, detail_;
};
