/*
 * Shows the squad, the reserve or the achievements, depending on which tab button is disabled.
 * Choosing a tab asks the server for its data and at once shows what Squad already holds; the
 * reply then comes round through PlayerProxy, Squad and a notification to fill(). Squad and
 * reserve share one grid of cards, which fillCards() builds from a filtered and sorted copy of the
 * players. For the tutorial, newcomersCard() picks a player and brings his card into view over
 * several calls.
 */
#include "module/player/PlayerView.h"

#include "layout/LayoutPack.h"
#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/Squad.h"
#include "model/TeamStatic.h"
#include "model/notifications.h"
#include "module/player/NationPlayerItemRender.h"
#include "module/player/PlayerAchieveItemRender.h"
#include "module/player/PlayerProxy.h"
#include "quick/playerGrid.h"
#include "quick/squad.h"
#include "runtime/Module.h"

namespace {
constexpr int capacity = 50;  // of the squad
// These button names are also the values of `tab` in updateContainer() and what isOn() looks up.
constexpr const char *squad = "tabBtn1", *reserve = "tabBtn2", *achievements = "tabBtn3";

// Those that he has come first, then the better ones.
bool before(const Ref<PlayerVO>& a, const Ref<PlayerVO>& b) {
  // Quality is negated to put the higher one first: two owned players of quality 3 and 5 and a
  // locked one of 6 come out as 5, 3, 6. The id settles ties, since std::sort does not keep equal
  // elements in order.
  return std::tuple(a->lockedOrNot, -a->quality, a->id) < std::tuple(b->lockedOrNot, -b->quality, b->id);
}
}  // namespace

PlayerView::PlayerView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_player_ui")),
      players_(ui()->child<Container>("mainPlayerUi")),
      achievements_(ui()->child<Container>("achievePlayerUi")),
      cards_(Quick::playerGrid(*players_->child<Container>("playerList"))),
      rows_(WidgetList::inPlaceOf(*achievements_->child<Container>("achieveList"))) {
  const Ref<LayoutPack>& pack = mediator.layoutPack();
  cards_->setItemRendererFactory([pack] { return make<NationPlayerItemRender>(pack); });
  rows_->setItemRendererFactory([pack] { return make<PlayerAchieveItemRender>(pack); });
  // Set once; fill() merely redraws these rows, because what changes is whether an achievement is
  // reached.
  rows_->setDataProvider(collect(TeamStatic::teamAchieveInfoVec()));
  for (const char* name : {squad, reserve, achievements}) {
    auto tab = tabButtons.emplace_back(ui()->child<Button>(name));
    setBtnSkin(*tab);
  }
  for (const char* name : {"quanbuBtn", "forwardBtn", "midfielderBtn", "backfielderBtn", "goalkeeperBtn"}) {
    auto button = filters_.emplace_back(players_->child<Button>(name));
    // filter() disables the button of the chosen line, so this skin is what marks it.
    button->setDisabledSkin(pack->createSprite("spr_position_btn_green_skin"));
  }
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  // Comes after both loops, since switching tabs ends in filter(), which works on filters_.
  tabChangeHandler(*tabButtons.front());
  using namespace NativeEvent;
  for (auto* change : {&TEAM_PLAYERS, &RESERVE_PLAYERS, &MOVED_TO_RESERVE, &MOVED_FROM_RESERVE, &TEAM_ACHIEVEMENTS,
                       &PLAYER_FIRED, &UPDATE_PLAYER_INFO})
    hear(*change, &PlayerView::fill);
  // Redraws the cards where they are; filter and order are not worked out again.
  hear(PLAYER_CHANGED, [this] { cards_->dataProvider()->updateAllItem(); });
  guide("Guide702", [this] { return newcomersCard(); });
  guide("Guide803", [] { return true; });
}

