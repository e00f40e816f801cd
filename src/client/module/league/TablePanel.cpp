/*
 * Shows the league table and lets the manager choose a nation to support. An answer fills the rows
 * and says whom he supports, if anyone; select then keeps the team on show in candidate_, and a
 * confirmed choice is sent as SUPPORT_TEAM. Nothing is marked here on sending: supported_ changes
 * in fill, with the next answer.
 */
#include "module/league/TablePanel.h"

#include "base/Clock.h"
#include "layout/Button.h"
#include "layout/nodes.h"
#include "model/Cmd.h"
#include "model/TeamStatic.h"
#include "model/wire/TeamPointVO.h"
#include "module/league/parts.h"
#include "quick/icons.h"
#include "quick/prompts.h"
#include "utils/Defined.h"
#include "utils/texts.h"

TablePanel::TablePanel(Ref<LayoutPack> pack, LeagueProxy& proxy)
    : LeaguePanel(std::move(pack), "spr_guojia_jifenbang", proxy) {
  // Takes sprList1, sprList2 and so on until a number is missing: with two rows found it looks for
  // sprList3.
  while (auto row = ui_->findChild<Container>("sprList" + std::to_string(rows_.size() + 1))) {
    Triggered::on(*row);
    rows_.push_back(row);
  }
  auto nations = ui_->child<Container>("sprNations");
  for (int number = 1; const auto& team : rows<TeamVO>()) {
    auto button = nations->findChild<Button>("btnNation" + std::to_string(number++));
    if (!button) break;
    // onTap reads this id back. The first team goes with btnNation1, and teams beyond the last
    // button get none.
    button->data = team->id;
    Quick::replaceNationFlag(button->skin(), team->emblem);
  }
  on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
}

void TablePanel::fill(const Value& answer) {
  enum Text { chosen = 21114, choose = 21115, notSettled = 21116, rewardIs = 21121, claimReward = 51041 };
  for (size_t i = 0; i < rows_.size(); i++) {
    Container& row = *rows_[i];
    // The teams come in order of rank, so index 0 is rank 1. A row without a team is hidden.
    auto team = answer[2][i].record<TeamPointVO>();
    row.visible = team != nullptr;
    row.data = team ? team->teamId : 0;
    if (!team) continue;
    league::showTeam(row, "tfNation", "imgFlag", team->teamId);
    for (auto [field, number] : {std::pair{"tfRank", static_cast<int>(i) + 1},
                                 {"tfWin", team->winCount},
                                 {"tfDraw", team->drawCount},
                                 {"tfLose", team->loseCount},
                                 {"tfPoint", team->point}})
      row.child<TextField>(field)->text = std::to_string(number);
  }
  supported_ = answer[0].toInt();
  // The condition is the whole of supported_ || rows_.empty(). Without a supported team the leader
  // is selected, and without rows 0. This must come before support->setEnabled, which reads the
  // candidate_ set here.
  select(supported_ || rows_.empty() ? supported_ : rows_.front()->data.toInt());

  int reward = answer[1].toInt();
  auto support = ui_->child<Button>("btnChoose"), claim = ui_->child<Button>("btnLeagueRecive");
  support->setText(Quick::getLanguage(supported_ ? chosen : choose));
  support->setEnabled(!supported_ && candidate_);
  ui_->child<Node>("sprNations")->visible = !supported_;
  claim->setText(Quick::getLanguage(reward ? claimReward : notSettled));
  claim->setEnabled(reward != 0);
  ui_->child<TextField>("tfReward")->text = Quick::getLanguage(rewardIs, reward);
}

void TablePanel::select(int teamId) {
  candidate_ = teamId;
  league::showTeam(*ui_, "tfName", "sprNationIcon", teamId);
  for (const auto& row : rows_) row->child<Node>("picked")->visible = row->data.toInt() == teamId;
}

void TablePanel::onTap(const Node& target) {
  if (target.name == "btnChoose") offerSupport();
  if (target.name == "btnLeagueRecive") proxy_.claim(LeagueProxy::supportReward);
  if (target.name.starts_with("btnNation")) offerSupportOf(target.data.toInt());
  // Once a team is supported, tapping a row no longer changes the team on show.
  if (target.name.starts_with("sprList") && !supported_) select(target.data.toInt());
}

void TablePanel::offerSupport() {
  constexpr int sunday = 0, saturday = 6, weekdaysOnly = 21105;
  int day = Clock::toLocal(the<Defined>().serverTime).weekday;
  if (day == saturday || day == sunday) return Quick::AlertYES(Quick::getLanguage(weekdaysOnly), {});
  // id keeps the team that the pop-up shows, even if candidate_ changes while it is open.
  auto popUp = confirm("spr_league_support", [this, id = candidate_] { proxy_.request(Cmd::SUPPORT_TEAM, id); });
  league::showTeam(*popUp, "tfNation", "imgFlag", candidate_);
}

void TablePanel::offerSupportOf(int teamId) {
  constexpr int question = 21002;
  Quick::AlertYESNO(Quick::getLanguage(question, TeamStatic::getTeamById(teamId)->name),
                    {scope(), [this, teamId] { proxy_.request(Cmd::SUPPORT_TEAM, teamId); }});
}
