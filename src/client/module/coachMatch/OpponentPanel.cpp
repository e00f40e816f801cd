/*
 * Fills the side panel from two sources: table rows for the selected opponent, and the proxy's
 * `listItem` for the league's stars and cup. The view calls `showOpponent` and `showLeague`, while
 * the weekly achievement and the cup arrive later as notifications. Claiming a cup takes two
 * requests, one for the achievement behind it and, once the player agrees in the dialog, one for
 * the reward.
 */
#include "module/coachMatch/OpponentPanel.h"

#include "model/Cmd.h"
#include "model/power.h"
#include "model/table/AchieTypeVO.h"
#include "model/table/AchievementVO.h"
#include "model/table/AttackRoutineInfo.h"
#include "model/table/CommonTranscriptDropVO.h"
#include "model/table/FormationVO.h"
#include "model/table/StanceInfo.h"
#include "module/coachMatch/rows.h"
#include "quick/Alert.h"
#include "quick/icons.h"
#include "runtime/Module.h"

namespace {
constexpr int weeklyPlaces = 3;

// An id without a row gives an empty text, so a missing formation or stance leaves its field
// blank.
template <class Row>
std::string nameOfRow(int id) {
  auto row = rowBy<&Row::id>(id);
  return row ? row->name : "";
}
}  // namespace

OpponentPanel::OpponentPanel(Ref<Container> ui, Ref<LayoutPack> pack, CoachMatchProxy& proxy)
    : ui_(std::move(ui)),
      pack_(std::move(pack)),
      proxy_(proxy),
      drops_(listIn<CoachMatchRewardDropRender>(*ui_->child<Container>("sprReward"), pack_, 12)),
      scope_(ui_->scope()) {
  for (int place = 1; place <= weeklyPlaces; place++)
    ui_->child<TextField>("texAchievementName" + std::to_string(place))->fitOneLine();
  // The tap just sends a request; the dialog opens when UPDATE_CUPREWARD brings the achievement's
  // id to `offerCup`.
  ui_->child<Button>("imgCup")->on(Event::triggered, scope_,
                                   [this](Event&) { requestForLeague(Cmd::GET_LEAGUE_ACHIEVEMENT_ID); });
  Module::Listen(scope_, {CoachMatchProxy::UPDATE_ACHIEVEMENT, this, &OpponentPanel::showAchievement});
  Module::Listen(scope_, {CoachMatchProxy::UPDATE_CUPREWARD, this, &OpponentPanel::offerCup});
  Module::Listen(scope_, {CoachMatchProxy::UPDATE_CUPSTATE, this, &OpponentPanel::showLeague});
}

void OpponentPanel::showOpponent(const CoachMatchVO* opponent) {
  // Static, so the reference below stays valid, and its fields go through the same calls as a real
  // opponent's.
  static const PveTeamInfo nobody;
  const PveTeamInfo& info = opponent ? infoOf(*opponent) : nobody;
  setText("teamNameTF", info.name);
  setText("teamForceTF", !opponent ? ""
                                   : std::to_string(Quick::GetTotalPowerValue(
                                         info.teamPlayer(), info.defaultFormationXmlId, info.defaultStanceXmlId,
                                         info.defaultHighDefensive, false)));
  setText("formationTF", nameOfRow<FormationVO>(info.defaultFormationXmlId));
  setText("stanceTF", nameOfRow<StanceInfo>(info.defaultStanceXmlId));
  setText("routineTF", nameOfRow<AttackRoutineInfo>(info.defaultRoutineXmlId));
  Quick::replaceNationFlag(ui_->child<Image>("flagImg"), info.emblem);
  drops_->setDataProvider(collect(CommonTranscriptDropInfoCache::getRewardByPveTeamId(info.id)));
  // These belong to the opponent shown before. `select` sends its request after this call, so the
  // clearing can't wipe the new answer.
  for (int place = 1; place <= weeklyPlaces; place++)
    for (const char* field : {"texAchievementName", "texAchievementNum"}) setText(field + std::to_string(place), "");
}

void OpponentPanel::showLeague() {
  constexpr int claimable = 1;
  const Ref<LeagueVO>& league = proxy_.listItem;
  // A league of 5 opponents has 15 stars to win; without a league the field reads 0/0.
  size_t allStars = league ? league->coachMatchVOs.size() * CoachMatchProxy::fullStars : 0;
  setText("starNumTF", std::to_string(league ? league->totalStar : 0) + "/" + std::to_string(allStars));
  ui_->child<Button>("imgCup")->setEnabled(league && league->currState == claimable);
}

void OpponentPanel::showAchievement(const Value& answer) {
  setText("texAchievementTitle", "本周成就：" + nameOfRow<AchieTypeVO>(answer[0].toInt()));
  // Entry 0 holds the type, so places 1 to 3 are also the indexes of their rows. An empty row
  // reads "无" in both fields.
  for (int place = 1; place <= weeklyPlaces; place++) {
    const Value& row = answer[place];
    setText("texAchievementName" + std::to_string(place), row.size() ? row[0].toText() : "无");
    setText("texAchievementNum" + std::to_string(place), row.size() ? row[1].toText() : "无");
  }
}

void OpponentPanel::offerCup(int achievementId) {
  Callback<> claim(scope_, [this] { requestForLeague(Cmd::GET_LEAGUE_REWARD); });
  auto dialog = Alert::AlertUI("spr_cup_rewardUI", {.btn2 = claim}, pack_.get());
  std::vector<Value> rewards;
  // An unknown id still opens the dialog, with an empty list of rewards.
  if (auto achievement = AchievementCache::getAchievementById(achievementId))
    for (auto [type, id, count] : achievement->cycleReward.items) rewards.push_back(Value::list({type, id, count}));
  listIn<CoachMatchCupRewardRender>(*dialog->child<Container>("sprContainer"), pack_, 40)
      ->setDataProvider(collect(rewards));
}

// Both cup requests name the league on show at the time they are sent; without one, nothing is
// sent.
void OpponentPanel::requestForLeague(int command) {
  if (proxy_.listItem) proxy_.request(command, proxy_.listItem->leagueId);
}
