#pragma once
#include "Widget.h"

enum class ScrollPolicy { off, automatic, on };  // automatic: when there is more than fits

// A window on something larger, which a finger drags and throws. What is scrolled goes into `content`:
//
//   scroller->content->add(map);
//   scroller->scrollToPosition(0, 500, 0.3);
class ScrollContainer : public Widget {
 public:
  static constexpr const char *scrollStart = "scrollStart", *scrollComplete = "scrollComplete";
  ScrollContainer(double width, double height);

  const Ref<Container> content;
  ScrollPolicy horizontalScrollPolicy = ScrollPolicy::automatic, verticalScrollPolicy = ScrollPolicy::automatic;
  bool snapToPages = false;  // it rests on whole multiples of its own size

  double horizontalScrollPosition() const { return position_.x; }
  double verticalScrollPosition() const { return position_.y; }
  void setHorizontalScrollPosition(double across) { scrollToPosition(across, position_.y); }
  void setVerticalScrollPosition(double down) { scrollToPosition(position_.x, down); }
  double maxHorizontalScrollPosition() const { return range().x; }
  double maxVerticalScrollPosition() const { return range().y; }
  int horizontalPageIndex() const;
  int verticalPageIndex() const;

  // A scroll that code orders takes the place of any other, also of the throw when a finger has just been lifted.
  void scrollToPosition(double across, double down, double seconds = 0);
  void stopScrolling();
  bool isScrolling() const { return dragging_ || animation_; }

 protected:
  void arrange() override;
  virtual Point contentSize() const;
  Point range() const;  // the largest position

 private:
  struct Sample {
    double time;
    Point at;
  };
  void onTouch(Event& event);
  void drag(const Touch& touch);
  void letGo();
  void animate(Point to, double seconds);
  void moveTo(Point position);
  void complete();

  Point position_, grabbedAt_;
  int finger_ = -1;
  bool dragging_ = false;
  std::vector<Sample> samples_;
  std::unique_ptr<Scope> animation_;
};
