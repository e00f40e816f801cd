/*
 * Runs a sweep from choosing the count to claiming the rewards, with `state_` deciding what `draw`
 * shows. `prepare` asks for the counts, whose arrival opens the choice; `start` sends the sweep
 * and waits; `showResults` reveals the matches row by row; and `onClaimed` goes back to the choice
 * or closes the panel. The results live in the shared `Sweeps`, so they outlast this panel and can
 * be shown by a later one. Its `unsettled` flag marks a sweep or claim whose outcome is uncertain,
 * and `onCounts` then claims again.
 */
#include "module/coachMatch/SweepPanel.h"

#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/Sweeps.h"
#include "model/refusal.h"
#include "model/table/DiamondBuyingInfo.h"
#include "model/table/ItemVO.h"
#include "model/table/JoinConditionLibInfo.h"
#include "model/table/MatchTypeVO.h"
#include "module/coachMatch/rows.h"
#include "quick/Alert.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/Log.h"
#include "utils/daily.h"
#include "utils/texts.h"

namespace {
enum SweepText { purchasesLeft = 21140, staminaNeeded = 21141, purchasePrice = 21142, doubleClaimPrice = 21144 };
const char* const tooFewSweeps = "当前扫荡次数不足，可消耗钻石增加扫荡场数！";

std::vector<Ref<PveSweepVO>>& heldResults() { return the<Sweeps>().pveSweepList; }
}  // namespace

// Adds up equal items over the matches: 2 and 3 of the same item become one entry ending in "*5;".
// An item without a row appears under its id, and no items at all give "无".
std::string rewardSummary(std::span<const Ref<PveSweepVO>> matches) {
  std::map<std::string, int64_t> sums;  // in the order of the ids as texts
  for (const auto& match : matches)
    for (const Value& item : match->rewardItems.items())
      sums[std::to_string(item.member("itemId").toInt())] += item.member("num").toInt();
  std::string summary;
  for (const auto& [id, sum] : sums) {
    auto item = rowBy<&ItemVO::id>(std::stoi(id));
    summary += (item ? item->name : id) + "*" + std::to_string(sum) + ";";
  }
  return summary.empty() ? "无" : summary;
}

SweepPanel::SweepPanel(Ref<LayoutPack> pack, Ref<Node> map, CoachMatchProxy& proxy)
    : pack_(std::move(pack)),
      ui_(pack_->createSprite("spr_shaodang_jieguo")),
      choice_(ui_->child<Container>("sprTishi")),
      results_(ui_->child<Container>("sprWancheng")),
      map_(std::move(map)),
      list_(
          listIn<CoachMatchRewardItemRenderer>(*results_->child<Container>("sprList"), pack_, 0, WidgetList::VERTICAL)),
      proxy_(proxy),
      scope_(ui_->scope()) {
  ui_->name = "rewardSpr";
  ui_->visible = false;
  results_->child<Container>("sprTotal")->child<TextField>("tfLabel")->shrink = true;
  for (const char* name : {"addBtn", "removeBtn"}) choice_->child<Button>(name)->tap.holdPressTime = 80;
  // A held button arrives under the same name as a tap, so holding "addBtn" or "removeBtn" goes on
  // changing the count.
  for (const char* event : {Event::triggered, Triggered::holdPressed})
    ui_->on(event, scope_, [this](Event& tap) { onTap(tap.target->name); });
  Module::Listen(scope_, {CoachMatchProxy::GETPVESWEEPCOUNT, this, &SweepPanel::onCounts});
  Module::Listen(scope_, {CoachMatchProxy::UPDATE_PVESWEEP_LIST_DATA, this, &SweepPanel::showResults});
  Module::Listen(scope_, {CoachMatchProxy::HIDE_PVE_REWARD, this, &SweepPanel::onClaimed});
  Module::Listen(scope_, {NativeEvent::SERVER_REFUSED, this, &SweepPanel::onRefused});
  // The server may have made the sweep although its answer is gone. `|=` keeps a mark that was set
  // earlier.
  the<GameSocket>().listen("lost", scope_, [this](auto&) { the<Sweeps>().unsettled |= state_ == State::waiting; });
}

