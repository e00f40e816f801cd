/*
 * Draws the bracket from a copy of the proxy's, taken at construction if it is ready and again at
 * each INIT_DATA. The group tab plays one group's slots through three rounds down to its winner;
 * the finals tab shows the semi-finals, the two medal ties and the places. Both fill nodes whose
 * names are built from round and slot numbers, so the layout's naming and the numbering here must
 * stay in step.
 */
#include "module/worldCupFinals/WorldCupFinalsView.h"

#include "model/table/WorldRewardVO.h"
#include "quick/ItemCell.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "quick/prompts.h"
#include "quick/rules.h"
#include "runtime/BaseMediator.h"
#include "utils/Log.h"

namespace {
std::string numbered(const std::string& prefix, size_t number) { return prefix + std::to_string(number); }

void showScore(Container& score, const FinalsBracket::Tie& tie) {
  score.visible = !tie.score.empty();
  score.child<TextField>("vsTF")->text = tie.score;
}

// Each tie has a line for either side, lit for the winner, and a score.
void showRound(const Container& panel, int round, const std::vector<FinalsBracket::Tie>& ties) {
  // Indexed by round: 0 to 2 belong to a group, 3 is the semi-finals, 4 the third place, 5 the
  // final. Tie 1 of round 0 lights role_16_2 or role_16_3 and writes its score into vsScore_1_1.
  constexpr const char* lines[] = {"role_16_", "role_8_", "role_4_", "role_2_", "role_3_", "role_1_"};
  for (size_t i = 0; i < ties.size(); i++) {
    panel.child<Node>(numbered(lines[round], 2 * i))->visible = ties[i].firstWon;
    panel.child<Node>(numbered(lines[round], 2 * i + 1))->visible = ties[i].secondWon;
    showScore(*panel.child<Container>(numbered(numbered("vsScore_", round + 1) + "_", i)), ties[i]);
  }
}

// The layout has a line for each pair of slots that may meet.
void showThirdPlace(const Container& panel, const FinalsBracket::Tie& tie) {
  // The lines are 0_2, 0_3, 1_2 and 1_3, and just the one for the tie's pair is shown. A tie left
  // at its defaults has second at 0, which matches none, so all four stay hidden.
  for (size_t first : {0, 1})
    for (size_t second : {2, 3}) {
      auto line = panel.child<Container>(numbered(numbered("line_", first) + "_", second));
      line->visible = tie.first == first && tie.second == second;
      line->child<Node>("left")->visible = tie.firstWon;
      line->child<Node>("right")->visible = tie.secondWon;
      showScore(*line->child<Container>("vsScore"), tie);
    }
}
}  // namespace

WorldCupFinalsView::WorldCupFinalsView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_world_cup_ui")),
      groupPanel_(ui()->child<Container>("preliminariesSpr")),
      finalsPanel_(ui()->child<Container>("semifinalsSpr")),
      groupTab_(ui()->child<Button>("preliminariesBtn")),
      finalsTab_(ui()->child<Button>("semifinalsBtn")) {
  tabButtons = {groupTab_, finalsTab_};
  for (const auto& tab : tabButtons) setBtnSkin(*tab);
  ui()->on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
  hear(WorldCupFinalsProxy::INIT_DATA, &WorldCupFinalsView::initData);
  // Before the chain of answers has ended, the proxy's bracket may be half filled, so it isn't
  // copied and the screen is drawn from an empty one.
  if (proxy().isReady) bracket_ = proxy().bracket;
  showBracket();
  showRewards();
  tabChangeHandler(*groupTab_);
}

WorldCupFinalsProxy& WorldCupFinalsView::proxy() const { return mediator()->proxy<WorldCupFinalsProxy>(); }

void WorldCupFinalsView::initData() {
  bracket_ = proxy().bracket;
  // New data undoes the swaps made by the group buttons, and the tab is chosen afresh below,
  // whichever one was open.
  groups_ = {1, 2, 3, 4};
  showBracket();
  tabChangeHandler(bracket_.finalsStarted() ? *finalsTab_ : *groupTab_);
}

void WorldCupFinalsView::showBracket() {
  ui()->child<TextField>("stateTf")->text = bracket_.roundName();
  setPicture(*ui(), "stateImg", bracket_.finalsStarted() ? "img_shijiebei_juesai" : "img_shijiebei_chusai");
  showGroup();
  showFinals();
}

void WorldCupFinalsView::showGroup() {
  setPicture(*groupPanel_, "postionImg", numbered("img_fenzu_", groups_[0]));
  // Button tempGroup1 stands for groups_[1], and so on; onTap relies on the same numbering.
  for (size_t i = 1; i < groups_.size(); i++) {
    auto button = groupPanel_->child<Button>(numbered("tempGroup", i));
    setPicture(*button->skinSprite(), "postionImg", numbered("img_fenzu_", groups_[i]));
  }
  auto slots = bracket_.group(groups_[0]);
  showManagers(*groupPanel_, slots);
  for (int round = 0; round <= FinalsBracket::quarterFinals; round++) {
    auto ties = bracket_.ties(round, slots);
    showRound(*groupPanel_, round, ties);
    slots = FinalsBracket::winners(ties);
  }
  // Eight slots have halved to four, two and one by now, which leaves the group's winner. The
  // constructor comes here with an empty bracket too, so group() has to give slots even then:
  // front() of an empty list is undefined.
  showManager(*groupPanel_->child<Container>("team"), slots.front());
}

