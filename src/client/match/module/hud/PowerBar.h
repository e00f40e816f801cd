#pragma once
#include <optional>

#include "layout/LayoutPack.h"
#include "match/models/MatchVSInfo.h"

namespace match {

// The tug of war between the powers of both teams, and how far each has moved from where it began.
class PowerBar {
 public:
  PowerBar(Container& board, const LayoutPack& pack, const MatchVSInfo& header);

  void setTeamPower(std::optional<int> home, std::optional<int> away, bool withEffect);  // none: that side stays

 private:
  void moveKnob(double x);
  void showTexts();

  const LayoutPack& pack_;
  const MatchVSInfo& header_;
  const Ref<Container> bar_;
  const Ref<Node> knob_;
  const Ref<TextField> homeText_, awayText_;
  int home_ = 0, away_ = 0;
  std::unique_ptr<Scope> moving_;
};

}  // namespace match
