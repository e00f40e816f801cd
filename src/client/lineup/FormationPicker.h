#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A button with the current formation, and the others in a list that comes out from under it.
class FormationPicker {
 public:
  struct Look {
    double height, top;    // of the list, and the room above its first row
    double flightSeconds;  // of the chosen row, up into the button
    bool listOnTop;
  };
  FormationPicker(Ref<Container> place, Ref<LayoutPack> pack, Look look);

  std::function<void(int id)> picked;   // at once: the players can take their places
  std::function<void(int id)> changed;  // the choice has reached the button
  std::function<void(bool open)> toggled;

  void fill(const std::vector<int>& ids);  // the current one first
  void close();
  const Ref<Button>& formationBtn() const { return button_; }

 private:
  void toggle();
  void move();
  bool showCurrent(int id);  // false: the rows have stayed as they were
  void onChoice();

  const Ref<Container> place_;
  const Ref<LayoutPack> pack_;
  const Ref<Button> button_;
  const Ref<WidgetList> list_;
  const double buttonY_, flightSeconds_;
  std::vector<int> ids_;
  bool open_ = false;
};
