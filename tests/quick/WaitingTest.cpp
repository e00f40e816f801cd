/*
 * Follows the waiting display through time: touches are blocked at once, then come a spinner, a
 * tip and at last a message that the user has to close. Waiting, loading and busy are separate
 * reasons that each need their own hiding. What happens after the message is closed depends on
 * whether a request is still open in LoginInfoCache.
 */
#include "model/table/DescriptionInfo.h"
#include "quick/QuickTest.h"
#include "quick/tips.h"
#include "quick/waiting.h"
#include "socket/GameSocket.h"

struct WaitingTest : QuickTest {
  bool spinner() { return find("mc_loading") != nullptr; }
  // Puts a request in place whose answer never comes. Without it, closing the message ends the
  // waiting.
  void leaveUnanswered() {
    auto request = make<CommandData>();
    request->commandId = 1100;
    request->sequence = 1;
    the<LoginInfoCache>().commandMap = request;
  }
};

TEST_F(WaitingTest, TheLongerItTakesTheMoreTheUserIsTold) {
  Quick::showWaiting();
  EXPECT_FALSE(screensTakeTouch());
  pass(0.4);
  EXPECT_FALSE(spinner());
  pass(0.2);
  EXPECT_TRUE(spinner());
  EXPECT_EQ(textOf("tipTf"), "");
  pass(0.5);
  EXPECT_NE(textOf("tipTf"), "");
  // 1.1 s have passed so far. This leads to 8.3 s and the next step to 8.9 s, so the message has
  // to appear between the two.
  pass(7.2);
  EXPECT_FALSE(find("alert_msg"));
  pass(0.6);
  EXPECT_EQ(textOf("alert_msg"), Quick::getLanguage(3099));
  Quick::hideWaiting();
  EXPECT_FALSE(spinner());
  tap("alert_msg");
  pass(0.5);
  EXPECT_TRUE(screensTakeTouch());
}

TEST_F(WaitingTest, AQuickAnswerShowsNothing) {
  Quick::showWaiting();
  pass(0.4);
  Quick::hideWaiting();
  EXPECT_TRUE(screensTakeTouch());
  pass(2);
  EXPECT_FALSE(spinner());
}

TEST_F(WaitingTest, EachOfThreeReasonsIsEndedByOneHiding) {
  Quick::showWaiting();
  // The same reason twice doesn't add up: the single hideWaiting() below ends both.
  Quick::showWaiting();
  Quick::showLoading();
  Quick::showBusy();
  pass(1);
  Quick::hideWaiting();
  Quick::hideLoading();
  EXPECT_TRUE(spinner());
  EXPECT_FALSE(screensTakeTouch());
  Quick::hideBusy();
  EXPECT_FALSE(spinner());
  EXPECT_TRUE(screensTakeTouch());
}

TEST_F(WaitingTest, TipsAreNamedByNumberOrSaidByTheScreen) {
  struct Case {
    const char* tip;
    std::string shown;
  } cases[] = {{"30", "30"}, {"正在入场，请稍候", "正在入场，请稍候"}};
  // A tip given as a number is looked up in the tables, so its expected text comes from there; any
  // other tip is shown as it is.
  cases[0].shown = DescriptionInfoCache::getDescriptionStringById(Quick::getTipsInfoById(30)->description);
  for (const auto& [tip, shown] : cases) {
    Quick::showBusy(true, tip, 0);
    pass(0.1);
    EXPECT_EQ(textOf("tipTf"), shown);
    Quick::hideBusy();
  }
}

TEST_F(WaitingTest, NothingToWaitForEndsIt) {
  Quick::showWaiting();
  pass(9);
  tap("alert_msg");
  pass(0.5);
  EXPECT_TRUE(screensTakeTouch());
}

TEST_F(WaitingTest, ARequestWithoutAnswerIsGivenUpAtTheFifthTime) {
  leaveUnanswered();
  Quick::showWaiting();
  pass(0.5);
  // After the first round, the 0.5 s behind each tap and the 8.5 s here make 9 s again, since the
  // watch starts anew when the message is closed.
  for (int time = 1; time <= 4; time++) {
    pass(8.5);
    ASSERT_EQ(textOf("alert_msg"), Quick::getLanguage(3099)) << time;
    tap("alert_msg");
    pass(0.5);
    ASSERT_FALSE(find("alert_msg"));
    ASSERT_FALSE(screensTakeTouch());
  }
  pass(8.5);
  EXPECT_EQ(textOf("alert_msg"), Quick::getLanguage(3100));
  EXPECT_FALSE(the<LoginInfoCache>().commandMap);
}

// The user asks to leave while he is told that it takes long, and then stays.
TEST_F(WaitingTest, AQuestionOverTheMessageDoesntEndTheWatch) {
  leaveUnanswered();
  Quick::showWaiting();
  pass(9);
  client->askToLeave();
  pass(0.5);
  tap("btnCancel");
  pass(9);
  EXPECT_EQ(textOf("alert_msg"), Quick::getLanguage(3099));
}
