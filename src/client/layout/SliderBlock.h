#pragma once
#include "display/Container.h"

// A switch: the block "imgBlock" slides on the track "imgBg" and snaps to the nearer end. A finger slides it anywhere
// in the container that holds it. Sends "Slider_StateChange" with {state} whenever
// a finger is lifted.
//
//   slider->data = Value::handle(make<SliderBlock>(*slider));
class SliderBlock {
 public:
  static constexpr const char* stateChange = "Slider_StateChange";
  explicit SliderBlock(Container& slider, bool state = false);

  bool state() const { return state_; }
  void setState(bool state);

 private:
  void onTouch(const Touch& touch);

  Container& slider_;
  const Ref<Node> block_;
  const double end_;  // the block's place when it is on
  bool state_ = false;
  Point last_;
  Scope scope_;
};
