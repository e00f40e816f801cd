#pragma once
#include "display/TextField.h"
#include "widget/Skins.h"
#include "widget/Widget.h"

// Sends a bubbling "triggered" when it is tapped. (`Button` is the one that layouts are built with.) It has a
// background, an icon and a label, each of them optional:
//
//   auto button = panel->add(make<ButtonWidget>());
//   button->skin->set(Skins::up, make<NineSlice>(texture, center));
//   button->label->text = "确定";
class ButtonWidget : public Widget {
 public:
  ButtonWidget();

  const Ref<Skins> skin;  // as large as the button
  const Ref<Skins> icon;  // in its own size
  const Ref<TextField> label;
  enum class IconPlace {
    left,
    right,
    manual
  } iconPlace = IconPlace::left;  // manual: behind the label, where it is put
  double gap = 8;                 // between icon and label

  bool isToggle = false;  // a tap turns it on or off
  bool isSelected() const { return selected_; }
  virtual void setSelected(bool selected);  // sends "change" when that is news

 protected:
  void arrange() override;
  virtual void tapped();

 private:
  void onTouch(const Touch& touch);
  bool selected_ = false, pressed_ = false;
};
