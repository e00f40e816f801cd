#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"

// A button with the current formation, and the others in a list that comes out from under it.
class FormationPicker {
 public:
  FormationPicker(Ref<LayoutSprite> place, Ref<LayoutPack> pack);

  std::function<void(int id)> picked;   // at once: the players can take their places
  std::function<void(int id)> changed;  // the choice has reached the button
  std::function<void(bool open)> toggled;

  void fill(const std::vector<int>& ids);  // the current one first
  void close();

 private:
  void toggle();
  void move();
  void showCurrent(int id);
  void onChoice();

  const Ref<LayoutSprite> place_;
  const Ref<LayoutPack> pack_;
  const Ref<Button> button_;
  const Ref<WidgetList> list_;
  std::vector<int> ids_;
  bool open_ = false;
};
