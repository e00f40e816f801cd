#pragma once
#include "widget/Skins.h"
#include "widget/Widget.h"

// A thumb on a track. Sends "change"; "dragStart" and "dragEnd" around a drag of the thumb.
class Slider : public Widget {
 public:
  static constexpr const char *dragStart = "dragStart", *dragEnd = "dragEnd";
  Slider();

  const Ref<Skins> track, thumb;
  double minimum = 0, maximum = 100;
  double step = 1;   // 0: any value
  double page = 10;  // a touch beside the thumb moves it so far towards the finger

  double value() const;
  void setValue(double value);  // sends "change" when that is news

 protected:
  void arrange() override;

 private:
  void onTouch(const Touch& touch);
  double room() const;  // for the thumb to move in
  double value_ = 50;
  int finger_ = -1;
  double grip_ = 0;  // where the finger holds the thumb
};
