/*
 * Draws the cup's bracket from the shared DreamCup and keeps it up to date. The constructor flips
 * the members into their seats; openView() draws the scores for the first time, and after that
 * each GOALS does. updateScore() also refreshes the clock and calls announce(), which tells the
 * result once. The world clock drives updateTimer(), which starts the countdown clip for the last
 * five seconds and clears it afterwards.
 */
#include "module/cupMatch/CupMatchGroupView.h"

#include "codec/Xml.h"
#include "model/CurrentMatch.h"
#include "module/cupMatch/parts.h"
#include "module/cupMatch/proxies.h"
#include "quick/icons.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
enum BracketText { undecidedText = 51010, firstRoundText = 51011, secondRoundText = 51012 };
}  // namespace

CupMatchGroupView::CupMatchGroupView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      chat_(ui()->child<Container>("sprChatUI"), mediator.layoutPack()) {
  ui()->child<Button>("btnRecived")->on(Event::triggered, scope(), [](Event&) {
    // Without a reward at hand the button leads straight to the main screen.
    Module::OpenModule(the<CurrentMatch>().rewardVO ? ModuleName("RewardModule") : ModuleName("MainScreenModule"));
  });
  the<WorldFrame>().addClock("CupMatchGroupProxy_clock", scope(), [this](double time) { updateTimer(time); });
  hear(CupMatchGroupProxy::GOALS, [this] {
    // Goals that come before the opening aren't lost: they stay in DreamCup, and openView() draws
    // them.
    if (isOpened_) updateScore();
  });
  showSeats();
}

// Not earlier: the match closes just before, and drops the effects that are being loaded.
void CupMatchGroupView::openView() {
  BaseView::openView();
  isOpened_ = true;
  updateScore();
}

void CupMatchGroupView::showSeats() {
  for (int index = 0; index < cupSeats; index++) {
    Container& slot = *seat(index);
    slot.child<Clip>("kuangMc")->visible = false;
    // Puts the pivot at half the height so that the flip by scaleY turns about the middle; y moves
    // by the same amount to keep the slot in place.
    slot.pivotY = slot.bounds().y + slot.bounds().height / 2;
    slot.y += slot.pivotY;
    hideCupMarks(slot);
    showCupSlot(slot, nullptr);
    if (auto member = the<DreamCup>().seats[index])
      flipOver(slot, &Node::scaleY, [&slot, member] {
        showCupSlot(slot, member.get());
        showCupPosition(slot, *member);
      });
  }
}

void CupMatchGroupView::updateScore() {
  const DreamCup& cup = the<DreamCup>();
  // Before any score is known a blank one stands in, so the code below needs no special case; the
  // semi-final fields are hidden meanwhile.
  const CupScore score = cup.score.value_or(CupScore());
  const MatchCupVO result = cup.result();
  auto goals = [&](int match) {
    return std::to_string(score.goals[match][0]) + ":" + std::to_string(score.goals[match][1]);
  };
  for (auto [match, name] :
       {std::pair{CupScore::firstSemiFinal, "scoreTopTf"}, {CupScore::secondSemiFinal, "scoreBottomTf"}}) {
    auto field = ui()->child<TextField>(name);
    bool isDecided = score.isDecided(match);
    field->visible = cup.score.has_value();
    field->text = isDecided ? goals(match) : Quick::getLanguage(undecidedText);
    field->format.color = isDecided ? 0xFFFFFF : 0xFF0000;
    field->shrink = !isDecided;
  }
  if (result.rounds == 2) ui()->child<TextField>("scoreTf")->text = goals(CupScore::finalMatch);
  for (int index = 0; index < cupSeats; index++) {
    std::string mark = "A" + std::to_string(index + 1);
    bool isChampion = score.winner(CupScore::finalMatch) == index;
    // Seats 0 and 1 meet in match 0, seats 2 and 3 in match 1, hence index / 2. If seat 2 wins its
    // semi-final, "A3Img" shows; if it wins the final too, "A3lImg" takes its place.
    ui()->child<Node>(mark + "Img")->visible = score.winner(index / 2) == index && !isChampion;
    ui()->child<Node>(mark + "lImg")->visible = isChampion;
  }
  ui()->child<Node>("btnRecived")->visible = result.isOver();
  ui()->child<TextField>("cupTf")->text =
      Quick::getLanguage(result.fResult || result.fOtherResult ? secondRoundText : firstRoundText);
  updateTimer(the<Defined>().serverTime);
  announce();
}

void CupMatchGroupView::announce() {
  DreamCup& cup = the<DreamCup>();
  // The exchange stands last, so the flag is set just when there is something to tell. It lives in
  // DreamCup, so opening the view again doesn't repeat the news.
  if (!cup.result().fResult || cup.score->message.empty() || std::exchange(cup.isAnnounced, true)) return;
  if (!cup.result().sWin) return Quick::openPrompt(xml::escape(cup.score->message), 0xFFFF00);
  Quick::playMcByName("mc_guanjun_huode", scope(), [this](const Ref<Clip>& clip) { playInMiddle(clip, "champion"); });
}

void CupMatchGroupView::updateTimer(double serverTime) {
  constexpr int frameOfDigit[] = {120, 90, 59, 30, 0};  // 1 to 5
  int seconds = secondsUntil(the<DreamCup>().nextMatchAt.value_or(0), serverTime);
  ui()->child<TextField>("timeTf")->text = Quick::convertToMS(seconds);
  // Dropping the scope gives up a clip that is still loading, and clearing both members lets the
  // next match have a countdown of its own.
  if (seconds < 1 || seconds > std::ssize(frameOfDigit)) {
    countdown_ = nullptr;
    if (digits_) std::exchange(digits_, nullptr)->dispose();
    return;
  }
  int frame = frameOfDigit[seconds - 1];
  // Each tick sets the clip back in step with the server's time: 3 seconds left means
  // frameOfDigit[2], frame 59.
  if (digits_) digits_->playFromFrame(frame);
  // countdown_ is set at once but digits_ not until the clip has loaded, so ticks in between don't
  // load it again.
  if (!countdown_) startCountdown(frame);
}

void CupMatchGroupView::startCountdown(int frame) {
  countdown_ = std::make_unique<Scope>();
  auto loaded = [this, frame](const Ref<Clip>& clip) {
    playInMiddle(digits_ = clip, "countdown");
    clip->playFromFrame(frame);
  };
  Quick::playMcByName("mc_effect", *countdown_, loaded, "formation_daojishi");
  const MatchCupVO result = the<DreamCup>().result();
  for (int index = 0; index < cupSeats; index++) {
    auto flash = seat(index)->child<Clip>("kuangMc");
    // The frames flash just at the two seats of this manager's own match, myPosition and
    // opPosition.
    flash->visible = index == result.myPosition || index == result.opPosition;
    flash->playFromFrame(0);
  }
}

// Once, in the middle of the bracket.
void CupMatchGroupView::playInMiddle(const Ref<Clip>& clip, const std::string& clipName) {
  add(clip)->name = clipName;
  clip->place(screen().cStageWidth / 2, screen().cStageHeight / 2);
  clip->touchable = clip->loop = false;
  // The clip holds this function, so the function holds a plain reference; a Ref would keep the
  // clip alive through itself. It is hidden, not disposed, because digits_ may still point to it.
  clip->completeFunction = [&clip = *clip] { clip.visible = false; };
}
