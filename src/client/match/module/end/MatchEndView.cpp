/*
 * Runs the screen after a match: it shows score, result and stars, switches between statistics and
 * goals, and leads on to replay, sharing or the way out. The constructor fills it with what the
 * session knows, and a late ENDING fills score and statistics again, so those steps must bear
 * repeating. To play a goal the view hides itself rather than closing, and GREATSHOTS_END brings
 * it back. A cup's end screen has fewer buttons and, for a player with a side, moves on by itself.
 */
#include "match/module/end/MatchEndView.h"

#include "codec/Xml.h"
#include "match/models/clock.h"
#include "match/module/end/MatchOverView.h"
#include "match/module/end/guessResults.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/FriendNews.h"
#include "model/commands/FriendCmd.h"
#include "quick/PhotoUtil.h"
#include "quick/ShowAlertMessage.h"
#include "quick/guide.h"
#include "quick/icons.h"
#include "quick/matchRoad.h"
#include "quick/waiting.h"
#include "runtime/ModuleManager.h"
#include "sdk/extensions.h"
#include "utils/texts.h"

namespace match {
namespace {
constexpr int leaveText = 3015, secondsText = 3016, statisticsText = 5101, goalsText = 5102;
}

std::vector<SocketInterest> MatchEndProxy::listSocketInterests() {
  return {{Cmd::QUESTION_LIST, handler<&MatchEndProxy::onQuestions>(this)}};
}

void MatchEndProxy::onQuestions(const Value& rows) { Module::SendNotification(QUESTION_LIST, rows); }

MatchEndView::MatchEndView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_MatchEnd_ui")),
      session_(session),
      main_(ui()->child<Container>("sprMainUI")),
      statistics_(main_->child<Container>("overSpr")),
      goals_(main_->child<Container>("shotSpr")) {
  constexpr int afterTutorialMatch = 1081;
  // Steps 1079 and 1080 both go on to 1081.
  if (Quick::guideID() == 1079 || Quick::guideID() == 1080) Quick::runGuide(afterTutorialMatch);
  Quick::hideWaiting();
  Quick::hideBusy();
  session.window->setRender3D(false);
  showScore();
  arrangeButtons();
  fillStatistics(*statistics_, session, mediator.layoutPack());
  showList(false);
  timers().after(1000, scope(), [this] { offerFriend(); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  hear(MatchEndProxy::QUESTION_LIST, &MatchEndView::showQuestionUI);
  hear(MatchEvent::ENDING, [this] {  // late
    showScore();
    fillStatistics(*statistics_, session_, this->mediator()->layoutPack());
  });
  // showList comes first because it makes shots_ if it isn't there yet, and the next line needs
  // it.
  hear(MatchEvent::GREATSHOTS_END, [this] {
    showList(true);
    shots_->onPlayed();
  });
}

void MatchEndView::release() {
  // A recording still running would otherwise go on after the screen has closed.
  if (shots_ && shots_->isRecording()) RecorderUtil::stopRecord();
  RecorderUtil::hideToolbar();
  BaseView::release();
}

void MatchEndView::showScore() {
  const MatchVSInfo& header = session_.header();
  const MatchDataInfo& data = session_.data();
  auto [home, away] = session_.finalScore();
  auto board = ui()->child<Container>("infoBoardSpr"), content = board->child<Container>("content");
  auto showSide = [&](const std::string& side, const std::string& name, const std::string& emblem, int goals) {
    PhotoUtil::setEmblem(*board->child<Container>(side + "HeadSpr"), emblem.empty() ? "emblem_1000" : emblem);
    content->child<TextField>(side + "NameTf")->text = name;
    content->child<TextField>(side + "NameTf")->shrink = true;
    content->child<TextField>(side + "ScoreTf")->text = std::to_string(goals);
  };
  showSide("red", data.HomeTeam, header.homeTeamEmblem, home);
  showSide("blue", data.AwayTeam, header.awayTeamEmblem, away);
  // totalFrame is 0 until the server's ending has come; until then the full length of the match
  // data is shown.
  content->child<TextField>("timeTf")->text =
      outPutTime(header.totalFrame ? getRealFrames(header.totalFrame) : data.FullFrames, data, false);
  // Stored for the screens that follow, and written again if a late ending changes the score.
  the<Dynamic>().result = session_.goalDifference();
  showResult(the<Dynamic>().result);
}

void MatchEndView::showResult(int goalDifference) {
  auto result = main_->child<Container>("resultSpr"), stars = main_->child<Container>("starGroupSpr");
  // showScore may run twice, so what the last call added is removed first, or images and stars
  // would pile up.
  for (const auto& part : {result, stars}) {
    part->removeAll(true);
    part->touchable = false;
  }
  // A spectator has neither won nor lost, so both places stay empty.
  if (!session_.side()) return;
  auto [image, effect] = goalDifference > 0   ? std::pair{"img_win", "MatchWin"}
                         : goalDifference < 0 ? std::pair{"img_lost", "MatchLose"}
                                              : std::pair{"img_draw", "MatchDraw"};
  const LayoutPack& pack = *mediator()->layoutPack();
  result->add(pack.createImage(image))->name = image;
  // One star for each goal of the lead, three at most: a difference of 2 lights stars 1 and 2 and
  // leaves 3 grey, and a draw or a defeat lights none. They stand at x 0, 100.5 and 201, the
  // middle one 22 higher.
  for (int i = 1; i <= 3; i++) {
    auto star = stars->add(pack.createSprite("spr_bisai_xingxing"));
    star->name = (goalDifference < i ? "unlit" : "star") + std::to_string(i);
    star->place((i - 1) * 100.5, i == 2 ? -22 : 0);
    if (goalDifference < i) star->filter = Filter::gray();
  }
  if (!the<Dynamic>().isLargeMemory) return;
  Quick::playMcByName(
      "mc_effect", scope(), [place = stars.get()](const Ref<Clip>& clip) { place->add(clip, 0)->place(154, 32); },
      effect);
}

void MatchEndView::arrangeButtons() {
  int type = session_.header().matchType;
  bool cup = MatchTypeVO::isCup(type);
  bool league = type == MatchTypeVO::GUESS_MATCH;
  auto replay = main_->child<Button>("replayBtn"), toggle = main_->child<Button>("dataBtn"),
       exit = main_->child<Button>("overBtn");
  replay->visible = toggle->visible = !cup;
  main_->child<Node>("infoTf")->visible = cup && session_.side();
  main_->child<Node>("matchShareBtn")->visible = RecorderUtil::isEnabled();
  if (cup || session_.isRecord() || (league && session_.record.matchMode == Const::MATCH_Live))
    exit->setText(Quick::getLanguage(leaveText));
  if (cup && session_.side()) countDownToBracket();
  if (!league) return;
  auto party = main_->add(mediator()->layoutPack()->createButton("btn_party"));
  party->name = "btn_party";
  // Placed from the replay button before that one moves down: with replay at y 100, the party
  // button goes to 80 and replay then to 170.
  party->place(replay->x - 15, replay->y - 20);
  replay->y += 70;
  toggle->y += 50;
  exit->y += 32;
}

void MatchEndView::countDownToBracket() {
  constexpr int seconds = 5;
  // Five ticks, the first after one second: the text shows 4, 3, 2, 1 and 0, and at 0 the bracket
  // opens.
  countdown_ = timers().every(
      1000, scope(),
      [this, left = seconds]() mutable {
        main_->child<TextField>("infoTf")->text = std::to_string(--left) + Quick::getLanguage(secondsText);
        if (left == 0) Module::OpenModule("CupMatchGroupModule");
      },
      seconds);
}

void MatchEndView::offerFriend() {
  // Takes the offer out of the shared data, so that the next end screen doesn't make it again.
  Value offer = std::exchange(the<FriendNews>().addFriendData, {});
  if (offer.isNull()) return;
  auto apply = [roleId = offer[0]] { the<GameSocket>().sendData(FriendCmd::MATCH_END_APPLY_ADD_FRIEND, roleId); };
  // The dialog outlasts a cup's end screen, which leaves by itself.
  ShowAlertMessage::onShow(xml::escape(offer[1].toText()), {.ok = {the<ModuleManager>().scope, apply}});
}

void MatchEndView::onTriggered(const std::string& button) {
  if (button == "replayBtn") {
    // The shared pointer keeps the session alive until onReplayGame has returned, even if others
    // let go of it meanwhile.
    session_.shared_from_this()->playback.onReplayGame();
  } else if (button == "dataBtn" && statistics_->visible) {
    session_.packages.goOnParsePackage({scope(), [this] { showList(true); }});  // then every goal is known
  } else if (button == "dataBtn") {
    showList(false);
  } else if (button == "overBtn") {
    // Otherwise a cup's countdown could still open the bracket after he has left. With no
    // countdown the id is 0.
    timers().cancel(countdown_);
    the<LoginInfoCache>().commandMap = nullptr;  // what "btn_party" asked for may get no answer any more
    Quick::matchEnd();
  } else if (button == "btn_party") {
    mediator()->request(Cmd::QUESTION_LIST);
  } else if (button == "matchShareBtn") {
    RecorderUtil::showVideoStore();
  }
}

void MatchEndView::showList(bool goals) {
  // The list is made when the goals are first wanted, and then kept. It must not be made earlier,
  // as parsing may still add goals.
  if (goals && !shots_)
    shots_.emplace(*goals_, session_.data().GreatShots, mediator()->layoutPack(),
                   [this](const auto& goal) { playGoal(goal); });
  // Also undoes what playGoal did, since it runs when a replayed goal has ended: the view becomes
  // visible again.
  session_.window->showWeather(false);
  Quick::playBackLayer();
  visible = true;
  goals_->visible = goals;
  statistics_->visible = !goals;
  main_->child<Button>("dataBtn")->skinSprite()->child<TextField>("nameTf")->text =
      Quick::getLanguage(goals ? statisticsText : goalsText);
}

void MatchEndView::playGoal(const MatchGreatShotsVo& goal) {
  Quick::playBackLayer();
  // Merely hidden: the view has to live on to hear GREATSHOTS_END.
  visible = false;
  session_.playback.playGreatShot(goal);
}

void MatchEndView::showQuestionUI(const Value& rows) {
  // A second answer while the panel is open is ignored.
  if (ui()->findChild("questionUI")) return;
  Container& panel = *ui()->add(createGuessResults(rows, mediator()->layoutPack()));
  // The panel ends 20 above the middle and starts 100 lower, unseen. With a stage 600 high and a
  // panel of 400, y is 80 and the start 180.
  double y = (screen().cStageHeight - panel.height()) / 2 - 20;
  panel.place((screen().cStageWidth - panel.width()) / 2, y + 100);
  panel.alpha = 0;
  // The buttons beneath fade but stay in place, so they must not take touches until the panel is
  // closed.
  main_->touchable = false;
  tween(scope(), panel, 0.5).ease(ease::backOut).to(&Node::y, y).to(&Node::alpha, 1);
  tween(scope(), *main_, 0.5).to(&Node::alpha, 0);
  panel.on(Event::triggered, panel.scope(), [this, &panel](Event&) {
    main_->touchable = true;
    tween(scope(), *main_, 0.5).to(&Node::alpha, 1);
    // Comes last, because this listener belongs to the panel's own scope.
    panel.dispose();
  });
}

}  // namespace match
