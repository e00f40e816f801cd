// The 3D view of a match. Things in it are "ball" and "player_1" to "player_22"; places are those of the match's data.
#include "match/models/pitch.h"

#include "base/Text.h"
#include "codec/Picture.h"
#include "display/Engine.h"
#include "model/Dynamic.h"
#include "model/table/ActionConfig.h"
#include "pilot/Commands.h"
#include "runtime/Layers.h"
#include "scene3d/Scene.h"

namespace {
constexpr double wholeMatch = 300;  // seconds

scene3d::Scene& stage3D() { return *Engine::current().scene; }

// The first window that has the name wins. It fails rather than answer null, so the callers use
// the result unchecked.
Ref<scene3d::Node> thing(const std::string& name) {
  for (const auto& window : stage3D().root().children())
    if (auto found = window->find(name)) return found;
  fail("the 3D scene has no {}", name);
}

std::string actionOf(const std::string& player) { return thing(player)->findModel()->label(); }

void expectAt(Scene&, Arguments& arguments) {
  std::string name = arguments.word();
  glm::vec3 at = thing(name)->worldPosition();
  // Braces evaluate from left to right, so X is read before Y.
  glm::vec3 expected = match::toScene({.X = arguments.number(), .Y = arguments.number()});
  // Heights are left out of the comparison, and 1 is the distance allowed by default. The message
  // turns the place back into the match's coordinates, so the middle of the scene reads as half
  // the width and half the height.
  if (glm::distance(match::onGround(at), expected) > arguments.number(1))
    fail("{} is at {:.1f} {:.1f}", name, at.x + Const::MATCH_WIDTH / 2, Const::MATCH_HEIGHT / 2 - at.z);
}

// Until somebody begins one of the actions; answers who.
std::string awaitAction(Scene& scene, const std::string& actions) {
  auto wanted = text::split(actions, ",");
  // Indexed by the player's number, from 1.
  std::string who, before[match::objectCount];
  bool first = true;
  auto begun = [&] {
    for (int object = 1; object <= match::playerCount; object++) {
      std::string name = "player_" + std::to_string(object), action = actionOf(name);
      // The exchange comes first, so that every player's action is remembered in each round. The
      // first round only fills the list: an action already running doesn't count as begun. If
      // several begin in the same frame, the highest number is answered.
      if (std::exchange(before[object], action) != action && !first && std::ranges::count(wanted, action)) who = name;
    }
    first = false;
    return !who.empty();
  };
  if (!scene.world().until(begun, wholeMatch)) fail("nobody begins {}", actions);
  return who;
}

// Calls it whenever the 3D scene is as it will be drawn, until it answers true. By the end of a frame playback has
// moved everything on to the next.
void untilDrawn(Scene& scene, const std::function<bool()>& done) {
  // Ending the scope is the signal to until(), which otherwise gives up after its default
  // patience.
  Scope watching;
  stage3D().onUpdate(watching, [&] {
    if (done()) watching.end();
  });
  if (!scene.world().until([&] { return watching.ended(); })) fail("the 3D scene doesn't get there");
}

void expectTouch(Scene& scene, Arguments& arguments) {
  auto body = thing(awaitAction(scene, arguments.word()))->findModel();
  // Read just after the action has begun, so the label tells which of the wanted ones it is.
  int touchFrame = rowBy<&ActionConfig::actionName>(body->label())->touchFrame;
  float gap = 0;
  untilDrawn(scene, [&] {
    // Column 3 of the bone's matrix is its place in the world. The gap is taken anew at each
    // update, so the one of the touch frame is what remains.
    gap = glm::distance(glm::vec3(body->boneWorld("Bip002")[3]), thing("ball")->position);
    return body->frame() == touchFrame;
  });
  if (gap > 2 * Const::BALL_RADIUS) fail("{} misses the ball by {:.1f}", body->label(), gap);
}

Pixels pictureOf(Scene& scene, const scene3d::Node& player, glm::vec3 from) {
  scene3d::Camera& camera = *stage3D().camera;
  // Copies only the camera's Transform part; the cast below puts back just that, so the match goes
  // on with its own view and the camera's other values stay untouched.
  scene3d::Transform kept = camera;
  camera.position = player.position + from;
  camera.aim(player.position + glm::vec3(0, 20, 0));
  // The 2D layers would otherwise cover the player in the picture.
  layers().layerRoot->visible = false;
  Pixels shot = picture::decode(scene.world().picture());
  layers().layerRoot->visible = true;
  static_cast<scene3d::Transform&>(camera) = kept;
  return shot;
}

// Twelve frames of a player, seen from close by, in two rows.
void strip(Scene& scene, Arguments& arguments) {
  constexpr int cell = 300, columns = 6, rows = 2;
  std::string file = arguments.word();
  auto player = thing(awaitAction(scene, arguments.word()));
  // Skips the wanted number of frames after the action's begin; none by default.
  for (int left = arguments.integer(0); left > 0; left--) scene.world().frame();
  glm::vec3 looks = -player->find("player3d")->forward();
  // Swapping x and z with one sign changed gives the direction at right angles to his look. The
  // camera stands 140 to that side, 49 up (0.35 of 140) and 110 along the look. It is worked out
  // once, so the angle stays the same if he turns.
  glm::vec3 from = 140.f * glm::vec3(looks.z, 0.35f, -looks.x) + 110.f * looks;
  // 1800 by 600 pixels of four bytes each.
  Pixels sheet{cell * columns, cell * rows, Bytes(cell * columns * cell * rows * 4)};
  int taken = 0;
  untilDrawn(scene, [&] {
    Pixels shot = pictureOf(scene, *player, from);
    // Copies the middle 300 by 300 of the shot row by row; of 1136 by 768 that starts at 418, 234.
    // A shot must not be smaller than a cell. With taken at 6, the cell is the first of the second
    // row.
    for (int y = 0; y < cell; y++)
      std::copy_n(&shot.rgba[(((shot.height - cell) / 2 + y) * shot.width + (shot.width - cell) / 2) * 4], cell * 4,
                  &sheet.rgba[((taken / columns * cell + y) * sheet.width + taken % columns * cell) * 4]);
    return ++taken == columns * rows;
  });
  scene.keep(file, picture::encodePng(sheet));
}

const Commands pitchCommands{
    {"expect at", "THING X Y [WITHIN]: on the pitch", expectAt},
    {"expect action", "PLAYER LABEL,…: he plays one of these animations",
     [](Scene&, Arguments& arguments) {
       std::string action = actionOf(arguments.word());
       if (!std::ranges::count(text::split(arguments.word(), ","), action)) fail("he plays {}", action);
     }},
    {"expect touch", "LABEL,…: who next begins one of these animations meets the ball", expectTouch},
    {"expect camera", "MODE",
     [](Scene&, Arguments& arguments) {
       if (int mode = the<Dynamic>().cameraMode; mode != arguments.integer()) fail("the camera's mode is {}", mode);
     }},
    {"camera", "MODE", [](Scene&, Arguments& arguments) { the<Dynamic>().cameraMode = arguments.integer(); }},
    {"await camera", "MODE",
     [](Scene& scene, Arguments& arguments) {
       // Read once, outside the condition: each reading takes a further word, and the condition is
       // called in every frame.
       int mode = arguments.integer();
       if (!scene.world().until([&] { return the<Dynamic>().cameraMode == mode; }, wholeMatch))
         fail("no such cut comes");
     }},
    {"action", "LABEL,…: until a player begins one of these animations",
     [](Scene& scene, Arguments& arguments) { awaitAction(scene, arguments.word()); }},
    {"strip", "FILE.png LABEL,… [FRAMES]: twelve frames of who next begins one, from so many frames after that", strip},
};
}  // namespace
