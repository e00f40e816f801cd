#pragma once
#include "layout/LayoutPack.h"
#include "model/wire/GuessFormationVO.h"

// A look at both sides of a fixture, on two pages that are swiped: their line-ups, and their recent results.
class LeagueFormationUI : public Container {
 public:
  enum Page { lineups, history };
  LeagueFormationUI(const LayoutPack& pack, const GuessFormationVO& fixture, const Value& homeResults,
                    const Value& awayResults);

  void toListIndex(int page, double seconds = 1);
  Ref<Node> closeButton() const { return frame_->child<Node>("closeBtn"); }
  void prepare() override;

 private:
  Ref<Container> addPage(const LayoutPack& pack, const std::string& sprite, const GuessFormationVO& fixture);
  void onTouch(const Touch& touch);

  const Ref<Container> frame_, window_, pages_;
  int page_ = lineups;
  double touchedAt_ = 0, pagesAtTouch_ = 0;
};
