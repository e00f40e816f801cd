#pragma once
#include "widget/Widget.h"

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
  bool snapToPages = false;  // a throw ends on a whole page, which is as large as the window

  double horizontalScrollPosition() const { return position_.x; }
  double verticalScrollPosition() const { return position_.y; }
  void setHorizontalScrollPosition(double across) { scrollToPosition(across, position_.y); }
  void setVerticalScrollPosition(double down) { scrollToPosition(position_.x, down); }
  double maxHorizontalScrollPosition() { return range().x; }
  double maxVerticalScrollPosition() { return range().y; }
  int verticalPageIndex() const { return static_cast<int>(std::lround(position_.y / std::max(1.0, height_))); }

  // A scroll that code orders takes the place of any other, also of the throw of a finger that is just being lifted.
  void scrollToPosition(double across, double down, double seconds = 0);
  void stopScrolling();
  bool isScrolling() const { return scrolling_; }

  void dispose() override;

 protected:
  void arrange() override;
  virtual Point contentSize();
  void scroll(std::function<Point()> target, double seconds);  // the target may still move on the way
  void shift(Point by);                                        // what is in view has moved by that: go with it
  bool dragged_ = false;                                       // by the latest touch, so that was no tap

 private:
  struct Sample {
    double time;
    Point position;
  };
  Point range();  // the largest position
  void onTouch(const Touch& touch);
  void drag(const Touch& touch);
  void letGo();
  void start();
  void complete();

  Point position_;
  Point touchedAt_, grip_;  // in the window, and the place of the content that the finger holds
  int finger_ = -1;
  bool dragging_ = false, scrolling_ = false, thrown_ = false;
  std::vector<Sample> samples_;
  std::unique_ptr<Scope> animation_;
};
