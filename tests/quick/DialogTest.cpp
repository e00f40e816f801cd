/*
 * Shows dialogs in both ways the game has, the animated one and the launcher's own alert, and taps
 * them like a player. Callbacks write their names into one list, so a test sees which dialogs
 * answered, in which order and how often. Time moves by pass(), which lets a dialog finish opening
 * before it is tapped. Many tests end by asking whether the screens below take touches again, as a
 * dialog blocks them while it stands.
 */
#include "model/table/TitleVO.h"
#include "quick/Alert.h"
#include "quick/LauncherParts.h"
#include "quick/QuickTest.h"
#include "quick/ShowAlertMessage.h"
#include "quick/details.h"
#include "runtime/Module.h"
#include "utils/daily.h"

using testing::ElementsAre;

struct DialogTest : QuickTest {
  std::vector<std::string> answers;

  // The answer is recorded at the moment the callback runs, so a dialog that vanishes silently
  // leaves no trace in the list.
  Callback<> say(const std::string& answer) {
    return {scope, [this, answer] { answers.push_back(answer); }};
  }
  Dialog dialog(Dialog::Style style = Dialog::YES_NO, const std::string& what = "") {
    return {.style = style, .ok = say(what + "ok"), .cancel = say(what + "cancel")};
  }
  // With alwaysOk the ok callback runs even when a later dialog pushes this one away unread.
  Dialog notice() { return {.style = Dialog::YES, .ok = say("notice ok"), .alwaysOk = true}; }
  // Empties the list too, so the next check sees just what came after this call.
  std::vector<std::string> takeAnswers() { return std::exchange(answers, {}); }

  void bringLauncherAlert() {
    auto alert = load("Infomation.bxa")->createSprite("spr_alert_ui");
    alert->place(568, 384);
    the<LauncherParts>().alertUI = alert;
  }
};

TEST_F(DialogTest, EachStyleHasItsAnswersAndGivesOne) {
  struct Case {
    Dialog::Style style;
    const char* tapped;  // null: beside the panel
    const char* answer;  // null: it stays open
  } cases[] = {
      {Dialog::YES_NO, "btnOk", "ok"},        {Dialog::YES_NO, "btnCancel", "cancel"},
      {Dialog::YES_NO, "closeBtn", "cancel"}, {Dialog::YES_NO, nullptr, nullptr},
      {Dialog::YES, "alert_msg", "ok"},       {Dialog::YES, nullptr, "ok"},
      {Dialog::NO, "btnCancel", "cancel"},    {Dialog::NO, nullptr, nullptr},
      {Dialog::NONE, "alert_msg", nullptr},
  };
  for (const auto& [style, tapped, answer] : cases) {
    SCOPED_TRACE(testing::Message() << "style " << style << ", " << (tapped ? tapped : "beside"));
    ShowAlertMessage::onShow("确定？", dialog(style));
    pass(0.5);
    auto button = tapped ? find(tapped) : nullptr;
    // The point is taken before the first tap, because that tap may remove the button.
    Point at = button ? middle(*button) : Point{20, 20};
    tap(at);
    // The second tap hits the same place while the dialog is closing and must not bring a second
    // answer.
    tap(at);
    pass(0.5);
    EXPECT_EQ(ShowAlertMessage::current() == nullptr, answer != nullptr);
    EXPECT_EQ(takeAnswers(), answer ? std::vector<std::string>{answer} : std::vector<std::string>());
    // A dialog left open would still stand there when the next style is shown.
    if (!answer) ShowAlertMessage::current()->dispose();
    EXPECT_TRUE(screensTakeTouch());
  }
}

TEST_F(DialogTest, OnlyAnOpenedDialogTakesTaps) {
  ShowAlertMessage::onShow("确定？", dialog(Dialog::YES));
  // Opening ends somewhere between 0.2 and 0.4 seconds: the same tap is ignored at the first
  // moment and taken at the second.
  pass(0.2);
  tap(Point{568, 384});
  EXPECT_TRUE(ShowAlertMessage::current());
  pass(0.2);
  tap(Point{568, 384});
  EXPECT_FALSE(ShowAlertMessage::current());
}

