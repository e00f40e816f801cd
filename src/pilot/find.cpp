/*
 * Finds nodes as a user would: only what is visible and lies on the screen counts. The trees of
 * the stage and the overlay are walked from the bottom up, and the name lookup takes the last
 * match, which is the one on top. Points work the other way round: middle gives the place to
 * touch, at tells what a touch there would hit, and reachable joins the two. Nothing is remembered
 * between calls, so an answer holds only until the next change of the display.
 */
#include "pilot/find.h"

#include <algorithm>
#include <set>

#include "base/Text.h"
#include "display/Engine.h"
#include "pilot/Arguments.h"
#include "widget/ListWidget.h"
#include "widget/TextInput.h"

namespace {
Rect screenRect() { return Engine::current().stage->bounds(); }

// Looks at the node alone; hidden parents are left to collect, which never gets to their children.
// A node that merely touches the edge of the screen has an overlap without width or height and
// doesn't count.
bool isOnScreen(Node& node) {
  if (!node.visible || node.alpha <= 0) return false;
  Rect shown = node.boundsOnStage().common(screenRect());
  return shown.width > 0 && shown.height > 0;
}

// Everything visible, from the bottom up.
void collect(const Ref<Node>& node, const std::function<void(const Ref<Node>&)>& take) {
  // Returns before the children, so one invisible or fully transparent container hides everything
  // in it.
  if (!node->visible || node->alpha <= 0) return;
  take(node);
  if (auto container = std::dynamic_pointer_cast<Container>(node))
    for (const Ref<Node>& child : container->children()) collect(child, take);
}

void collectAll(const std::function<void(const Ref<Node>&)>& take) {
  collect(Engine::current().stage, take);
  collect(Engine::current().overlay, take);
}

std::vector<Ref<Node>> named(const std::vector<Ref<Node>>& from, const std::string& name) {
  std::vector<Ref<Node>> found;
  for (const Ref<Node>& root : from)
    collect(root, [&](const Ref<Node>& node) {
      // The roots themselves are no match, so "a/a" needs two nodes. When one root lies inside
      // another, its nodes are met twice, and the count keeps them from being listed twice.
      if (node != root && node->name == name && isOnScreen(*node) && !std::count(found.begin(), found.end(), node))
        found.push_back(node);
    });
  return found;
}
}  // namespace

// Each part is searched at any depth below the finds of the part before. In "list#3/nameTf" the
// first part finds the list and picks its third row, and the second looks for nameTf in that row
// only. If "list" were no ListWidget, #3 would mean the third node of that name, counted from the
// bottom.
Ref<Node> find::byName(const std::string& path) {
  std::vector<Ref<Node>> found{Engine::current().stage, Engine::current().overlay};
  for (const std::string& part : text::split(path, "/")) {
    size_t mark = part.find('#');
    found = named(found, part.substr(0, mark));
    if (mark == std::string::npos) continue;
    int number = Arguments(std::string_view(part).substr(mark + 1)).integer();
    // Checked before 1 is subtracted, as a 0 would turn into a huge unsigned index.
    if (number < 1) fail("'{}': the first is #1", part);
    // back() below needs at least one element. With none, the remaining parts find nothing either,
    // and the result is null.
    if (found.empty()) continue;
    size_t index = number - 1;
    auto list = std::dynamic_pointer_cast<ListWidget>(found.back());
    std::vector<Ref<Node>> rows;
    if (list)
      for (const Ref<ListRow>& row : list->itemRenders()) rows.push_back(row);
    const auto& of = list ? rows : found;
    // A number past the end leaves nothing, so the caller gets null rather than the last row.
    found = index < of.size() ? std::vector{of[index]} : std::vector<Ref<Node>>{};
  }
  return found.empty() ? nullptr : found.back();
}

// For callers that can't go on without the node: the failure lists the names that are seen, which
// helps with a misspelt one.
Ref<Node> find::seen(const std::string& path) {
  if (auto node = byName(path)) return node;
  fail("nothing called '{}' is seen, but{}", path, names());
}

std::vector<Ref<Node>> find::all(const std::function<bool(Node&)>& fits) {
  std::vector<Ref<Node>> found;
  collectAll([&](const Ref<Node>& node) {
    if (fits(*node) && isOnScreen(*node)) found.push_back(node);
  });
  return found;
}

// An input gives its own text, anything else that of a visible text field found in it, or an empty
// string if it has none.
std::string find::text(const Ref<Node>& node) {
  if (auto input = std::dynamic_pointer_cast<TextInput>(node)) return input->text();
  auto field = std::dynamic_pointer_cast<TextField>(
      Container::search(node, [](Node& inner) { return inner.visible && dynamic_cast<TextField*>(&inner); }));
  if (!field) return "";
  if (!field->markup) return field->text;
  std::u32string plain;
  // The letters come from the parsed markup, so the tags are not part of the result.
  for (const auto& letter : TextLayout::markup(field->text, field->format)) plain += letter.letter;
  return text::encode(plain);
}

// The middle of the part that shows, not of the whole node. A row from y 250 to 350 in a list
// clipped at 300 gives 275, where a touch can still reach it.
Point find::middle(Node& node) {
  Rect shown = node.boundsOnStage();
  for (Container* above = node.parent(); above; above = above->parent())
    if (above->clip) shown = shown.common(above->matrixToRoot() * *above->clip);
  shown = shown.common(screenRect());
  return {shown.x + shown.width / 2, shown.y + shown.height / 2};
}

Ref<Node> find::at(Point point) {
  Engine& engine = Engine::current();
  // The overlay lies above the stage and is asked first. A hit on the root itself means an empty
  // place, so the search goes on below it.
  for (const Ref<Stage>& root : {engine.overlay, engine.stage})
    if (Ref<Node> hit = root->hit(point); hit && hit != root) return hit;
  return nullptr;
}

bool find::reachable(Node& node) {
  Ref<Node> hit = at(middle(node));
  // Either the touch lands in the node, or on a container around it that takes the touches of its
  // children as a group. The cast to a reference can't fail there, since a node that has others
  // inside is a Container.
  return hit && (hit->inside(node) || (node.inside(*hit) && dynamic_cast<Container&>(*hit).touchGroup));
}

std::string find::describe(const Node& node) {
  std::string path = node.name;
  // Leaves out containers without a name, the root and the layers: "ok" in "panel" in "layerUI"
  // becomes "panel/ok". Since byName searches at any depth, the gaps don't matter to it.
  for (const Container* above = node.parent(); above; above = above->parent())
    if (!above->name.empty() && above->parent() && !above->name.starts_with("layer"))
      path = path.empty() ? above->name : above->name + "/" + path;
  return path.empty() ? "something without a name" : path;
}

std::string find::names() {
  // The set sorts the names and keeps each of them once, however many nodes bear it.
  std::set<std::string> names;
  collectAll([&](const Ref<Node>& node) {
    bool given = !node->name.empty() && node->name.find('.') == std::string::npos;  // not by the packer
    if (given && isOnScreen(*node)) names.insert(node->name);
  });
  std::string all;
  // Every name brings its own space in front, which is why the message in seen has none before its
  // placeholder.
  for (const std::string& name : names) all += " " + name;
  return all;
}
