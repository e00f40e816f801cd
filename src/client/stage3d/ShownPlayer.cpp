/*
 * Joins a footballer, the window that shows him and the touch area that turns him. The constructor
 * places him and starts his idling, but he enters the scene only when `appear` has dressed him.
 * After that `act` plays single actions, and the end of each leads back to `idle`.
 */
#include "stage3d/ShownPlayer.h"

#include "model/Const.h"
#include "model/PlayerVO.h"
#include "model/table/ActionConfig.h"
#include "utils/Log.h"

ShownPlayer::ShownPlayer(Ref<Showroom> window, Container& ui, const PlayerVO& player, Stand stand)
    : area(ui.add(make<TurnArea>(), 0)),
      window_(std::move(window)),
      look_(Look::of(player)),
      footballer_(look_.goalkeeper, Footballer::showcase) {
  footballer_.node->position = stand.place;
  footballer_.figure->lookAlong(stand.back);
  // `acts_` tells the end of an action from an end of the idling itself, which needs no restart.
  footballer_.body->onComplete = {scope_, [this] {
                                    if (acts_) idle();
                                  }};
  area->onTurn = [this](float degrees) { footballer_.figure->rotateLocalY(degrees); };
  idle();
  Quick::logs(player.name + " cloth: " + std::to_string(look_.kit) + " SkinColor: " + std::to_string(look_.skinColor) +
              " HairStyle: " + std::to_string(look_.hairStyle) + " HairColor: " + std::to_string(look_.hairColor) +
              " Face: " + look_.face);
}

void ShownPlayer::appear(std::function<void()> shown) {
  // Measured before he is dressed or in the window; his place and direction are set since the
  // constructor. The area stays hidden until he can be seen, so that nobody turns an empty spot.
  area->cover(Showroom::onStage(*footballer_.body));
  area->visible = false;
  footballer_.dress(look_, [this, shown = std::move(shown)] {
    window_->add(footballer_.node);
    area->visible = true;
    if (shown) shown();
  });
}

void ShownPlayer::act(int actionId) {
  auto action = rowBy<&ActionConfig::id>(actionId);
  if (!action) return;
  footballer_.play(*action);
  acts_ = true;
}

void ShownPlayer::idle() {
  acts_ = false;
  footballer_.body->play(Const::idle, 6);
}
