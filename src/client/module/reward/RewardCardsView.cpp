/*
 * Shows a match's reward as cards and lets the player turn them. A tap asks RewardProxy for a
 * flip; the answer comes back as REWRD_FLIPCARD to playFanpai, which turns the card, marks it as
 * granted and counts flipsLeft_ down. Flips already stored in the reward are replayed on
 * construction, so a reopened screen shows the same state. hidden_ shrinks as its items are shown,
 * and what remains in it fills the other cards at the end.
 */
#include "module/reward/RewardCardsView.h"

#include "layout/LayoutPack.h"
#include "module/reward/RewardProxy.h"
#include "quick/closeBtn.h"
#include "quick/guide.h"
#include "quick/icons.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
constexpr int starCount = 3;

// An item that nobody knows has neither name nor icon.
void showFace(const Container& face, const Ref<RewardItemVO>& item) {
  auto known = item ? item->cfg() : nullptr;
  if (known) Quick::replaceIcon(face, item->itemId);
  face.child<Image>("imgIcon")->visible = known != nullptr;
  face.child<TextField>("tfName")->text = known ? known->name : "";
  face.child<TextField>("tfName")->shrink = true;
  face.child<TextField>("tfNum")->text = item && item->num ? "数量:" + std::to_string(item->num) : "";
}
}  // namespace

// The stars give the number of flips, at least one and at most one for each card item, up to four:
// 0 stars still give one flip, and 5 stars with four items give four.
RewardCardsView::RewardCardsView(BaseMediator& mediator, const Ref<RewardVO>& reward)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_reward_ui")),
      reward_(reward),
      flipsLeft_(std::clamp<int>(reward->star, 1, std::min<size_t>(reward->cardRewardItems.size(), 4))),
      hidden_(reward->cardRewardItems),
      deal_(ui()->child<Clip>("mc_pai")),
      leave_(ui()->child<Button>("btnLeave")),
      openAll_(ui()->child<Button>("btnOpenAll")) {
  constexpr int goalsText = 60017;
  ui()->child<Node>("imgLight")->touchable = false;  // it reaches over the top bar
  for (int i = 0; i < starCount; i++)
    ui()->child<Container>("star" + std::to_string(i))->child<Node>("imgStar")->visible = i < reward->star;
  ui()->child<TextField>("titleTf")->text = Quick::getLanguage(goalsText, reward->winGoals);
  if (flipsLeft_ > starCount) {
    ui()->child<TextField>("tfCost")->text = "三星比赛可以免费翻起所有牌";
    ui()->child<Node>("imgDiamond")->visible = false;
  }
  showFlipsLeft();
  deal();
  // Has to follow deal(), which fills cards_. Each replayed flip also lowers flipsLeft_, so only
  // the unused ones remain.
  for (const auto& flip : reward->flips) playFanpai(flip);
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  hear(RewardProxy::REWRD_FLIPCARD, &RewardCardsView::playFanpai);
  hear(RewardProxy::SETTLED, [this] { showFlipsLeft(); });
  guide("Guide1205", [] { return true; });
  guide("Guide403", [this] {
    if (leave_->enabled()) Quick::enableCloseBtn(false);
    return leave_;
  });
}

void RewardCardsView::deal() {
  size_t shown = 0;
  for (const auto& face : deal_->instances("spr_reward_face")) {
    showFace(static_cast<Container&>(*face), shown < hidden_.size() ? hidden_[shown] : nullptr);
    shown++;
  }
  // The order in which the buttons are found gives the cards their numbers: cards_[0] is card 1 in
  // a request.
  for (const auto& node : deal_->instances("btn_reward_card")) {
    auto button = std::static_pointer_cast<Button>(node);
    auto flip = button->skinSprite()->child<Clip>("mc_flip");
    flip->stopAtFrame(0);
    cards_.push_back({button, flip, std::static_pointer_cast<Container>(flip->instances("spr_reward_face").at(0))});
  }
  if (!reward_->flips.empty()) return deal_->stopAtFrame(deal_->totalFrames() - 1);  // he has seen the deal
  // With no flip made yet, the cards and the button stay locked until the deal has played to its
  // end.
  openAll_->setEnabled(false);
  deal_->touchable = false;
  deal_->completeFunction = [this] {
    deal_->touchable = true;
    openAll_->setEnabled(true);
  };
}

