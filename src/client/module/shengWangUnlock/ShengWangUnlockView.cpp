/*
 * Shows the front entry of the queue in News: the nation's name, a row of player cards and a
 * banner with the players' names. A finished touch drops that entry, and either the next one
 * appears after a short pause or the view closes and the next arrival gets its turn. The queue is
 * shared with the proxy that fills it, so an entry stays in it for as long as it is on screen.
 */
#include "module/shengWangUnlock/ShengWangUnlockView.h"

#include "layout/LayoutPack.h"
#include "model/PlayerStatic.h"
#include "model/TeamStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/arrivals.h"
#include "quick/icons.h"
#include "runtime/Module.h"

ShengWangUnlockView::ShengWangUnlockView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_sheng_wang_unlock_ui")),
      cards_(ui()->add(make<Container>())) {
  for (const char* place : {"item1", "item2", "item3"}) ui()->child<Node>(place)->visible = false;
  showNationAndPlayers();
  on(Event::touch, scope(), [this](Event& event) {
    if (event.touches.front().phase == TouchPhase::ended) next();
  });
}

void ShengWangUnlockView::showNationAndPlayers() {
  constexpr size_t mostCards = 3;
  const auto& nations = the<News>().shengWangUnlockData;
  Value nation = nations.empty() ? Value() : nations.front();
  ui()->child<TextField>("nationName")->text = TeamStatic::getTeamById(nation[0].toInt())->name;
  std::vector<int> ids;
  // Entry 0 is the team's id, so the players' ids start at 1.
  for (size_t i = 1; i < nation.size(); i++) ids.push_back(nation[i].toInt());
  auto players = PlayerStatic::getPlayersByIds(ids);
  // More than three would not fit the places, so then no card is shown and the banner's names are
  // empty.
  if (players.size() > mostCards) players.clear();

  auto middle = ui()->child<Node>("item2");
  double cell = middle->x - ui()->child<Node>("item1")->x;
  std::vector<std::string> names;
  cards_->removeAll(true);
  for (const auto& player : players) {
    // Centres the row on item2, in cells as wide as the gap from item1 to item2: two players stand
    // at -0.5 and 0.5, three at -1, 0 and 1.
    double offset = names.size() - (players.size() - 1) / 2.0;
    cards_->add(PhotoUtil::getPlayerHalfBodyPhoto(player))->place(middle->x + offset * cell, middle->y);
    names.push_back(player->name);
  }
  visible = true;
  announce(text::join(names, "、"));
}

void ShengWangUnlockView::announce(const std::string& names) {
  Quick::playMcByName("mc_daoju_fafang", scope(), [this, names](const Ref<Clip>& clip) {
    // A banner from the nation before may still be playing; it goes before the new one is added.
    if (auto earlier = std::exchange(banner_, clip)) earlier->dispose();
    layers().layerEffect->add(clip)->place(screen().visibleWidth() / 2.0, screen().visibleHeight() / 2.0);
    clip->touchable = false;
    if (auto line = std::dynamic_pointer_cast<TextField>(Container::search(clip, "textTF"))) line->text = names;
    // The clip holds this function, so a Ref captured here would keep the clip alive in a cycle;
    // hence the raw pointer.
    clip->completeFunction = [ended = clip.get()] { ended->dispose(); };
  });
}

void ShengWangUnlockView::next() {
  auto& nations = the<News>().shengWangUnlockData;
  if (!nations.empty()) nations.pop_front();
  if (nations.empty()) {
    // Close first, so that this screen is out of the way when the next arrival is shown.
    mediator()->closeMediator();
    return Quick::showNextArrival();
  }
  visible = false;
  timers().after(500, scope(), [this] { showNationAndPlayers(); });
}

void ShengWangUnlockView::release() {
  // The banner hangs on layerEffect, outside this view's ui, so it has to be disposed of
  // separately.
  if (banner_) banner_->dispose();
  BaseView::release();
}
