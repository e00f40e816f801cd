// What the 3D scene must hold now.
#include "display/Engine.h"
#include "pilot/Commands.h"
#include "scene3d/Scene.h"

namespace {
// Goes depth first and takes a parent before its children. The search goes on below a match, so
// nodes of one name nested in each other are all found. The node it starts with is not compared.
void collectNamed(const scene3d::Node& node, const std::string& name, std::vector<Ref<scene3d::Node>>& found) {
  for (const auto& child : node.children()) {
    if (child->name == name) found.push_back(child);
    collectNamed(*child, name, found);
  }
}

std::vector<Ref<scene3d::Node>> inScene(const std::string& name) {
  std::vector<Ref<scene3d::Node>> found;
  collectNamed(Engine::current().scene->root(), name, found);
  return found;
}

// The labels are joined by single spaces in the order of the tree, so two figures that play "run"
// and "idle" need exactly "run idle". The number of players is thereby checked too.
void expectActions(Scene&, Arguments& arguments) {
  std::string labels, wanted = arguments.rest();
  for (const auto& figure : inScene("player3d")) labels += (labels.empty() ? "" : " ") + figure->findModel()->label();
  if (labels != wanted) fail("the players show '{}', not '{}'", labels, wanted);
}

// One matching node is enough; the loop returns at the first.
void expectYaw(Scene&, Arguments& arguments) {
  std::string name = arguments.word();
  int wanted = arguments.integer();
  for (const auto& node : inScene(name)) {
    glm::vec3 axis = node->forward();
    // An axis along +z counts as 0 degrees, one along +x as 90. The remainder keeps the difference
    // between -180 and 180: a node at -10 compared with 355 gives -365, which becomes -5 and
    // passes.
    if (std::abs(std::remainder(glm::degrees(std::atan2(axis.x, axis.z)) - wanted, 360.f)) <= 10) return;
  }
  fail("no '{}' is turned by {}", name, wanted);
}

void expectNo3D(Scene&, Arguments&) {
  if (!Engine::current().scene->empty()) fail("the 3D scene isn't empty");
}

const Commands scene3dCommands{{"expect actions", "LABEL…: what each player of the 3D scene plays", expectActions},
                               {"expect yaw", "NODE DEGREES: of any of that name, within 10", expectYaw},
                               {"expect no3d", ": the 3D scene is empty", expectNo3D}};
}  // namespace
