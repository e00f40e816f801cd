#pragma once
#include "layout/Button.h"

// The menu at the right edge: settings, activities and achievements fold into the button below them. It lies above the
// screens of the features.
class SlideMenu {
 public:
  explicit SlideMenu(Ref<Container> sprite);
  ~SlideMenu();

  void setOpen(bool open, bool direct = false);
  void toggle() { setOpen(!open_); }
  void lock(bool locked);  // while the manager is a guest on another server
  void updateDots();
  const Ref<Container>& sprite() const { return sprite_; }
  void slideIn();
  void slideOut();

 private:
  struct Item {
    Ref<Button> button;
    double y;  // when the menu is open
  };
  void place(const Item& item, bool direct);

  const Ref<Container> sprite_;
  const double shownX_, hiddenX_;
  Ref<Button> toggle_;
  Ref<Node> arrow_, dot_, background_;
  std::vector<Item> items_;
  bool open_ = false;
};