void SweepPanel::onTap(const std::string& name) {
  if (name == "addBtn") changeCount(1);
  if (name == "removeBtn") changeCount(-1);
  if (name == "btnStart") start();
  if (name == "btnTimes") offerPurchase();
  if (name == "btnRecive") claim(CoachMatchProxy::once);
  if (name == "btnDoubleRecive") claim(CoachMatchProxy::doubled);
  if (name == "closeBtn") leave();
}

// The panel isn't drawn here; it opens in `onCounts`, when the counts are there. If the request
// isn't sent, the state and the opponent stay as they were.
void SweepPanel::prepare(Ref<CoachMatchVO> opponent) {
  if (!proxy_.request(Cmd::GET_PVE_SWEEP_COUNT)) return;
  Quick::logs("打开扫荡界面： 扫荡球队:" + infoOf(*opponent).name);
  opponent_ = std::move(opponent);
  state_ = State::choosing;
}

// Unless it was lost, a claim made before has been answered by now.
void SweepPanel::onCounts() {
  // Restricted to the choice, because in the results the player still has to pick between a single
  // and a double claim.
  if (state_ == State::choosing && the<Sweeps>().unsettled) claim(CoachMatchProxy::once);
  draw();
}

void SweepPanel::showResults() {
  if (heldResults().empty()) return;
  // Taken and zeroed in one step, so a second notification doesn't subtract the sweeps again. With
  // 5 sweeps and 3 asked for, 2 are left.
  int asked = std::exchange(asked_, 0);
  proxy_.times -= asked;
  // Results that find the panel closed, such as those held from before, have no choice to go back
  // to; without an opponent, `onClaimed` closes the panel.
  if (!ui_->visible) opponent_ = nullptr;
  // Has to come before `reveal`, since it empties the list and sets `revealed_` to 0.
  enter(State::results);
  // A fresh sweep starts with one row and adds the others in time; results from before appear at
  // once.
  reveal(asked ? 1 : heldResults().size());
}

void SweepPanel::enter(State state) {
  // A row still due would otherwise be added to the list of the new state.
  timers().cancel(nextRow_);
  state_ = state;
  revealed_ = 0;
  list_->setDataProvider(collect(std::vector<Ref<PveSweepVO>>()));
  Engine::current().stage->ignoreSecondTap();  // "btnStart" and "btnDoubleRecive", which costs diamonds, share a place
  if (state == State::closed) Quick::logs("关闭扫荡界面!");
  draw();
}

// `revealed_` is both the number of rows in the list and the index of the next result. Three
// results starting with one row are complete after two more timers, one second in all.
void SweepPanel::reveal(size_t rows) {
  constexpr double secondsARow = 0.5;
  timers().cancel(nextRow_);
  while (revealed_ < std::min(rows, heldResults().size())) list_->dataProvider()->addItem(heldResults()[revealed_++]);
  if (opponent_ && revealed_) list_->scrollToDisplayIndex(static_cast<int>(revealed_) - 1, secondsARow);
  if (revealed_ < heldResults().size())
    nextRow_ = timers().after(secondsARow * 1000, scope_, [this] { reveal(revealed_ + 1); });
  draw();
}

