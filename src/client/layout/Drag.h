#pragma once
#include "base/EventLoop.h"
#include "display/Container.h"

// Lets a finger take an object to another place. While it is dragged it lies on a layer above all screens; `endCall`
// puts it where it belongs. A touch that doesn't drag goes on to whatever lies above, such as a list.
//
//   drag_ = std::make_unique<Drag>(*this, layers().layerDrag, "coach");
//   drag_->endCall = [this](Drag& drag) { drop(drag.target, drag.initPt); };
class Drag {
 public:
  Drag(Node& target, Ref<Container> layer, std::string type = "");

  Node& target;
  const std::string type;  // where it was dragged from; for the callbacks

  std::function<void(Drag&)> beginCall;  // a finger is on it, and may drag it
  std::function<void(Drag&)> moveCall, endCall;

  double mKeepTime = 0;                                               // ms that the finger must rest first
  enum Direction { any, horizontal, vertical } mDragDirection = any;  // that the finger must take first
  bool touchable = true;
  bool cancelled = false;  // for `endCall`: the finger wasn't lifted, the system took it away
  // For `placeBelow`: the share of a place that counts, from its corner, and the least overlap in both directions.
  double placeShare = 0.8, leastOverlap = 10;

  Ref<Container> initParent, parent;  // its container when the drag was made, and at the latest touch
  // Its place on the stage before the drag. With no time and no direction to wait for it stays from one touch to the
  // next, until `restoreInitPt`: the object may still be on its way home.
  Point initPt;
  void restoreInitPt() { hasInitPt_ = false; }

  // Of those that pass, the place that it covers most; null when it covers none. The earlier one wins.
  template <class T>
  Ref<T> placeBelow(const std::vector<Ref<T>>& places, const std::function<bool(const T&)>& isOpen) const {
    Ref<T> best;
    double most = 0;
    for (const Ref<T>& place : places) {
      double area = isOpen(*place) ? covered(*place) : 0;
      if (area > most) most = area, best = place;
    }
    return best;
  }

 private:
  void onTouch(Event& event, const Touch& touch);
  void begin(const Touch& touch);
  bool mayDrag(Point moved);
  void move(const Touch& touch);
  void call(const std::function<void(Drag&)>& callback);
  double covered(const Node& place) const;  // how much of it; 0 when that is too little to mean it

  const Ref<Container> layer_;
  Point last_;  // of the finger, on the layer
  double startTime_ = 0;
  int finger_ = -1;
  bool hasInitPt_ = false, dragging_ = false;
  bool refused_ = false, decided_ = false;  // this touch never drags; it has taken the right direction
  TimerId beginTimer_ = 0;
  Scope scope_;
  AtEnd gone_;                 // with the target
  std::optional<AtEnd> home_;  // while it is dragged: it goes with the container that it came from
};