void WorldCupFinalsView::showFinals() {
  auto slots = bracket_.semiFinalists();
  showManagers(*finalsPanel_, slots);
  showRound(*finalsPanel_, FinalsBracket::semiFinals, bracket_.ties(FinalsBracket::semiFinals, slots));
  showThirdPlace(*finalsPanel_, bracket_.medalTie(FinalsBracket::thirdPlace));
  auto last = bracket_.medalTie(FinalsBracket::grandFinal);
  // The final goes in as a list of one tie, so its nodes are role_1_0, role_1_1 and vsScore_6_0.
  showRound(*finalsPanel_, FinalsBracket::grandFinal, {last});
  showManager(*finalsPanel_->child<Container>("team"), last.winnerId);
  auto places = bracket_.places();
  for (size_t i = 0; i < places.size(); i++) {
    // Images count from 1 and places from 0: with places[0] at 3, numImg1 gets
    // img_shijiebei_jieguo_03. A place of 0 is undecided and hides its image.
    std::string image = numbered("numImg", i + 1);
    finalsPanel_->child<Node>(image)->visible = places[i];
    if (places[i]) setPicture(*finalsPanel_, image, numbered("img_shijiebei_jieguo_0", places[i]));
  }
}

void WorldCupFinalsView::showManagers(const Container& panel, const FinalsBracket::Slots& slots) {
  for (size_t i = 0; i < slots.size(); i++) showManager(*panel.child<Container>(numbered("team_", i)), slots[i]);
}

void WorldCupFinalsView::showManager(const Container& slot, int64_t roleId) {
  // Id 0 is a slot that nobody has reached, which is normal. An id that no finalist has means that
  // finalists and rounds disagree, so it is logged; both cases are drawn as undecided.
  auto role = roleId ? bracket_.getRole(roleId) : nullptr;
  if (roleId && !role) Quick::logs("世界杯决赛球队为 null");
  slot.child<TextField>("roleNameTF")->text = role ? role->roleName : "待定";
  slot.child<TextField>("roleNameTF")->shrink = true;
  slot.child<TextField>("strengthTF")->text = role ? std::to_string(role->strength) : "-";
  auto head = slot.child<Container>("head")->child<Image>("headImg");
  // Set for an empty slot as well, or it would keep the head of the manager it showed before a
  // group swap.
  head->texture = the<SharedPacks>().texture("img_player_head_GGG_10000");
  if (role) PhotoUtil::SetCoachHeadImage(role->headImg, head);
}

void WorldCupFinalsView::showRewards() {
  constexpr int finalsRewards = 1002;
  constexpr double gap = 10;
  auto row = WorldReward::getRewardById(finalsRewards);
  if (!row) return;
  auto strip = ui()->child<Container>("reward")->child<Container>("reward");
  double left = 0;
  for (const auto& item : row->rewards.items) {
    auto box = strip->add(mediator()->layoutPack()->createSprite("spr_ware_icon_box"));
    box->x = left;
    // The next box starts a gap after this one ends: boxes 80 wide would stand at 0, 90 and 180.
    left += box->width() + gap;
    Quick::showItem(*box, item[0], "x" + std::to_string(item[1]));
  }
}

void WorldCupFinalsView::setPicture(const Container& holder, const std::string& image, const std::string& picture) {
  // The image is created just for its texture; the layout's own node stays, with its position and
  // name.
  holder.child<Image>(image)->texture = mediator()->layoutPack()->createImage(picture)->texture;
}

void WorldCupFinalsView::onTap(const Node& target) {
  constexpr int rulesText = 2090;
  if (target.name == "backBtn") {
    mediator()->back();
  } else if (target.name == "btnRule") {
    Quick::showRules(*this, *mediator()->layoutPack(), rulesText);
  } else if (&target == groupTab_.get()) {
    tabChangeHandler(*groupTab_);
  } else if (&target == finalsTab_.get()) {
    if (!bracket_.finalsStarted()) return Quick::openPrompt("决赛还未开始");
    tabChangeHandler(*finalsTab_);
  } else if (target.name.starts_with("tempGroup") && !bracket_.finalists.empty()) {
    // The name's last digit is the index of the tapped group. With {1, 2, 3, 4}, tempGroup2 gives
    // {3, 2, 1, 4}, so the group shown until now moves to the tapped button.
    std::swap(groups_[0], groups_.at(target.name.back() - '0'));
    showGroup();
  }
}
