#pragma once
#include "module/matchGuess/MatchGuessProxy.h"
#include "module/matchGuess/stakes.h"
#include "runtime/BaseView.h"

// The featured fixture and its stakes. Its line-ups and the last fixture's result are pages that take its place.
class MatchGuessView : public BaseView {
 public:
  explicit MatchGuessView(BaseMediator& mediator);
  bool backToDetail();  // false when no other page was shown

 private:
  void onTap(const std::string& button);
  void showPage(const Ref<Container>& page);
  void guessTeamInfo();
  void showTimer();
  void addStake(int amount);
  void openStakePanel();
  void setAmount(int amount);
  void closeStakePanel();
  MatchGuessProxy& proxy() const;

  const Ref<Container> detail_, lineups_, last_;
  Ref<Container> stakePanel_;
  const stakes::Side<GuessMatchVO>* side_ = nullptr;  // the one chosen last
  int amount_ = 0;
  TimerId countdown_ = 0;
};
