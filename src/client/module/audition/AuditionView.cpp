/*
 * Shows the audition from what AuditionProxy holds and sends the manager's taps back to it. The
 * screen stays hidden until a first ladder is there; after that LADDER redraws the teams, BOUGHT
 * only the remaining challenges, and a clock the countdown. One handler takes the taps and tells
 * them apart by the name of the button or by the data that fill() and showAwards() have put on it.
 */
#include "module/audition/AuditionView.h"

#include "model/Manager.h"
#include "model/table/WorldRewardVO.h"
#include "quick/Alert.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "quick/details.h"
#include "quick/icons.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"
#include "utils/WorldFrame.h"
#include "utils/format.h"

namespace {
constexpr size_t awardSlots = 4, rankSlots = 8, challengeSlots = 5;

// Gives null past the end, so a short list leaves the last slots without a team instead of
// failing.
Ref<AuditionTeamVO> entryAt(const std::vector<Ref<AuditionTeamVO>>& teams, size_t index) {
  return index < teams.size() ? teams[index] : nullptr;
}

bool isOwnTeam(const Ref<AuditionTeamVO>& team) { return team && team->roleId == Quick::roleVO()->id; }

void showTeam(const Container& slot, const Ref<AuditionTeamVO>& team) {
  slot.child<TextField>("rankNumTf")->text = std::to_string(team ? team->rank : 0);
  slot.child<TextField>("nameTf")->text = team ? team->roleName : "???";
  for (const char* field : {"rankNumTf", "nameTf"}) slot.child<TextField>(field)->shrink = true;
  slot.child<TextField>("fightValueTf")->text = std::to_string(team ? team->teamForce : 0);
  auto head = slot.child<Container>("sprHead")->child<Image>("imgHead");
  // The default head goes in first: a slot without a team keeps it, and a new team does not start
  // with the photo of the one before.
  head->texture = the<SharedPacks>().texture("img_player_head_GGG_10000");
  if (team) PhotoUtil::SetCoachHeadImage(team->headImg, head);
}
}  // namespace

AuditionView::AuditionView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_haixuan_ui")) {
  ui()->visible = false;
  showAwards();
  on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
  hear(AuditionProxy::LADDER, &AuditionView::fill);
  hear(AuditionProxy::BOUGHT, &AuditionView::updateChallengeTimes);
  the<WorldFrame>().addClock("auditionTimer", scope(), [this](double) { showCountdown(); });
  // The proxy may have its answer from before this view existed, and then no LADDER need follow to
  // fill the screen.
  if (proxy().isReady) fill();
}

void AuditionView::release() {
  if (dialog_) dialog_->dispose();
  BaseView::release();
}

AuditionProxy& AuditionView::proxy() const { return mediator()->proxy<AuditionProxy>(); }

// Puts the first item of each reward on its button and hides the buttons left over: with 3
// rewards, award4 is hidden. If the table has no such row, all four are hidden.
void AuditionView::showAwards() {
  constexpr int seasonRewards = 1001;
  auto row = WorldReward::getRewardById(seasonRewards);
  for (size_t i = 0; i < awardSlots; i++) {
    auto award = ui()->child<Button>("award" + std::to_string(i + 1));
    award->visible = row && i < row->rewards.items.size();
    if (!award->visible) continue;
    int item = row->rewards.items[i][0];
    // onTap() reads the item from here to show its details.
    award->data = item;
    Quick::replaceIcon(*award->skinSprite(), item);
  }
}

void AuditionView::fill() {
  ui()->visible = true;
  for (size_t i = 0; i < rankSlots; i++)
    showTeam(*ui()->child<Container>("rank" + std::to_string(i + 1)), entryAt(proxy().auditionRanks, i));
  for (size_t i = 0; i < challengeSlots; i++) {
    auto team = proxy().audition ? entryAt(proxy().audition->teams, i) : nullptr;
    std::string number = std::to_string(i + 1);
    auto slot = ui()->child<Container>("player" + number);
    showTeam(*slot, team);
    auto button = slot->child<Button>("playerBtn" + number);
    // The team travels with the button, so a tap challenges the one shown in this slot. Null
    // replaces an old team when the slot is empty.
    button->data = team;
    button->setEnabled(team != nullptr);
    button->setText(isOwnTeam(team) ? "我的排名" : "挑  战");
    if (auto mark = slot->findChild("s9_suozailan")) mark->visible = isOwnTeam(team);
  }
  showCountdown();
  updateChallengeTimes();
}

void AuditionView::showCountdown() {
  // Milliseconds become seconds, capped at the largest int because the cast below would be
  // undefined beyond it. With 90500 ms left this is 90.5, shown as 90 seconds.
  double seconds = std::min<double>(proxy().timeLeft() / 1000, std::numeric_limits<int>::max());
  ui()->child<TextField>("timerTf")->text =
      seconds > 0 ? "赛季倒计时" + StringUtil::formatTimes(static_cast<int>(seconds)) : "海选赛已结束";
}

void AuditionView::updateChallengeTimes() {
  const auto& audition = proxy().audition;
  // What is left is the total less those used: 10 and 7 give 3. The subtraction is done in 64
  // bits, so it can't overflow an int.
  ui()->child<TextField>("challengeTimesTf")->text =
      "当前剩余挑战次数：" + std::to_string(audition ? int64_t{audition->totalCount} - audition->count : 0);
  // A negative fee closes the sale. The button is also disabled without an audition, which
  // offerChallenges() needs, as it reads one unchecked.
  ui()->child<Button>("buyGoldBtn")->setEnabled(audition && audition->fee >= 0);
}

// The named buttons come first. What remains is taken for a challenge only if its data is a team,
// so other taps do nothing.
void AuditionView::onTap(const Node& target) {
  auto closed = [] { Engine::current().stage->ignoreSecondTap(); };  // below the rules lie the challenges
  if (target.name == "btnRule")
    dialog_ = Quick::ShowAlertTip("spr_rule_ui", {.closeBtn = {scope(), closed}, .closeBeside = true},
                                  mediator()->layoutPack().get());
  else if (target.name == "buyGoldBtn")
    offerChallenges();
  else if (target.name.starts_with("award"))
    Quick::showItemDetailUI(target.data.toInt());
  else if (auto team = target.data.record<AuditionTeamVO>())
    challenge(*team);
}

void AuditionView::challenge(const AuditionTeamVO& target) {
  if (proxy().timeLeft() <= 0) return Quick::openPrompt("赛季结束，下次再来吧");
  if (target.roleId == Quick::roleVO()->id) return Quick::openPrompt("不能挑战自己");
  // Rank 1 is the best, so a larger number is a lower place: from rank 20 the manager can
  // challenge 19 but not 21. If the own team isn't among these, the rank is not checked here.
  for (const auto& team : proxy().audition->teams)
    if (isOwnTeam(team) && target.rank >= team->rank) return Quick::openPrompt("不能挑战排名比自己低的");
  proxy().challenge(target.rank);
}

void AuditionView::offerChallenges() {
  const AuditionVO& audition = *proxy().audition;
  DialogButtons buttons{.btn1 = {scope(), [this] { proxy().buyChallengeTimes(); }}, .closeBeside = true};
  dialog_ = Quick::ShowAlertTip("spr_tiaozhan_cishu_buzu", buttons, mediator()->layoutPack().get());
  dialog_->child<TextField>("msgTf")->text =
      "是否花费" + std::to_string(audition.fee) + "钻石购买" + std::to_string(audition.buyNum) + "次挑战次数？";
}