void SweepPanel::draw() {
  // Acts when the panel's visibility and the state disagree. The map receives the panel's old
  // visibility, so one is hidden as the other appears.
  if (ui_->visible != (state_ != State::closed)) map_->visible = std::exchange(ui_->visible, !ui_->visible);
  if (!ui_->visible) return;
  revealed_ = std::min(revealed_, heldResults().size());  // a logout takes them away
  int sweeps = std::max(proxy_.times, 0);
  choice_->visible = state_ == State::choosing;
  results_->visible = !choice_->visible;
  // A choice of 4 with 2 sweeps left becomes 2, and with none left it becomes 0, which `start`
  // turns down.
  if (choice_->visible) proxy_.currentTimes = std::min(proxy_.currentTimes, sweeps);
  // The results know whom they were won against, even when no opponent was chosen here; the chosen
  // one is the fallback.
  auto opponent = rowBy<&PveTeamInfo::id>(revealed_   ? heldResults().front()->pveTeamId
                                          : opponent_ ? opponent_->pveTeamId
                                                      : 0);
  ui_->child<TextField>("homeTeamTF")->text = Quick::roleVO()->roleName;
  ui_->child<TextField>("NPCTeamTF")->text = opponent ? opponent->name : "";
  ui_->child<TextField>("tfTimes")->text = std::to_string(sweeps);
  ui_->child<TextField>("tfLeftTimes")->text = purchasesText();
  choice_->child<TextField>("useNumTf")->text = std::to_string(proxy_.currentTimes);
  choice_->child<TextField>("tfCost")->text = Quick::getLanguage(staminaNeeded, staminaCost());
  ui_->child<Button>("btnTimes")->setEnabled(proxy_.leftBuyTimes > 0);
  if (results_->visible) drawResults();
}

void SweepPanel::drawResults() {
  constexpr int diamondsAMatch = 10;
  // While waiting, nothing is revealed and nothing may be held; the first test keeps those equal
  // zeros from counting as complete.
  bool complete = revealed_ > 0 && revealed_ == heldResults().size();
  ui_->child<Button>("btnTimes")->setEnabled(complete);
  results_->child<Button>("btnRecive")->setEnabled(complete);
  results_->child<Button>("btnDoubleRecive")->setEnabled(complete);
  results_->child<Container>("sprTotal")->child<TextField>("tfLabel")->text =
      rewardSummary(std::span(heldResults()).first(revealed_));
  // Three revealed matches cost 30. Before the first row, the price for one match is shown.
  results_->child<TextField>("tfCost")->text =
      Quick::getLanguage(doubleClaimPrice, diamondsAMatch * std::max(static_cast<int>(revealed_), 1));
}

// Grows with the chosen count: a cost of 6 and 3 sweeps give 18. A missing match type or condition
// row makes it 0.
int SweepPanel::staminaCost() const {
  auto type = MatchTypeStatic::getMatchType(proxy_.matchType());
  auto cost = type ? JoinConditionLibStatic::getInfoById(type->joinCostLib) : nullptr;
  return cost ? cost->count * proxy_.currentTimes : 0;
}

std::string SweepPanel::purchasesText() const {
  return Quick::getLanguage(purchasesLeft, proxy_.leftBuyTimes, proxy_.totalBuyTimes);
}

void SweepPanel::changeCount(int by) {
  int wanted = proxy_.currentTimes + by, most = std::max(proxy_.times, 0);
  // The lower bound is 1, or 0 when there are no sweeps. From 1, "removeBtn" wants 0 and stays at
  // 1; with none left, "addBtn" wants 1 and stays at 0. Both raise a prompt.
  proxy_.currentTimes = std::clamp(wanted, std::min(1, most), most);
  if (proxy_.currentTimes != wanted) {
    Quick::openPrompt(wanted > most ? tooFewSweeps : "扫荡次数不能为 0！");
    // Drops the press, so a button that is still held doesn't raise the prompt over and over.
    for (const char* name : {"addBtn", "removeBtn"}) choice_->child<Button>(name)->tap.clearPressId();
  }
  draw();
}

