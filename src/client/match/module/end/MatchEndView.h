/*
 * Declares the end screen and the small proxy that passes the question list on as a notification,
 * so that the view needs no handler for the socket.
 */
#pragma once
#include "match/controllers/MatchSession.h"
#include "match/module/end/MatchShotView.h"
#include "runtime/BaseProxy.h"
#include "runtime/BaseView.h"

namespace match {

struct MatchEndProxy : BaseProxy {
  static constexpr Notification<Value> QUESTION_LIST{"MatchEndProxy_QUESTION_LIST"};
  MatchEndProxy() : BaseProxy("MatchEndProxy") {}
  std::vector<SocketInterest> listSocketInterests() override;
  void onQuestions(const Value& rows);
};

// After the final whistle, over the match screen: the result, and either the statistics or the goals.
class MatchEndView : public BaseView {
 public:
  MatchEndView(BaseMediator& mediator, MatchSession& session);
  void release() override;

 private:
  void showScore();
  void showResult(int goalDifference);
  void arrangeButtons();
  void countDownToBracket();
  void offerFriend();
  void onTriggered(const std::string& button);
  void showList(bool goals);
  void playGoal(const MatchGreatShotsVo& goal);
  void showQuestionUI(const Value& rows);

  MatchSession& session_;
  // main_ has to stay first: the constructor takes the other two out of it, and members are
  // initialised in the order of their declaration.
  const Ref<Container> main_, statistics_, goals_;
  // Empty until the goals are first shown.
  std::optional<MatchShotView> shots_;
  // Stays 0 unless a cup's countdown runs.
  TimerId countdown_ = 0;
};

}  // namespace match
