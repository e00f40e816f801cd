/*
 * Runs the league screen: the panels share one LeagueProxy, and the view turns its events into
 * calls on them. Taps arrive at onTap, which changes the tab or closes something. Predictions and
 * rules show at once, while the table and the results are requested first and shown by the event
 * that brings the answer. New data goes through updateDatas, which returns to the predictions and
 * asks which rewards wait; that answer may move the manager on to another tab.
 */
#include "module/league/LeagueView.h"

#include "base/Clock.h"
#include "load/SoundUtil.h"
#include "model/Cmd.h"
#include "model/table/DescriptionInfo.h"
#include "module/league/parts.h"
#include "runtime/BaseMediator.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
// Indexed by Tab, so the order must follow that enum, as must panels_: results is 2, and
// tabNames[2] is btnResult.
constexpr std::string_view tabNames[] = {"btnWinLose", "btnLeagued", "btnResult", "btnRule"};
constexpr double fadeSeconds = 0.5;

Ref<LeaguePanel> createRules(const Ref<LayoutPack>& pack, LeagueProxy& proxy) {
  constexpr int rulesText = 2002;
  auto panel = make<LeaguePanel>(pack, "spr_rule_ui2", proxy);
  auto content = panel->ui()->child<TextField>("tfContent");
  content->text = DescriptionInfoCache::getDescriptionStringById(rulesText);
  content->verticalAlign = Align::start;
  content->wrap = content->shrink = true;
  return panel;
}
}  // namespace

LeagueView::LeagueView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_round_ui")) {
  const auto& pack = mediator.layoutPack();
  predictions_ = make<PredictionPanel>(pack, proxy());
  table_ = make<TablePanel>(pack, proxy());
  results_ = make<LeagueResultUI>(pack, proxy());
  panels_ = {predictions_, table_, results_, createRules(pack, proxy())};
  for (const auto& panel : panels_) ui()->child<Container>("panels")->add(panel);
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_ACTIVITYBG);

  hear(LeagueProxy::UPDATE, &LeagueView::updateDatas);
  hear(LeagueProxy::BET, [this] { predictions_->fill(); });
  hear(LeagueProxy::UPDATE_ONE, [this](int index) { predictions_->updateOne(index); });
  hear(LeagueProxy::UPDATE_FORMATION, &LeagueView::showFormationUI);
  hear(LeagueProxy::UPDATE_RANK, [this](const Value& answer) {
    table_->fill(answer);
    showPanel(table);
  });
  hear(LeagueProxy::UPDATE_REWARD, [this](const std::vector<Ref<GuessBetVO>>& bets) {
    results_->fill(bets);
    showPanel(results);
  });
  hear(LeagueProxy::GET_REWARD, [this](int betId) { results_->recived(betId); });
  hear(LeagueProxy::BET_DETAIL, [this](const LeagueProxy::BetDetail& detail) { results_->unfold(detail); });
  hear(LeagueProxy::UNFETCH_REWARD, &LeagueView::showRewardMarks);
  on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
  the<WorldFrame>().addClock("LeagueView_Clock1", scope(), [this](double time) { passSecond(time); });
  addGuideHooks();

  showRewardMarks({});
  changeTab(predictions);
  // Data that is already there is taken now; otherwise the UPDATE event makes the same call later.
  if (proxy().isReady) updateDatas();
  passSecond(the<Defined>().serverTime);
}

LeagueProxy& LeagueView::proxy() const { return mediator()->proxy<LeagueProxy>(); }

void LeagueView::addGuideHooks() {
  for (const char* hook : {"Guide1003", "Guide1007", "Guide1012"}) guide(hook, [] { return true; });
  guide("Guide1004", [] { return nullptr; });
  for (const char* hook : {"Guide1005", "Guide1008"})
    guide(hook, [this] {
      auto open = panels_[tab_]->confirmation();
      return search(open ? open : panels_[tab_], "closeBtn");
    });
  guide("Guide1009", [this] { return predictions_->firstLookButton(); });
  // Meant to be asked repeatedly. The first call with a formation open sets soon and starts the
  // timer, calls in the next 1000 ms give false, and once the history has been turned to index 2
  // they give true. The timer hangs on the formation's scope because it uses formation_.
  guide("Guide1010", [this] {
    if (!formation_ || guidedTurn_ != notYet) return guidedTurn_ == begun;
    guidedTurn_ = soon;
    timers().after(1000, formation_->scope(), [this] {
      guidedTurn_ = begun;
      formation_->toListIndex(LeagueFormationUI::history, 2);
    });
    return false;
  });
  guide("Guide1011", [this] { return formation_ ? formation_->closeButton() : nullptr; });
}

