#pragma once
#include "base/Scope.h"
#include "display/Event.h"
#include "display/Filter.h"

class Container;
class Painter;
class Stage;

// Anything that is shown. Its place, size and look are plain members: set them at any time.
//
//   auto star = make<Image>(texture);      star->on(Event::triggered, scope(), [this](Event&) { rate(); });
//   star->x = 12;                          tween(scope(), *star, 0.3).to(&Node::alpha, 1);
class Node : public std::enable_shared_from_this<Node> {
 public:
  Node();
  Node(const Node&) = delete;
  virtual ~Node();
  static std::function<void(const Node&, bool made)> observer;  // hears of each node made or destroyed; for tests

  std::string name;
  std::string exportName;  // the record of the layout that it was built from
  Value data;              // whatever the screen wants to find again on it

  double x = 0, y = 0, scaleX = 1, scaleY = 1;
  double rotation = 0, skewX = 0, skewY = 0;  // radians; equal skews turn the node
  double pivotX = 0, pivotY = 0;              // the point of its own space that lies at (x, y)
  double alpha = 1;
  bool visible = true;
  bool touchable = true;  // false lets touches through to what lies below, for all that is in it too
  Ref<Filter> filter;

  void place(double newX, double newY) { x = newX, y = newY; }
  void scale(double factor) { scaleX = scaleY = factor; }

  // The room it takes in its parent. Setting it scales the node; texts, nine-slices and widgets take a real size.
  double width() const { return boundsInParent().width; }
  double height() const { return boundsInParent().height; }
  virtual void setWidth(double width);
  virtual void setHeight(double height);
  virtual Rect bounds() const = 0;  // of its content, in its own space
  Rect boundsInParent() const { return matrix() * bounds(); }
  Rect boundsIn(const Node& space) const;
  Rect boundsOnStage() const { return matrixToRoot() * bounds(); }

  Matrix matrix() const;
  Matrix matrixToRoot() const;
  Point toStage(Point own) const { return matrixToRoot() * own; }
  Point fromStage(Point stage) const { return matrixToRoot().inverse() * stage; }

  Container* parent() const { return parent_; }
  Node& root();
  Stage* stage();                           // null while it is on none
  bool inside(const Node& ancestor) const;  // or the same
  void removeFromParent(bool dispose = false);

  // Listeners are called at once. An error in one of them is reported, and the others still hear the event.
  void on(std::string_view type, Scope& scope, std::function<void(Event&)> listener);
  void send(std::string_view type, const Value& data = {}, bool bubbles = false);

  // Ends it and all that is in it: nothing calls back any more. Taking it out of its parent alone keeps it usable.
  virtual void dispose();
  bool disposed() const { return disposed_; }
  std::function<void()> onDispose;
  Scope& scope() { return scope_; }  // ends with it

  // Clips in it play and stand still together.
  virtual void play() {}
  virtual void stop() {}

  // Before each frame is painted, and while it is seen. All that may run the game's code or change the tree belongs
  // here, since painting walks the tree.
  virtual void prepare() {}
  virtual void draw(Painter& painter) const = 0;
  virtual bool drawsGlow() const { return false; }  // by itself, cheaper than the filter would
  virtual Ref<Node> hit(Point own);                 // the topmost touchable node at that point, or null

 private:
  friend class Container;
  friend class Engine;
  friend class Stage;
  static void sendEnterFrame();                                        // to every node on a stage that listens for it
  static void send(Event& event, const std::vector<Ref<Node>>& path);  // to each of the path in turn

  struct Listener {
    std::string type;
    Callback<Event&> call;
  };

  Container* parent_ = nullptr;
  std::vector<Listener> listeners_;
  Scope scope_;
  bool disposed_ = false, hearsFrames_ = false;
};
