/*
 * Keeps an ordered list of children and hands playing, drawing, touches and disposal down to them.
 * The list owns the children, while `parent_` is a bare pointer back, so `insert` and `remove`
 * change both together. The order is the depth: `draw` goes from first to last, `hit` from last to
 * first, so that the topmost child gets the touch.
 */
#include "display/Container.h"

#include <stdexcept>

#include "base/Errors.h"
#include "display/Painter.h"

// A child may live on in somebody else's hands, and its bare pointer would then lead to a dead
// parent.
Container::~Container() {
  for (auto& child : children_) child->parent_ = nullptr;
}

int Container::indexOf(const Node& child) const {
  for (size_t i = children_.size(); i-- > 0;)  // most who ask mean one of the last
    if (children_[i].get() == &child) return static_cast<int>(i);
  return -1;
}

void Container::insert(Ref<Node> child, size_t index) {
  if (!child || child->disposed()) return;
  if (inside(*child)) throw std::logic_error("'" + child->name + "' can't hold itself");
  // It leaves first even when it is already here, so the index counts without it: A inserted at 2
  // into [A, B, C] gives [B, C, A].
  if (child->parent_) child->parent_->remove(*child);
  child->parent_ = this;
  children_.insert(children_.begin() + std::min(index, children_.size()), std::move(child));
}

void Container::remove(Node& child, bool disposing) {
  int index = indexOf(child);
  if (index < 0) return;
  // The list may hold the last reference, and `child` must outlive the erasing. It is disposed of
  // only once it is out of the list and has no parent.
  Ref<Node> held = std::move(children_[index]);
  children_.erase(children_.begin() + index);
  held->parent_ = nullptr;
  if (disposing) held->dispose();
}

void Container::removeAll(bool disposing) {
  while (!children_.empty()) remove(*children_.back(), disposing);
}

// The new child pushes the old one up by one, which is then found by identity, not by index. A
// null or disposed child isn't added, so the old one just goes.
void Container::replace(Node& old, Ref<Node> child, bool disposing) {
  int index = indexOf(old);
  if (index < 0 || child.get() == &old) return;
  Ref<Node> held = children_[index];
  add(std::move(child), index);
  remove(*held, disposing);
}

// The index counts without the child: A moved to 1 in [A, B, C] gives [B, A, C]. The parent stays
// the same throughout.
void Container::move(Node& child, size_t index) {
  int from = indexOf(child);
  if (from < 0) return;
  Ref<Node> held = std::move(children_[from]);
  children_.erase(children_.begin() + from);
  children_.insert(children_.begin() + std::min(index, children_.size()), std::move(held));
}

void Container::reportMissing(std::string_view missing) const {
  reportProblem("'" + name + "' has no child '" + std::string(missing) + "' of the asked kind");
}

Ref<Node> Container::search(const Ref<Node>& from, const std::function<bool(Node&)>& test) {
  if (!from || test(*from)) return from;
  if (auto container = dynamic_cast<Container*>(from.get()))
    for (const Ref<Node>& child : container->children_)
      if (auto found = search(child, test)) return found;
  return nullptr;
}

Ref<Node> Container::search(const Ref<Node>& from, std::string_view name) {
  return search(from, [name](Node& node) { return node.name == name; });
}

Rect Container::bounds() const {
  Rect all;
  for (const Ref<Node>& child : children_)
    if (child->visible) all = all.around(child->boundsInParent());
  return clip ? clip->common(all) : all;
}

void Container::dispose() {
  if (disposed()) return;
  // Keeps the container alive to the end, should its children or listeners drop the last reference
  // meanwhile.
  auto self = weak_from_this().lock();
  removeAll(true);
  Node::dispose();
}

void Container::play() {
  // By index, because a child that changes the list while it plays would invalidate an iterator.
  for (size_t i = 0; i < children_.size(); i++) children_[i]->play();
}

void Container::stop() {
  for (size_t i = 0; i < children_.size(); i++) children_[i]->stop();
}

void Container::prepare() {
  for (size_t i = 0; i < children_.size(); i++)
    if (children_[i]->visible && children_[i]->alpha > 0) Ref<Node>(children_[i])->prepare();  // it may leave meanwhile
}

void Container::draw(Painter& painter) const {
  if (clip && !painter.clip(*clip)) return;
  auto drawChildren = [&] {
    for (const Ref<Node>& child : children_) painter.node(*child);
  };
  if (fill >= 100) return drawChildren();
  Rect all = Container::bounds();
  // The grey part's height, from the top: with `fill` 25 and a height of 200 it is 150, and the
  // lowest 50 keep their colours. The children are drawn once for each part.
  double empty = all.height * (1 - std::max(fill, 0.0) / 100);
  painter.apart([&] {
    painter.setColors(Filter::gray()->matrix);
    if (painter.clip({all.x, all.y, all.width, empty})) drawChildren();
  });
  if (painter.clip({all.x, all.y + empty, all.width, all.height - empty})) drawChildren();
}

Ref<Node> Container::hit(Point own) {
  if (!visible || !touchable || (clip && !clip->contains(own))) return nullptr;
  for (size_t i = children_.size(); i-- > 0;) {
    Node& child = *children_[i];
    Matrix matrix = child.matrix();
    // Skipped before the inverse is needed, which brings the point into the child's own space.
    if (matrix.flat()) continue;
    if (auto found = child.hit(matrix.inverse() * own)) return touchGroup ? weak_from_this().lock() : found;
  }
  return nullptr;
}
