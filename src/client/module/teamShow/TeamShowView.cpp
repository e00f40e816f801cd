/*
 * Shows one national team, with its description on one tab and a grid of its players on the other.
 * The constructor looks the team up by the body's "teamId" and opens the players' tab on the
 * forwards. From then on a tap either switches the tab or has showLine gather, sort and show the
 * players of a line. Each grid cell dims its photo by the player's lock and the team's.
 */
#include "module/teamShow/TeamShowView.h"

#include "display/Quad.h"
#include "layout/LayoutPack.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/nation.h"
#include "quick/playerGrid.h"
#include "runtime/BaseMediator.h"

namespace {
// Dimmed while the manager hasn't got the player, or his team.
class TemShowPlayerItemRender : public ListRow {
 public:
  explicit TemShowPlayerItemRender(bool teamLocked) : teamLocked_(teamLocked) {
    setWidth(cellWidth);
    setHeight(cellHeight);
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto player = item.record<PlayerVO>();
    if (!player) return;
    // A row can be given another item later, so the old photo and shade have to go before the new
    // ones are added.
    removeAll(true);
    add(PhotoUtil::GetPlayerSmallPhoto(player))->place(5, 8);
    if (!teamLocked_ && !player->lockedOrNot) return;
    // Added after the photo, so it lies over it: black at 0.4 lets the photo show through.
    auto shade = add(make<Quad>(cellWidth, cellHeight, 0));
    shade->name = "locked";
    shade->place(-2, -2);
    shade->alpha = 0.4;
  }

 private:
  static constexpr double cellWidth = 115, cellHeight = 117;
  const bool teamLocked_;
};
}  // namespace

TeamShowView::TeamShowView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_team_show_ui")),
      team_(TeamStatic::getTeamById(mediator.openBody()["teamId"].toInt())),
      grid_(Quick::playerGrid(*ui()->child<Container>("playerList")->child<Container>("playerList"))) {
  const LayoutPack& pack = *mediator.layoutPack();
  Quick::showNation(team_->id, *ui()->child<Container>("teamDetail"), pack);
  grid_->name = "grid";
  grid_->setItemRendererFactory([locked = !team_->unlockState] { return make<TemShowPlayerItemRender>(locked); });
  for (const char* name : {"nationPlayerBtn", "worldPlayerBtn"})
    setBtnSkin(*tabButtons.emplace_back(ui()->child<Button>(name)));
  // The order is the line's number: 0 is all, 4 the forwards. It has to match the order of the
  // team's playerIds, which showLine reads with the same index.
  for (const char* name : {"quanbuBtn", "goalkeeperBtn", "backfielderBtn", "midfielderBtn", "forwardBtn"})
    lines_.emplace_back(ui()->child<Button>(name))->setDisabledSkin(pack.createImage("img_lingxing_anniu1"));
  showLine(PlayerVO::POSITION_FORWARD);
  // The last tab is "worldPlayerBtn", so the screen opens on the players.
  tabChangeHandler(*tabButtons.back());
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
}

void TeamShowView::onTriggered(const Node& target) {
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) return tabChangeHandler(*tab);
  for (size_t line = 0; line < lines_.size(); line++)
    if (lines_[line].get() == &target) return showLine(static_cast<int>(line));
}

// The line buttons belong to the players' tab and are hidden with it.
void TeamShowView::updateContainer(const std::string& tab) {
  bool players = tab == "worldPlayerBtn";
  ui()->child<Node>("teamDetail")->visible = !players;
  ui()->child<Node>("playerList")->visible = players;
  for (const auto& button : lines_) button->visible = players;
}

void TeamShowView::showLine(int line) {
  std::vector<int> ids;
  for (int each = 0; each < std::ssize(lines_); each++) {
    // The chosen line's button is disabled, which gives it the disabled skin as its mark and keeps
    // it from being chosen again.
    lines_[each]->setEnabled(each != line);
    if (each == line || line == 0) ids.insert(ids.end(), team_->playerIds[each].begin(), team_->playerIds[each].end());
  }
  auto players = PlayerStatic::getPlayersByIds(ids);
  // Players who aren't locked come first, then the higher quality, then the lower id. Unlocked
  // ones of quality 3 and 5 and a locked one of 6 end up as 5, 3, 6.
  std::ranges::sort(players, {},
                    [](const auto& player) { return std::tuple(player->lockedOrNot, -player->quality, player->id); });
  grid_->setDataProvider(collect(std::move(players)));
}
