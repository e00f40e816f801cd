#pragma once
#include "Button.h"

class ToggleGroup;

// One of several of which one is on. With its icon placed by hand, behind the label, it is a tab.
class Radio : public Button {
 public:
  Ref<ToggleGroup> group() const { return group_; }
  void setGroup(Ref<ToggleGroup> group);  // null: it leaves its group

  void setSelected(bool selected) override;
  void dispose() override;

 protected:
  void tapped() override;

 private:
  Ref<ToggleGroup> group_;
};

// Sees to it that one of its radios is on: the first that joins, until another one is chosen.
class ToggleGroup {
 public:
  const std::vector<Radio*>& radios() const { return radios_; }
  int selectedIndex() const;  // −1 while it is empty
  void setSelectedIndex(int index);
  std::function<void()> onChange;  // another one is on

 private:
  friend class Radio;
  std::vector<Radio*> radios_;  // they leave before they end
};
