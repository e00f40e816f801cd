#pragma once
#include <optional>

#include "display/Node.h"

// Holds others, the last on top.
class Container : public Node {
 public:
  ~Container() override;

  std::optional<Rect> clip;  // in its own space; what lies outside is neither seen nor touched
  bool touchGroup = false;   // a touch on anything in it is a touch on the container itself
  double fill = 100;         // percent, from the bottom up; what lies above is grey

  const std::vector<Ref<Node>>& children() const { return children_; }
  size_t count() const { return children_.size(); }
  Ref<Node> at(size_t index) const { return index < children_.size() ? children_[index] : nullptr; }
  int indexOf(const Node& child) const;  // −1 when it is none

  // The child leaves its old parent. An index past the end means on top.
  //   auto star = panel->add(make<Image>(texture));
  void insert(Ref<Node> child, size_t index = SIZE_MAX);
  template <class T>
  Ref<T> add(Ref<T> child, size_t index = SIZE_MAX) {
    insert(child, index);
    return child;
  }
  void remove(Node& child, bool dispose = false);
  void removeAll(bool dispose = false);
  void replace(Node& old, Ref<Node> child, bool dispose = false);  // at the same depth
  void raise(Node& child) { move(child, SIZE_MAX); }
  void move(Node& child, size_t index);

  // A direct child by name and class. `child` is for what must be there: a missing one is reported, and an object that
  // nobody sees takes its place, so that the screen goes on. `findChild` answers null.
  template <class T = Node>
  Ref<T> findChild(std::string_view name) const {
    for (const Ref<Node>& child : children_)
      if (child->name == name)
        if (auto found = std::dynamic_pointer_cast<T>(child)) return found;
    return nullptr;
  }
  template <class T>
  Ref<T> child(std::string_view name) const {
    if (auto found = findChild<T>(name)) return found;
    reportMissing(name);
    if constexpr (std::is_abstract_v<T>)
      return make<Container>();
    else
      return make<T>();
  }
  // The first one that passes, itself first, then depth first from the bottom; null when none does.
  static Ref<Node> search(const Ref<Node>& from, const std::function<bool(Node&)>& test);
  static Ref<Node> search(const Ref<Node>& from, std::string_view name);

  Rect bounds() const override;
  void dispose() override;
  void play() override;
  void stop() override;
  void prepare() override;
  void draw(Painter& painter) const override;
  Ref<Node> hit(Point own) override;

 private:
  void reportMissing(std::string_view name) const;
  std::vector<Ref<Node>> children_;
};