// The first newcomer from the forwards back; the sixth midfielder counts as one. Null until his card has been built.
Ref<Node> PlayerView::newcomersCard() {
  // The search runs until it finds somebody; later calls keep to the same player and just look for
  // his card.
  if (!newcomer_) {
    auto players = the<Squad>().players;
    // Sorts a copy, so Squad keeps its order, but the players are shared: the flag set below stays
    // on the real one.
    std::ranges::stable_sort(players, std::greater(), &PlayerVO::position);
    int midfielders = 0;
    for (const auto& player : players)
      if (player->position == PlayerVO::POSITION_MIDDLE && ++midfielders == 6) player->isNewRecruit = true;
    newcomer_ = firstOf(players, [](const PlayerVO& player) { return player.isNewRecruit; });
    if (!newcomer_) return nullptr;
    if (!isOn(squad)) tabChangeHandler(*tabButtons.front());
    // Turns a position into its filter button, the reverse of filter(): with five buttons,
    // position 4 gives 1 and position 1 gives 4.
    filter((filters_.size() - newcomer_->position) % filters_.size());
  }
  for (const auto& card : cards_->itemRenders())
    if (card->data.record<PlayerVO>() == newcomer_) return card->at(0);
  // His card is not built yet, so the list scrolls to him and a later call finds it. The loop ends
  // at the first index that yields no player.
  for (int i = 0; auto player = cards_->dataProvider()->getItemAt(i).record<PlayerVO>(); i++)
    if (player == newcomer_) cards_->scrollToDisplayIndex(i);
  return nullptr;
}

// The button of the open tab is the disabled one.
bool PlayerView::isOn(const char* tab) const { return !ui()->child<Button>(tab)->enabled(); }

void PlayerView::onTriggered(const Node& target) {
  if (target.name == "backBtn") return mediator()->back();
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) return tabChangeHandler(*tab);
  for (size_t i = 0; i < filters_.size(); i++)
    if (filters_[i].get() == &target) return filter(i);
  // A card's button sits directly in its row, so the parent of what was pressed tells which player
  // to open.
  if (auto card = dynamic_cast<const NationPlayerItemRender*>(target.parent()))
    Module::OpenModule("PlayerDetailModule", {{"detailPlayer", card->data}});
}

void PlayerView::updateContainer(const std::string& tab) {
  achievements_->visible = tab == achievements;
  players_->visible = !achievements_->visible;
  auto& proxy = mediator()->proxy<PlayerProxy>();
  if (tab == squad)
    Quick::getPlayerByTeam(proxy, Quick::roleVO()->warTeamId);
  else if (tab == reserve)
    proxy.getMyPlayerInStorage();
  else
    proxy.getTeamAchievementIds();
  // Starts the new tab with all lines and from the top, without waiting for the reply to the
  // request above.
  filter(0);
}

void PlayerView::filter(size_t number) {
  for (size_t i = 0; i < filters_.size(); i++) filters_[i]->setEnabled(i != number);
  // The buttons run from the forwards back while positions count the other way: of five buttons,
  // number 1 gives position 4 and number 4 gives position 1. Number 0 stands for all.
  line_ = number ? static_cast<int>(filters_.size() - number) : 0;
  cards_->scrollToPosition(0, 0);
  fill();
}

void PlayerView::fill() {
  if (isOn(achievements))
    rows_->dataProvider()->updateAllItem();
  else
    fillCards();
}

void PlayerView::fillCards() {
  // A copy, so that the filter and the sort leave Squad untouched.
  auto players = isOn(squad) ? the<Squad>().players : the<Squad>().reserve;
  std::erase_if(players, [this](const auto& player) { return line_ && player->position != line_; });
  std::sort(players.begin(), players.end(), before);
  std::string count = std::to_string(players.size());
  players_->child<TextField>("playerNumTf")->text = isOn(squad) ? count + "/" + std::to_string(capacity) : count;
  players_->child<Node>("emptyTipTf")->visible = players.empty();

  List seen;  // they are new until the manager has looked at them
  for (const auto& player : players)
    if (player->isNewRecruit) seen.push_back(player->id);
  // Covers just the players who passed the filter; the others stay new until a fill that shows
  // them.
  if (!seen.empty()) mediator()->sendData(Cmd::LOOK_NEW_WORLD_PLAYER, make<List>(std::move(seen)));
  // The players are moved away here, so the count and the new ids have to be taken before.
  cards_->setDataProvider(collect(std::move(players)));
}