TEST_F(DialogTest, ACountdownEndsWithoutAnAnswer) {
  ShowAlertMessage::onShowDialogue("友谊赛邀请", 15, dialog());
  pass(0.5);
  EXPECT_EQ(textOf("alert_msg"), "友谊赛邀请\n15秒");
  pass(1);
  EXPECT_EQ(textOf("alert_msg"), "友谊赛邀请\n14秒");
  // 0.5 + 1 + 14 = 15.5 seconds have passed, so the 15 of the countdown are over.
  pass(14);
  EXPECT_FALSE(find("alert_msg"));
  EXPECT_THAT(answers, ElementsAre());
}

TEST_F(DialogTest, ClosedWhileItOpensItLeavesTheScreensAlive) {
  ShowAlertMessage::onShowDialogue("友谊赛邀请", 15, dialog());
  pass(0.1);
  ShowAlertMessage::hideDialogue();
  // Long enough for the opening to have ended, had it gone on after the hiding.
  pass(0.5);
  EXPECT_TRUE(screensTakeTouch());
  ShowAlertMessage::onShow("确定？", dialog());
  pass(0.5);
  ShowAlertMessage::hideDialogue();  // that is none
  EXPECT_TRUE(ShowAlertMessage::current());
}

TEST_F(DialogTest, TheTopmostIsAnsweredAndNoticesBelowGoOn) {
  ShowAlertMessage::onShow("网络异常", notice());
  ShowAlertMessage::onShow("操作失败", dialog(Dialog::YES, "unread "));
  ShowAlertMessage::onShow("购买？", dialog(Dialog::YES_NO, "buy "));
  ShowAlertMessage::onShow("离开？", dialog(Dialog::YES_NO, "leave "));
  pass(0.5);
  tap("btnCancel");
  pass(0.5);
  // One tap clears all four: "unread" and "buy" were replaced without an answer, while the notice
  // gave its ok when it was covered.
  EXPECT_THAT(answers, ElementsAre("notice ok", "leave cancel"));
  EXPECT_FALSE(find("alert_msg"));
}

TEST_F(DialogTest, HoldingOkOfADiamondDialogConfirmsTheOnesAfterIt) {
  auto ask = [&](bool costsDiamonds) {
    Dialog buy = dialog();
    buy.costsDiamonds = costsDiamonds;
    Alert::AlertNative("花费50钻石？", buy);
    pass(0.5);
  };
  ask(false);
  hold(middle(*find("btnOk")), 0.6);  // too long for a tap, and of no meaning here
  tap("btnOk");
  pass(0.5);
  ask(true);
  hold(middle(*find("btnOk")), 0.6);
  // The single ok is from the tap on the first dialog; the hold has not answered the second one,
  // which still needs its tap.
  EXPECT_THAT(takeAnswers(), ElementsAre("ok"));
  tap("btnOk");
  pass(0.5);
  EXPECT_THAT(takeAnswers(), ElementsAre("ok"));
  // From here on a dialog that costs diamonds isn't shown and its ok runs at once, in AlertNative
  // and in AlertUI, where btn2 is the confirming button. Others still ask.
  ask(true);
  EXPECT_FALSE(find("alert_msg"));
  EXPECT_FALSE(Alert::AlertUI("spr_jinbi_buzu", {.btn2 = say("ok"), .costsDiamonds = true}));
  EXPECT_THAT(takeAnswers(), ElementsAre("ok", "ok"));
  EXPECT_TRUE(screensTakeTouch());
  ask(false);
  EXPECT_TRUE(find("alert_msg"));
}

