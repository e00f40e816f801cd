#pragma once
#include "Skins.h"
#include "TextField.h"
#include "Widget.h"

// Sends a bubbling "triggered" when it is tapped. A background, an icon and a label, each of them optional:
//
//   auto button = make<Button>();
//   button->skin->set(Skins::up, make<NineSlice>(texture, center));
//   button->label->text = "确定";
class Button : public Widget {
 public:
  Button();

  const Ref<Skins> skin;       // as large as the button
  const Ref<Skins> icon;       // in its own size
  const Ref<TextField> label;  // its format is that of its text
  enum class IconPlace {
    left,
    right,
    manual
  } iconPlace = IconPlace::left;  // manual: behind the label, at its own x, y
  double gap = 8;                 // between icon and label

  bool isToggle = false;  // a tap turns it on or off
  bool isSelected() const { return selected_; }
  virtual void setSelected(bool selected);  // sends "change" when that is news

 protected:
  void arrange() override;
  virtual void tapped();

 private:
  void onTouch(Event& event);
  bool selected_ = false, pressed_ = false;
};
