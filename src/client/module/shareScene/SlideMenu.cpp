/*
 * Folds three buttons into the toggle button and out again, and slides the whole sprite in from
 * the right and back. The constructor moves the sprite to layerMenu, records the y that the layout
 * gave each button, then folds them. From then on open_ is the state that setOpen, place and lock
 * work from, while the slides change nothing but x.
 */
#include "module/shareScene/SlideMenu.h"

#include "display/Tweens.h"
#include "model/MainState.h"
#include "quick/padlock.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

namespace {
constexpr double foldSeconds = 0.4, menuSlideSeconds = 0.5;
}

// With x 1000, fitOffsetX 20 and width 100, shownX_ is 1040 and hiddenX_ 1140: one full width
// further right.
SlideMenu::SlideMenu(Ref<Container> sprite)
    : sprite_(layers().layerMenu->add(std::move(sprite))),
      shownX_(sprite_->x + 2 * screen().fitOffsetX),
      hiddenX_(shownX_ + sprite_->width()),
      toggle_(sprite_->child<Button>("btnMenu")),
      background_(sprite_->child<Node>("s9ImgBg")) {
  sprite_->place(shownX_, sprite_->y + 2 * screen().fitOffsetY);
  sprite_->visible = background_->touchable = false;
  arrow_ = toggle_->skinSprite()->child<Node>("imgOpen");
  dot_ = toggle_->skinSprite()->child<Node>("tipImg");
  for (const char* name : {"system_settingBtn", "activityBtn", "achievementBtn"}) {
    auto button = sprite_->child<Button>(name);
    items_.push_back({button, button->y});
    if (auto dot = button->skinSprite()->findChild("tipImg")) dot->visible = false;
  }
  dot_->visible = false;
  setOpen(false, true);
}

SlideMenu::~SlideMenu() { sprite_->dispose(); }

// With direct, only the buttons jump; arrow, dot and background still take foldSeconds.
void SlideMenu::setOpen(bool open, bool direct) {
  open_ = open;
  tween(sprite_->scope(), *arrow_, foldSeconds).to(&Node::rotation, open ? -M_PI : 0);
  tween(sprite_->scope(), *dot_, foldSeconds).to(&Node::alpha, open ? 0 : 1);
  tween(sprite_->scope(), *background_, foldSeconds).to(&Node::alpha, open ? 1 : 0);
  for (const Item& item : items_) place(item, direct);
}

void SlideMenu::place(const Item& item, bool direct) {
  Node& button = *item.button;
  // No touch while it moves; onEnd then goes by open_ as it stands at that moment. It keeps a
  // reference into items_, which therefore must not grow after the constructor.
  button.touchable = false;
  tween(button.scope(), button, direct ? 0 : foldSeconds)
      .to(&Node::y, open_ ? item.y : toggle_->y)
      .to(&Node::alpha, open_ ? 1 : 0)
      .ease(open_ ? ease::backOut : ease::backIn)
      .onEnd([this, &item] { item.button->touchable = open_; });
}

void SlideMenu::lock(bool locked) {
  for (const Item& item : items_) {
    Quick::setPadlock(*item.button, locked);
    item.button->touchable = open_;
  }
}

void SlideMenu::updateDots() {
  dot_->visible = the<MainState>().hasNewDoneAchievement;
  // The last item is achievementBtn by the order of names in the constructor; appending another
  // name there would move this dot.
  if (auto dot = items_.back().button->skinSprite()->findChild("tipImg")) dot->visible = dot_->visible;
}

void SlideMenu::slideIn() {
  sprite_->x = hiddenX_;
  tween(sprite_->scope(), *sprite_, menuSlideSeconds).to(&Node::x, shownX_);
}

void SlideMenu::slideOut() { tween(sprite_->scope(), *sprite_, menuSlideSeconds).to(&Node::x, hiddenX_); }
