#pragma once
#include "display/Container.h"

// The root of all that is shown, in pixels of the screen. Fingers, keys and typed texts enter here.
class Stage : public Container {
 public:
  Stage(int width, int height) : stageWidth(width), stageHeight(height) { name = "stage"; }
  const int stageWidth, stageHeight;

  // What is touched hears "touch", and so does everything above it. A finger that is down stays with its object until
  // it is lifted; when touches are switched off meanwhile, or the system takes the finger away, it ends as cancelled.
  // Answers whether anything but the bare stage was touched.
  bool touch(int id, TouchPhase phase, Point at, bool cancelled = false);
  bool touching(int id) const;
  // A node above the touched one makes the finger its own, as a list does that starts to scroll: whatever lies below it
  // hears the touch end as cancelled. False when another one has it already.
  bool take(int id, const Node& taker);
  // Something has opened or closed where the user may tap once more. For a moment no touch begins where the last one
  // did: he hasn't seen yet what lies there now.
  void ignoreSecondTap();

  // Who hears keys and typed texts: "focusIn", "key" (the code), "typed" and "composing" (texts), "focusOut".
  void setFocus(const Ref<Node>& node);
  Ref<Node> focus() const { return focus_.lock(); }

  Rect bounds() const override { return {0, 0, double(stageWidth), double(stageHeight)}; }
  Ref<Node> hit(Point at) override;
  void dispose() override;

 private:
  struct Finger {
    Touch touch;
    std::vector<std::weak_ptr<Node>> path;  // from its object up, as it was when it began; a closed screen goes
    const Node* taker = nullptr;
  };
  bool ignores(Point at) const;

  std::vector<Finger> fingers_;
  Point lastPress_{-1000, -1000};  // nowhere yet
  double lastPressAt_ = 0, ignoredUntil_ = 0;
  std::weak_ptr<Node> focus_;
};
