/*
 * Builds the match screen and passes the session's events on to its parts: boards, power, morale,
 * skills, chat, lanes and the leave button. The constructor fills in what is known beforehand and
 * subscribes through hearMatch. After that setMatchMode decides what each mode shows, and the end
 * of the opening animation brings in the boards and allows touches. Questions exist only in
 * guessing matches, and the drum only for viewers of other matches, so both are tested before use.
 */
#include "match/module/hud/MatchView.h"

#include "match/module/hud/banners.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Room.h"
#include "quick/PhotoUtil.h"
#include "quick/guide.h"
#include "utils/Log.h"

namespace match {

// Members are initialised in the order of their declaration, and later ones use earlier ones:
// scoreLine_ needs top_, clock_ needs scoreLine_, skills_ needs power_, and lanes_ takes its
// button from chat_.panel.
MatchView::MatchView(BaseMediator& mediator, MatchSession& session)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_match_ui")),
      session_(session),
      pack_(mediator.layoutPack()),
      top_(board("infoBoardSpr")),
      bottom_(board("bottomBoardSpr")),
      scoreLine_(top_->child<Container>("content")),
      clock_(scoreLine_->child<TextField>("timeTf")),
      controlBtn_(board("leftBottomSpr")->child<Container>("btn_match_formation")->child<Button>("controlBtn")),
      boards_(*ui()),
      power_(*top_, *pack_, session.header()),
      morale_(bottom_->child<Container>("redBarSpr")),
      skills_(*ui(), *pack_, session, power_),
      chat_(bottom_->child<Container>("chatBoardSpr"), board("leftBottomSpr")->child<Button>("speakBtn"), pack_,
            session),
      lanes_(*top_->child<Container>("barrageGroupSpr"), chat_.panel->child<Button>("barrageBtn"), *pack_, session),
      leave_(board("leftBottomSpr")->child<Button>("matchOverBtn"), session, [this] { touchable = false; }) {
  touchable = false;  // until frames are played
  if (session.header().showGuess())
    questions_.emplace(*pack_, session);
  else if (session.isViewer())
    addDrum();
  // Must come before the calls of showViewers, which makes a corner's ground visible again once
  // there is a count.
  for (const char* corner : {"leftTopSpr", "rightTopSpr"}) board(corner)->child<Node>("ground")->visible = false;
  const auto& room = the<Room>().matchBasisInfo;  // the login may bring an empty one
  if (room && (room->matchState != MatchBasisInfoVO::NONE || room->maxViewerNum)) {
    // Set first, because showViewers prints it after the slash.
    mostViewers_ = room->maxViewerNum;
    showViewers(1, room->homeViewerNum);
    showViewers(2, room->awayViewerNum);
  }
  showTeams();
  wireButtons();
  hearMatch();
  addGuideHooks();
}

// The dialog and the match UI layer lie outside this view, so they are cleared here before the
// base releases it.
void MatchView::release() {
  questions_.reset();
  chat_.hide();
  leave_.withdrawQuestion();
  layers().layerMatchUI->removeAll(true);
  BaseView::release();
}

void MatchView::updateLayout() {
  // Only the first call passes: the shifts below are relative, and a second one would move
  // everything again.
  if (std::exchange(anchored_, true)) return;
  boards_.anchor({x, y});
  // The top and bottom boards are anchored only vertically, so these two children are moved left
  // by the margin on their own.
  chat_.panel->x -= x;
  top_->child<Node>("barrageGroupSpr")->x -= x;
}

void MatchView::showTeams() {
  auto show = [this](const std::string& color, const std::string& name, const std::string& emblem, int clothes) {
    auto label = scoreLine_->child<TextField>(color + "NameTf");
    label->text = name;
    label->shrink = true;
    PhotoUtil::setEmblem(*top_->child<Container>(color + "HeadSpr"), emblem);
    auto kit = top_->child<Button>(color + "ClothBtn");
    kit->touchable = false;
    PhotoUtil::getClothBar(clothes, *kit->skinSprite(), 0.5, 0.5);
  };
  const MatchHead& head = session_.data();
  show("red", head.HomeTeam, session_.header().homeTeamEmblem, head.HomeClothes);
  show("blue", head.AwayTeam, session_.header().awayTeamEmblem, head.AwayClothes);
}

void MatchView::addDrum() {
  const auto& room = the<Room>().matchBasisInfo;
  // Viewer type 1 supports the home side; any other type, or a room without match info, means the
  // away side.
  int64_t supported = room && room->viewerType == 1 ? session_.header().homeRoleId : session_.header().awayRoleId;
  drum_.emplace(*bottom_, *pack_, morale_, [this, supported] {
    the<GameSocket>().sendData(Cmd::MATCH_ZHUWEI, Value::list({session_.playback.frameIndex() - 1, supported}));
  });
  morale_.sprite->child<TextField>("titleTf")->text = "助威";
}

void MatchView::wireButtons() {
  constexpr int cameraModes = 4;
  on(Event::triggered, scope(), [](Event& tap) { Quick::logs(" 比赛中点击: " + tap.target->name); });
  for (const auto& button : {controlBtn_, chat_.speakBtn}) {
    // The skin follows from the button's name: controlBtn gets "spr_resting_controlBtn". Both
    // buttons show it while disabled.
    button->setDisabledSkin(pack_->createSprite("spr_resting_" + button->name));
    button->textSize = 25;
    button->textColor = 0xFF6600;
  }
  controlBtn_->on(Event::triggered, scope(), [](Event&) {
    Module::OpenModule("MatchTacticsModule", {{"module", "MatchModule"}});
  });
  board("leftBottomSpr")->child<Button>("cameraBtn")->on(Event::triggered, scope(), [](Event&) {
    // Runs 0, 1, 2, 3 and then 0 again.
    the<Dynamic>().cameraMode = (the<Dynamic>().cameraMode + 1) % cameraModes;
  });
  // The handler takes its own copy of type, as the loop's variables are gone by the time of a tap;
  // the literals they point to remain.
  for (auto [button, type] : {std::pair{"chakanBtn", "CHAKAN"}, {"tishiBtn", "TISHI"}})
    top_->child<Button>(button)->on(Event::triggered, scope(), [this, type = type](Event&) {
      Module::OpenModule("MatchAdditionalModule", {{"matchId", session_.header().matchId}, {"openType", type}});
    });
}

void MatchView::hearMatch() {
  using namespace MatchEvent;
  constexpr int tacticsRestSeconds = 30;
  hear(MODE_SET, [this](int mode) { setMatchMode(mode); });
  hear(MATCH_START, [this] { hideForTutorial(); });
  hear(OPENING_ANIMATION_END, [this] { onPlaybackStart(); });
  hear(FRAME_PLAYED, [this] { skills_.updateSkillStatus(); });
  hear(OUTPUT_TIME, &MatchView::showTime);
  hear(OUTPUT_SCORE, [this] { showScore(); });
  hear(OUTPUT_MORALE, [this](const Morale& morale) {
    // Morale below zero counts as 0, for the bar and for the skill slots alike.
    morale_.show(std::max(0, morale.value), morale.maximum);
    skills_.slots.setMorale(std::max(0, morale.value));
  });
  hear(OUTPUT_POWER, [this](const Power& power) { power_.setTeamPower(power.home, power.away, power.withEffect); });
  hear(PLAY_EFFECT, [this](const Effect& effect) { skills_.playEffect(effect); });
  hear(LOCKED, [this] { lockControlBtn(); });
  hear(MATCH_OVER, [this] { onMatchOver(); });
  hear(GREATSHOTS_END, [this] { onMatchOver(); });
  hear(SHOW_LAYOUT, [this](bool shown) {
    if (shown) return boards_.show();
    boards_.hide();
    chat_.hide();
  });
  hear(SHOW_BANNER, [this](int id) {
    // No banner is shown while the user is in the tactics.
    if (!the<Dynamic>().inTactics) showBanner(id, scope());
  });
  hear(OTHER_SKIP, [this] { leave_.onOtherSkip(); });
  hear(VIEWER_NUM_UPDATE, [this](const Value& viewers) { showViewers(viewers[0].toInt(), viewers[1].toInt()); });
  hear(SHOW_QUESTION, [this](const Value& question) {
    // There are no questions in matches without guessing, nor after onMatchOver has dropped them.
    if (questions_) questions_->showQuestionUI(question);
  });
  hear(TACTICS_SET_END, [this] {
    // A cool-down enables the button when it ends, which would undo a lock.
    if (!session_.isLock) controlBtn_->setCoolTime(tacticsRestSeconds);
  });
}

void MatchView::setMatchMode(int mode) {
  const MatchVSInfo& header = session_.header();
  // Only a live match can be managed, and only by a user who has a side. In a replay manages and
  // single are both false, which hides the control and attack buttons.
  const bool live = mode == Const::MATCH_Live, manages = live && session_.side(), single = live && Quick::isSingle();
  const bool hasSkills = skills_.slots.isSkillInit();
  // Undoes the hiding in onMatchOver, so the same view can serve the mode that follows.
  visible = true;
  controlBtn_->visible = single || (manages && header.showTeam());
  skills_.attackBtn->visible = manages && header.showSkill();
  // The slots need more than the attack button does: the skills must have been set up, too.
  skills_.slots.sprite->visible = skills_.attackBtn->visible && hasSkills;
  // A manager sees the bar unless the match has guessing, and anyone else only with a drum, whose
  // gauge it is. A single match with skills hides it in either case.
  morale_.sprite->visible = live && !(single && hasSkills) && (manages ? !header.showGuess() : drum_.has_value());
  for (const char* button : {"matchOverBtn", "cameraBtn"})  // a highlight is short, and seen from the goal's side
    board("leftBottomSpr")->child<Node>(button)->visible = mode != Const::MATCH_GreatShots_On_Over;
  chat_.speakBtn->visible = lanes_.barrageBtn->visible = live;
  for (const char* popUp : {"chakanBtn", "tishiBtn"}) top_->child<Node>(popUp)->visible = live;
  if (drum_) drum_->daguBtn->visible = live;
  // A replay or highlight starts without the clock and icons of what was played before; other
  // modes keep them.
  if (mode != Const::MATCH_Replay && mode != Const::MATCH_GreatShots_On_Over) return;
  clock_->text.clear();
  skills_.removeAllSkillStatus();
}

void MatchView::onPlaybackStart() {
  // In single mode the view stays untouchable even after the animation.
  touchable = !Quick::isSingle();
  boards_.show();
}

void MatchView::onMatchOver() {
  visible = false;
  chat_.hide();
  leave_.withdrawQuestion();
  // From here on, late questions and clock times find no questions_ and are ignored.
  questions_.reset();
  layers().layerMatchUI->removeAll(true);
}

void MatchView::showTime(const std::string& time) {
  clock_->text = time;
  // The times of a replay go to the clock only, and don't drive the questions again.
  if (questions_ && session_.playback.mode() == Const::MATCH_Live) questions_->timeUpdate(secondsOf(time));
}

void MatchView::showScore() {
  scoreLine_->child<TextField>("redScoreTf")->text = std::to_string(session_.playback.redScore);
  scoreLine_->child<TextField>("blueScoreTf")->text = std::to_string(session_.playback.blueScore);
}

void MatchView::showViewers(int side, int count) {
  // Side 1 is the left corner, any other value the right. With 12 viewers and a maximum of 50 it
  // reads "12/50".
  auto corner = board(side == 1 ? "leftTopSpr" : "rightTopSpr");
  corner->child<Node>("ground")->visible = true;
  corner->child<TextField>("watchTf")->text = std::to_string(count) + "/" + std::to_string(mostViewers_);
}

void MatchView::lockControlBtn() {
  skills_.slots.lock();
  // Closed before the buttons are disabled, since a message sent from an open panel would start
  // the chat button's cool-down.
  chat_.hide();
  for (const auto& button : {controlBtn_, chat_.speakBtn, skills_.attackBtn}) {
    button->setCoolTime(0);  // a count-down would enable it again
    button->setEnabled(false);
  }
}

}  // namespace match
