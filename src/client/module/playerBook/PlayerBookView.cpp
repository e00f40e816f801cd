/*
 * Shows the game's players three to a page, filtered by line. The constructor wires tabs, buttons
 * and notifications, opens the first tab and asks for the manager's team. Notifications about the
 * team or the reserve lead to `markOwned`, which flags the shared records and lets `sortPlayers`
 * fill the list; from there `showPage` builds the entries. Until the first marking the list stays
 * empty.
 */
#include "module/playerBook/PlayerBookView.h"

#include "model/Manager.h"
#include "model/TeamStatic.h"
#include "model/notifications.h"
#include "quick/squad.h"
#include "runtime/Module.h"

namespace {
// By line.
constexpr std::array tabs{"quanbuBtn", "goalkeeperBtn", "backfielderBtn", "midfielderBtn", "forwardBtn"};

// A position outside the range from back to forward counts as goalkeeper.
int lineOf(const PlayerVO& player) {
  bool outfield = player.position >= PlayerVO::POSITION_BACK && player.position <= PlayerVO::POSITION_FORWARD;
  return outfield ? player.position : PlayerVO::POSITION_GUARD;
}
}  // namespace

PlayerBookView::PlayerBookView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_player_ui")),
      window_(Showroom::of<Showroom>(mediator.openBody())),
      panel_(ui()->child<Container>("mainPlayerUi")) {
  for (const char* name : tabs)
    tabButtons.emplace_back(panel_->child<Button>(name))
        ->setDisabledSkin(mediator.layoutPack()->createSprite("spr_position_btn_green_skin"));
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  using namespace NativeEvent;
  for (auto* change : {&TEAM_PLAYERS, &RESERVE_PLAYERS, &MOVED_TO_RESERVE}) hear(*change, &PlayerBookView::markOwned);
  // These rebuild the current page in place, without sorting again.
  for (auto* change : {&PLAYER_FIRED, &UPDATE_PLAYER_INFO}) hear(*change, [this] { showPage(page_); });
  tabChangeHandler(*tabButtons.front());
  Quick::getPlayerByTeam(mediator, Quick::roleVO()->warTeamId);
}

void PlayerBookView::updateLayout() {
  // The offsets are added to the present positions, so a second run would shift the parts twice.
  if (std::exchange(laidOut_, true)) return;
  for (auto [name, side] : {std::pair{"prePageButton", -1}, {"nextPageButton", 1}, {"mainPlayerUi", 1}}) {
    auto part = ui()->child<Node>(name);
    part->place(part->x + side * x, part->y - y);
  }
}

// On the shared records, so that a player's details tell the same. Those in the reserve don't count.
void PlayerBookView::markOwned() {
  const PlayerLines& owned = TeamStatic::getTeamById(Quick::roleVO()->warTeamId)->playerIdsWithoutFired;
  // The owned ids are kept by line, so each player is looked up only in the list of his own line.
  for (const auto& player : rows<PlayerVO>())
    player->lockedOrNot = !std::ranges::count(owned[lineOf(*player)], player->id);
  marked_ = true;
  sortPlayers();
}

void PlayerBookView::updateContainer(const std::string& tab) {
  line_ = static_cast<int>(std::ranges::find(tabs, tab) - tabs.begin());
  sortPlayers();
}

void PlayerBookView::sortPlayers() {
  // Starts again from all rows, because the filter below has already thinned out the list of the
  // previous tab.
  if (marked_) players_ = rows<PlayerVO>();
  std::erase_if(players_,
                [this](const auto& player) { return !player->nationMatchID || (line_ && lineOf(*player) != line_); });
  // False sorts before true, so owned players lead; then the higher quality, and the id settles
  // ties.
  std::ranges::sort(players_, {},
                    [](const auto& player) { return std::tuple(player->lockedOrNot, -player->quality, player->id); });
  showPage(1);
}

void PlayerBookView::showPage(int page) {
  // Rounds up: 7 players give (7 + 2) / 3 = 3 pages. No players give 0 pages, yet `page_` stays 1,
  // so that `first` can't go below zero; the text then reads "0/0" and both buttons are off.
  int pages = static_cast<int>((players_.size() + BookEntry::perPage - 1) / BookEntry::perPage);
  page_ = std::max(1, std::min(page, pages));
  std::list<BookEntry> before;  // they go last, so that the textures that both pages use stay loaded
  before.swap(entries_);
  size_t first = (page_ - 1) * BookEntry::perPage;
  for (size_t slot = 0; slot < BookEntry::perPage && first + slot < players_.size(); slot++)
    entries_.emplace_back(window_, *ui(), *mediator()->layoutPack(), players_[first + slot], slot);
  ui()->child<Button>("prePageButton")->setEnabled(page_ > 1);
  ui()->child<Button>("nextPageButton")->setEnabled(page_ < pages);
  panel_->child<TextField>("playerNumTf")->text = std::to_string(std::min(page_, pages)) + "/" + std::to_string(pages);
}

void PlayerBookView::onTriggered(const Node& target) {
  if (target.name == "prePageButton") return showPage(page_ - 1);
  if (target.name == "nextPageButton") return showPage(page_ + 1);
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) return tabChangeHandler(*tab);
}

void PlayerBookView::showByAnimation() {
  // A switch-off still pending from the last hiding would otherwise stop the 3D drawing of the
  // reopened screen.
  timers().cancel(covered_);
  window_->setRender3D(true);
  BaseView::showByAnimation();
}

// The grass is drawn until the next screen has had time to cover it.
void PlayerBookView::hideByAnimation() {
  BaseView::hideByAnimation();
  timers().cancel(covered_);
  covered_ = timers().after(1000, scope(), [this] { window_->setRender3D(false); });
}

void PlayerBookView::release() {
  // The entries go first, while the layout they were built on is still there.
  entries_.clear();
  BaseView::release();
}
