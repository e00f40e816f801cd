/*
 * Gives the league's tabs their sprite and a way to ask for a confirmation. The panel starts
 * hidden and holds its pop-up weakly, so the pop-up may close by itself, while dispose() takes
 * along one that is still open.
 */
#include "module/league/LeaguePanel.h"

#include "display/Tweens.h"
#include "quick/Alert.h"

LeaguePanel::LeaguePanel(Ref<LayoutPack> pack, const std::string& sprite, LeagueProxy& proxy)
    : pack_(std::move(pack)), proxy_(proxy), ui_(add(pack_->createSprite(sprite))) {
  visible = false;
}

void LeaguePanel::dispose() {
  if (auto open = confirmation(); open && !open->disposed()) open->dispose();
  Container::dispose();
}

Ref<Container> LeaguePanel::confirm(const std::string& sprite, std::function<void()> ok) {
  constexpr double rise = 50, seconds = 0.5;
  auto popUp = Quick::ShowAlertTip(sprite, {.btn2 = {scope(), std::move(ok)}, .closeBeside = true}, pack_.get());
  popUp->name = "confirmation";
  popUp->alpha = 0;
  popUp->y += rise;
  // The pop-up has already been lowered, so it ends where it was first placed: 300 becomes 350 and
  // rises to 300 again.
  tween(popUp->scope(), *popUp, seconds).to(&Node::y, popUp->y - rise).ease(ease::backOut);
  tween(popUp->scope(), *popUp, seconds).to(&Node::alpha, 1);
  confirmation_ = popUp;
  return popUp;
}