void RewardCardsView::onTriggered(const Node& target) {
  constexpr int tutorialItem = 3;
  auto& proxy = mediator()->proxy<RewardProxy>();
  if (&target == leave_.get()) return mediator()->back();
  if (&target == openAll_.get()) proxy.flip(reward_, RewardProxy::allCards);
  for (int card = 1; card <= std::ssize(cards_); card++) {
    if (&target != cards_[card - 1].button.get()) continue;
    // In single mode no request goes out: the tap is its own answer, with item 3 on whichever card
    // was tapped.
    if (Quick::isSingle()) return playFanpai({card, tutorialItem});
    proxy.flip(reward_, card);
  }
}

// Applies one answer, fresh or replayed. The item allCards opens everything at once; otherwise the
// card number counts from 1, and 0 turns nothing. A card is turned before it is granted, because
// grant places its mark by the icon that turn has just set.
void RewardCardsView::playFanpai(const RewardVO::Flip& flip) {
  int itemId = flip.itemId;
  if (itemId == RewardProxy::allCards) {
    flipsLeft_ = 0;
    turnRest();
    for (Card& card : cards_) grant(card);
    openAll_->setEnabled(false);
  } else if (flip.card > 0) {
    Card& card = cards_[flip.card - 1];
    auto item = make<RewardItemVO>();  // for one that no card was to hold
    item->itemId = itemId;
    // Two entries may have the same id. Only the first is removed, so the other is still there for
    // turnRest.
    if (auto held = std::ranges::find_if(hidden_, [=](auto& one) { return one->itemId == itemId; });
        held != hidden_.end()) {
      item = *held;
      hidden_.erase(held);
    }
    turn(card, item);
    grant(card);
    // Testing for exactly zero starts the timer once: going from 1 to 0 does it, a further flip to
    // -1 doesn't.
    if (--flipsLeft_ == 0) timers().after(500, scope(), [this] { turnRest(); });
  }
  showFlipsLeft();
}

void RewardCardsView::turn(Card& card, const Ref<RewardItemVO>& item) {
  card.turned = true;
  card.button->touchable = false;
  showFace(*card.face, item);
  card.flip->playFromFrame(0);
}

// The shuffled remainder is kept in the reward, so a screen reopened with it puts the same items
// on the same unpicked cards. Cards beyond the remainder get a blank face.
void RewardCardsView::turnRest() {
  auto& rest = reward_->rest;
  if (rest.empty()) rest = StringUtil::randomArr(hidden_);
  size_t next = 0;
  for (Card& card : cards_)
    if (!card.turned) turn(card, next < rest.size() ? rest[next++] : nullptr);
}

void RewardCardsView::grant(Card& card) {
  // Opening all cards also grants those turned earlier; the flag keeps them from getting a second
  // mark.
  if (std::exchange(card.granted, true)) return;
  auto icon = card.face->child<Node>("imgIcon");
  auto mark = card.face->add(mediator()->layoutPack()->createImage("img_jiangli_lingqu_xiaoguo"));
  mark->name = "imgGranted";
  mark->place(icon->x + icon->width() - mark->width() / 2, icon->y - mark->height() / 4);
}

// Brings the hint, the cards and both ways out in line with flipsLeft_. The player may leave when
// no flip is left or when the reward was refused, so this also runs on SETTLED, where flipsLeft_
// hasn't changed.
void RewardCardsView::showFlipsLeft() {
  bool done = flipsLeft_ <= 0;
  auto hint = ui()->child<TextField>("nameTf");
  hint->text = "点击获得奖励，你还可以领取" + std::to_string(flipsLeft_) + "次";
  hint->visible = !done;
  if (done) deal_->touchable = false;
  bool mayLeave = done || reward_->isRefused;
  leave_->setEnabled(mayLeave);
  Quick::enableCloseBtn(mayLeave);
}