TEST_F(DialogTest, ItsSwitchSilencesADialogForTheDay) {
  Quick::openRoleStore(7);
  const std::string name = "spr_shaodang_changshu_goumai";
  auto pack = load("module/ui/CoachMatch.bxa");
  Alert::AlertUI(name, {.closeBtn = say("closed")}, pack.get());
  EXPECT_FALSE(screensTakeTouch());
  Point block = middle(*find("imgBlock"));
  engine().touch(1, TouchPhase::began, block);
  // The switch is dragged 60 to the right. The day is recorded when the dialog closes, not when
  // the switch moves.
  engine().touch(1, TouchPhase::moved, block + Point{60, 0});
  engine().touch(1, TouchPhase::ended, block + Point{60, 0});
  EXPECT_FALSE(Quick::isRecordDate(name));
  tap("closeBtn");
  EXPECT_THAT(answers, ElementsAre("closed"));
  EXPECT_TRUE(screensTakeTouch());
  EXPECT_TRUE(Quick::isRecordDate(name));
  engine().loop.clock.advance(24 * 3600 * 1000);
  EXPECT_FALSE(Quick::isRecordDate(name));
}

// As a return to the login does.
TEST_F(DialogTest, WhoeverClearsAwayAllDialogsFreesTheScreens) {
  ShowAlertMessage::onShow("确定？", dialog());
  Alert::AlertUI("spr_jinbi_buzu");
  Alert::lackOfGold();
  Quick::showGetNewTitleUi(rows<TitleVO>().at(0)->id);
  // Takes the dialogs off their layer without closing them one by one, so the block on the screens
  // has to be lifted by their removal.
  layers().layerTip->removeAll(true);
  EXPECT_TRUE(screensTakeTouch());
  // Gives animations and timers of the removed dialogs time to run out; none may block the screens
  // again or answer.
  pass(5);
  EXPECT_TRUE(screensTakeTouch());
  EXPECT_THAT(answers, ElementsAre());
}

TEST_F(DialogTest, TheLaunchersAlertWorksWhileTheGameIsLocked) {
  bringLauncherAlert();
  // With the root locked the alerts go to the launcher's panel, which can be tapped at once,
  // without a pass() for its opening.
  Module::EnabledRoot(false, scope);
  Alert::AlertNative("连接失败", notice());
  Alert::AlertNative("操作失败", dialog(Dialog::YES, "unread "));
  Alert::AlertNative("重新连接？", dialog(Dialog::YES_NO, "again "));
  EXPECT_THAT(takeAnswers(), ElementsAre("notice ok"));
  Alert::AlertNative("离开？", dialog(Dialog::YES_NO, "leave "));
  EXPECT_EQ(textOf("alert_msg"), "离开？");
  tap("btnOk");
  // The panel has gone with the first tap, so this one must not add an answer.
  tap(Point{568, 384});
  EXPECT_THAT(takeAnswers(), ElementsAre("leave ok"));
  EXPECT_FALSE(find("alert_msg"));
  Module::EnabledRoot();
  EXPECT_TRUE(screensTakeTouch());
}

TEST_F(DialogTest, AHoldOnTheLaunchersAlertCountsOnlyWhereDiamondsAreSpent) {
  bringLauncherAlert();
  Dialog buy = dialog();
  buy.costsDiamonds = true;
  Alert::AlertNative("花费50钻石？", buy);
  tap("btnCancel");
  Alert::AlertNative("离开？", dialog());
  // The panel showed a diamond dialog just before. That must not carry over: a hold here doesn't
  // confirm later purchases, as the next one still asks.
  hold(middle(*find("btnOk")), 0.6);
  takeAnswers();
  Alert::AlertNative("花费50钻石？", buy);
  EXPECT_TRUE(find("alert_msg"));
  // Unlike on the animated dialog, the hold itself gives the ok here; the purchase after it is
  // then confirmed unseen.
  hold(middle(*find("btnOk")), 0.6);
  EXPECT_THAT(takeAnswers(), ElementsAre("ok"));
  Alert::AlertNative("花费50钻石？", buy);
  EXPECT_THAT(takeAnswers(), ElementsAre("ok"));
}
