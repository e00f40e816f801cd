/*
 * Gives a node its place in the tree, its measures, its events and its end. Points and bounds pass
 * through the matrices of all ancestors up to the root, and back through an inverse. An event
 * first collects the nodes it will visit and then calls their listeners in turn. Nodes that listen
 * for frames also stand in one shared list, which is walked once a frame.
 */
#include "display/Node.h"

#include "base/Errors.h"
#include "display/Container.h"
#include "display/Stage.h"

namespace {
std::vector<Node*> frameListeners;  // null: it has gone since
}

Point Touch::in(const Node& space) const { return space.fromStage(stage); }

const Touch* Event::touchOn(const Node& node) const {
  for (const Touch& touch : touches)
    if (touch.target && touch.target->inside(node)) return &touch;
  return nullptr;
}

std::function<void(const Node&, bool made)> Node::observer;

Node::Node() {
  if (observer) observer(*this, true);
}

Node::~Node() {
  if (observer) observer(*this, false);
  // Only blanked, since sendEnterFrame() may be walking the list by index; it erases the blanks
  // when it is through.
  if (hearsFrames_) std::replace(frameListeners.begin(), frameListeners.end(), this, static_cast<Node*>(nullptr));
  scope_.end();
}

Matrix Node::matrix() const {
  Matrix m;
  if (rotation == 0 && skewX == 0 && skewY == 0) {
    m = {scaleX, 0, 0, scaleY, 0, 0};
  } else {
    double across = skewY + rotation, down = skewX + rotation;
    m = {scaleX * std::cos(across), scaleX * std::sin(across), -scaleY * std::sin(down), scaleY * std::cos(down), 0, 0};
  }
  // Moves the pivot onto (x, y): with scale 2, pivot 5 and x 100, tx is 90, and 2 * 5 + 90 is 100
  // again.
  m.tx = x - m.a * pivotX - m.c * pivotY;
  m.ty = y - m.b * pivotX - m.d * pivotY;
  return m;
}

Matrix Node::matrixToRoot() const {
  Matrix whole = matrix();
  for (const Node* above = parent_; above; above = above->parent_) whole = above->matrix() * whole;
  return whole;
}

// Read from the right: own space to the root, then down into the other space. Both nodes need the
// same root for this to mean anything.
Rect Node::boundsIn(const Node& space) const { return space.matrixToRoot().inverse() * matrixToRoot() * bounds(); }

namespace {
// What a scale must become for a side to measure `wanted`. Nothing can be measured at scale 0, so that starts from 1.
template <class Measure>
void stretch(double& scale, double wanted, Measure measure) {
  double sign = scale < 0 ? -1 : 1;
  if (scale == 0) scale = 1;
  double now = measure();
  // Keeps a mirrored side mirrored: scale -2 that measures 40 and shall measure 60 becomes -3.
  // Empty content leaves the scale alone.
  if (now > 0) scale = sign * std::abs(scale) * wanted / now;
}
}  // namespace

void Node::setWidth(double width) {
  stretch(scaleX, width, [this] { return this->width(); });
}

void Node::setHeight(double height) {
  stretch(scaleY, height, [this] { return this->height(); });
}

Node& Node::root() {
  Node* top = this;
  while (top->parent_) top = top->parent_;
  return *top;
}

Stage* Node::stage() { return dynamic_cast<Stage*>(&root()); }

bool Node::inside(const Node& ancestor) const {
  for (const Node* node = this; node; node = node->parent_)
    if (node == &ancestor) return true;
  return false;
}

void Node::removeFromParent(bool disposing) {
  // Holds the node until the end, as its parent may have the last reference.
  auto self = weak_from_this().lock();
  if (parent_) parent_->remove(*this);
  if (disposing) dispose();
}

void Node::on(std::string_view type, Scope& scope, std::function<void(Event&)> listener) {
  std::erase_if(listeners_, [](const Listener& old) { return !old.call; });
  listeners_.push_back({std::string(type), Callback<Event&>(scope, std::move(listener))});
  // The flag stays set until the node is destroyed, so it joins the list once however many
  // listeners it gets.
  if (type == Event::enterFrame && !std::exchange(hearsFrames_, true)) frameListeners.push_back(this);
}

void Node::send(std::string_view type, const Value& data, bool bubbles) {
  Event event;
  event.type = type;
  event.data = data;
  event.target = weak_from_this().lock();
  // Holding the whole path keeps it fixed and alive, even when a listener takes nodes out of the
  // tree.
  std::vector<Ref<Node>> path;
  for (Node* node = this; node; node = bubbles ? node->parent_ : nullptr)
    if (auto held = node->weak_from_this().lock()) path.push_back(std::move(held));
  send(event, path);
}

void Node::send(Event& event, const std::vector<Ref<Node>>& path) {
  for (const Ref<Node>& node : path) {
    event.current = node.get();
    auto listeners = node->listeners_;  // they may change meanwhile
    for (const Listener& listener : listeners)
      if (listener.type == event.type) guarded(event.type.c_str(), [&] { listener.call(event); });
    // Checked after all listeners of a node: stopping spares the nodes further up, not the other
    // listeners here.
    if (event.stopped) return;
  }
}

void Node::dispose() {
  if (disposed_) return;
  // Set first, so that a hook that disposes the node again returns at once. The hook still finds
  // the parent and listeners in place.
  disposed_ = true;
  auto self = weak_from_this().lock();
  if (auto hook = std::move(onDispose)) hook();
  removeFromParent();
  scope_.end();
  listeners_.clear();
  data = {};
}

Ref<Node> Node::hit(Point own) {
  return visible && touchable && bounds().contains(own) ? weak_from_this().lock() : nullptr;
}

void Node::sendEnterFrame() {
  // By index, because a listener that joins may make the vector move its content.
  for (size_t i = 0, count = frameListeners.size(); i < count; i++) {  // those who join meanwhile hear the next one
    auto node = frameListeners[i] ? frameListeners[i]->weak_from_this().lock() : nullptr;
    if (node && node->stage()) node->send(Event::enterFrame);
  }
  std::erase(frameListeners, nullptr);
}