// Relies on `opponent_` being set: the start button belongs to the choice, which is entered with
// an opponent.
void SweepPanel::start() {
  int count = proxy_.currentTimes;
  const PveTeamInfo& info = infoOf(*opponent_);
  const auto& stamina = the<Manager>().blood;
  if (count == 0) return Quick::openPrompt("请选择扫荡场数！");
  if (count > proxy_.times) return Quick::openPrompt(tooFewSweeps);
  if (!stamina || stamina->value < staminaCost()) return Quick::openPrompt("你的体力不足，无法进行更多的扫荡了！");
  // Counts the whole batch against the day's limit: with 3 played of 5, 2 more pass and 3 don't.
  if (opponent_->todayMatchCount + count > info.battleTimes) return Quick::openPrompt("选择的挑战次数达到上限！");
  Quick::logs("开始扫荡！ 球队:" + info.name + " 扫荡次数:" + std::to_string(count));
  if (!proxy_.request(Cmd::PVE_SWEEP, Value::list({info.id, count}))) return;
  // Set once the request is out; `showResults` subtracts it and takes it as the sign of a fresh
  // sweep.
  asked_ = count;
  enter(State::waiting);
}

// The message may be about something else, so results that still come count as those of this sweep.
void SweepPanel::onRefused() {
  // A refusal in another state can't concern a sweep under way. `asked_` is left alone, so late
  // results are still subtracted.
  if (state_ != State::waiting) return;
  enter(State::choosing);
  // Not claimed right here: that could take the results of this very sweep, which he may want to double. While it is
  // unanswered, nothing is asked.
  if (the<Sweeps>().unsettled && !the<LoginInfoCache>().commandMap) proxy_.request(Cmd::GET_PVE_SWEEP_COUNT);
}

void SweepPanel::offerPurchase() {
  const std::string question = "spr_shaodang_changshu_goumai";
  if (Quick::isRecordDate(question)) return buy();
  // With 5 purchases in total and 3 left, 2 are used and the price is that of the third.
  int purchase = proxy_.totalBuyTimes - proxy_.leftBuyTimes + 1;
  auto price = DiamondBuyingInfoXml::getInfoByTypeAndTimes(DiamondBuyingInfo::SAODANG, purchase);
  auto dialog = Alert::AlertUI(question, {.btn1 = {scope_, [this] { buy(); }}}, pack_.get());
  dialog->child<TextField>("tfLabel1")->text = Quick::getLanguage(purchasePrice, price ? Value(price->costDimond) : "");
  dialog->child<TextField>("tfLeftBuyTimes")->text = purchasesText();
}

void SweepPanel::buy() {
  // Checked here as well, because complete results enable "btnTimes" whatever the number of
  // purchases left.
  if (proxy_.leftBuyTimes <= 0) return Quick::openPrompt("你购买次数不足，提升VIP等级可以获得更多的购买次数！");
  proxy_.request(Cmd::BUY_PVE_SWEEP_COUNT);
}

void SweepPanel::claim(CoachMatchProxy::Claim how) {
  proxy_.sendData(Cmd::PVE_SWEEP_GET_REWARD, static_cast<int>(how));
}

void SweepPanel::onClaimed() {
  // A claim sent from `onCounts` or `leave` is answered when the panel is choosing or closed, and
  // that answer must not change the state.
  if (state_ == State::results) enter(opponent_ ? State::choosing : State::closed);
}

void SweepPanel::leave() {
  if (heldResults().empty()) return enter(State::closed);
  Quick::AlertYESNO("扫荡奖励没有领取，是否自动领取?", {scope_, [this] {
                                                          // The results may have gone while the question was
                                                          // open, and then there is nothing to claim. Emptying
                                                          // the list here keeps them from being shown again at
                                                          // the next opening.
                                                          if (!std::exchange(heldResults(), {}).empty()) {
                                                            claim(CoachMatchProxy::once);
                                                            // Should this claim get lost, the next counts that
                                                            // arrive during a choice repeat it.
                                                            the<Sweeps>().unsettled = true;
                                                          }
                                                          enter(State::closed);
                                                        }});
}

// Null until the list has rendered a row.
Ref<Node> SweepPanel::firstReward() const {
  auto shown = list_->itemRenders();
  return shown.empty() ? nullptr : Container::search(shown.front(), "getRewardBtn");
}
