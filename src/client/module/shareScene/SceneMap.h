#pragma once
#include "layout/LayoutPack.h"

// The town behind the screens, twice as wide as the stage: a capital or a home server, each with its own buildings. The
// finger drags it sideways; its buildings are buttons.
class SceneMap {
 public:
  explicit SceneMap(Ref<Container> place);

  const Ref<Container>& place() const { return place_; }
  void update();       // the manager may have come to another server
  void updateState();  // or be on another level
  void MoveUiTo(double x, std::function<void()> arrived = {});

 private:
  void load();
  void build(const LayoutPack& pack, bool capital);
  void labelRoads();
  void endTravel();
  void onTriggered(const Button& building);
  void travel(const Button& road);

  void onTouch(const Touch& touch);
  void throwBy(double travel);
  double within(double x) const;

  const Ref<Container> place_;  // what the finger moves; holds the map
  Ref<Container> buildings_;
  std::string server_;
  bool capital_ = false;  // the map that is shown
  std::unique_ptr<Scope> loading_;

  int finger_ = -1;
  bool dragged_ = false;
  double startX_ = 0, lastX_ = 0, startTime_ = 0;
};
