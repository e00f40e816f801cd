// The stadium with 22 running players, all of them in view of the follow camera.
#include "bench/frames.h"
#include "bench/measure.h"
#include "display/Engine.h"
#include "model/Const.h"
#include "pilot/World.h"
#include "pilot/find.h"
#include "scene3d/DrawList.h"
#include "stage3d/Footballer.h"
#include "stage3d/Model3DLoad.h"

int main() {
  World world({});
  Engine& engine = world.client().engine;
  // The login button shows that the client has started; without it in time there is nothing to
  // measure.
  if (!world.until([] { return bool(find::byName("login_button")); }, 60)) return 1;
  world.run(2);
  // Both 2D layers are hidden, which leaves the 3D scene to be painted.
  engine.stage->visible = engine.overlay->visible = false;

  scene3d::Scene& scene = *engine.scene;
  for (const char* key : {"stadium", "ball", "ballShadow"}) scene.add(the<Model3DLoad>().getModelItem(key));
  std::vector<Ref<Footballer>> players;
  size_t dressed = 0;
  for (int i = 0; i < 22; i++) {
    Look look{.goalkeeper = i % 11 == 0,
              .home = i < 11,
              .skinColor = 1 + i % 6,
              .hairStyle = 1 + i % 11,
              .hairColor = 1 + i % 7};
    auto player = players.emplace_back(make<Footballer>(look.goalkeeper, Footballer::onPitch));
    player->dress(look, [&] { dressed++; });
    // Rows of six, with the second and fourth moved by 20 so that players don't stand straight
    // behind each other. Player 8 is in column 2 of row 1: x = -0.5 × 52 + 20 = -6, z = 0.
    player->node->position = {(i % 6 - 2.5) * 52 + i / 6 % 2 * 20, 0, i / 6 * 70 - 70};
    player->lookToward({look.home ? 1 : -1, 0, i % 3 - 1});
    player->body->play("L" + std::to_string(Const::slow_run_id));
    // Player i starts i frames into the run, so that they aren't all in the same pose.
    for (int frame = 0; frame < i; frame++) player->body->advance();
    scene.add(player->node);
  }
  // Dressing reports back through the callback, so the count is awaited; otherwise unfinished
  // players might be measured.
  if (!world.until([&] { return dressed == players.size(); })) return 1;
  scene.camera->place({0, 150, -250});
  scene.camera->aim({0, 10, 0});

  scene3d::DrawList list;
  // Timed before the window is opened, so this is work on the processor without any painting.
  double posing = fastest([&] { scene.update(), list.collect(scene); });
  size_t bodies = 0;
  // Two items with rows are counted for each player, hence the half in the line printed.
  for (auto& item : list.items) bodies += item.rows > 0;
  std::printf("%.3f ms to pose and collect the %zu players in view\n", posing, bodies / 2);

  engine.openWindow("stadium");
  engine.draws = true;
  FrameTimes times = measureFrames(200, [&] { engine.frame(); });
  times.print("the stadium");
  times.printAgainstFloor();
}
