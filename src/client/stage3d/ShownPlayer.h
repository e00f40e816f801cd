#pragma once
#include "display/Container.h"
#include "stage3d/Footballer.h"
#include "stage3d/Showroom.h"
#include "stage3d/TurnArea.h"

// A player who stands on the grass in the kit of the manager's team. He appears once he is dressed, idles between his
// actions, and is turned by a finger. He leaves the scene when this goes.
class ShownPlayer {
 public:
  struct Stand {
    glm::vec3 place;
    glm::vec3 back;  // the direction in which his back points
  };
  // The touch area goes beneath all else in `ui`.
  ShownPlayer(Ref<Showroom> window, Container& ui, const PlayerVO& player, Stand stand);
  ~ShownPlayer() { area->dispose(); }

  void appear(std::function<void()> shown = {});  // inside the call when his textures are in use already
  void act(int actionId);                         // once; nothing for an id that the action table lacks

  const Ref<TurnArea> area;  // over him, once he has appeared

 private:
  void idle();

  const Ref<Showroom> window_;
  const Look look_;
  Footballer footballer_;
  bool acts_ = false;
  Scope scope_;
};