void LeagueView::onTap(const Node& target) {
  for (Tab tab : {predictions, table, results, rules})
    if (target.name == tabNames[tab]) changeTab(tab);
  if (target.name == "closeBtn") formation_ ? hideFormationUI() : closeResults();
}

void LeagueView::updateDatas() {
  predictions_->fill();
  changeTab(predictions);
  proxy().sendData(Cmd::UNFETCH_REWARD);
}

void LeagueView::passSecond(double serverTime) {
  constexpr int sundayText = 22000;
  LocalDate time = Clock::toLocal(serverTime);
  // Sunday is weekday 0, so a Wednesday takes text 22003; 14:05:09 goes to formatTimes as 50709
  // seconds.
  ui()->child<TextField>("tfDate")->text = Quick::getLanguage(sundayText + time.weekday) + "  " +
                                           StringUtil::formatTimes(time.hour * 3600 + time.minute * 60 + time.second);
  if (proxy().isReady) proxy().followClock(serverTime);
}

// The table and the results are shown by their answers. Until then no other panel stands under their tab.
void LeagueView::changeTab(Tab tab) {
  int question = tab == table ? Cmd::POINT_RANK : tab == results ? Cmd::BET_RESULT : 0;
  // A request that isn't made leaves the old tab and its panel as they were. Tapping the current
  // tab asks again, and its panel stays up meanwhile.
  if (question && !proxy().request(question)) return;
  if (tab != tab_) panels_[tab_]->visible = false;
  tab_ = tab;
  for (std::string_view button : tabNames) league::markButton(*ui(), button, button == tabNames[tab]);
  if (!question) showPanel(tab);
}

// An answer can come after the manager has gone to another tab; its panel is then kept hidden
// instead of lying over that one.
void LeagueView::showPanel(Tab tab) { panels_[tab]->visible = tab == tab_; }

void LeagueView::closeResults() {
  constexpr double sink = 100;
  results_->touchable = false;
  // The values are put back after the fade because the same panel serves the next answer. Another
  // tab may have been chosen in that half second, and then it stays.
  tween(scope(), *results_, fadeSeconds).to(&Node::alpha, 0).to(&Node::y, sink).onEnd([this] {
    results_->fill({});
    results_->alpha = 1;
    results_->y = 0;
    results_->touchable = true;
    if (tab_ == results) changeTab(predictions);
  });
}

void LeagueView::showRewardMarks(const Value& waiting) {
  bool support = waiting[0].toBool(), prize = waiting[1].toBool();
  for (auto [tab, marked] : {std::pair{table, support}, {results, prize}})
    if (auto mark = search(ui()->child<Button>(tabNames[tab]), "tipImg")) mark->visible = marked;
  // A prize goes before the support reward: with both waiting, both tabs are marked and the
  // results open.
  if (support || prize) changeTab(prize ? results : table);
}

void LeagueView::showFormationUI(const Value& answer) {
  auto fixture = answer[0].record<GuessFormationVO>();
  // An answer without a fixture, or a second one while a formation is open, changes nothing.
  if (!fixture || formation_) return;
  formation_ = add(make<LeagueFormationUI>(*mediator()->layoutPack(), *fixture, answer[1], answer[2]));
  formation_->alpha = 0;
  ui()->visible = false;
  tween(scope(), *formation_, fadeSeconds).to(&Node::alpha, 1);
}

void LeagueView::hideFormationUI() {
  // formation_ is null before dispose runs, so showFormationUI can take a new one and the guide
  // hooks see none.
  std::exchange(formation_, nullptr)->dispose();
  guidedTurn_ = notYet;
  ui()->visible = true;
  ui()->alpha = 0;
  tween(scope(), *ui(), fadeSeconds).to(&Node::alpha, 1);
}
