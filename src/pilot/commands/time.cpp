// Letting time pass.
#include "pilot/Commands.h"

namespace {
// The second argument of run in `skip` is the length of a frame in milliseconds: 200 makes the 5
// frames a second of its help text.
const Commands timeCommands{
    {"run", "SECONDS: 30 frames each",
     [](Scene& scene, Arguments& arguments) { scene.world().run(arguments.seconds()); }},
    {"frames", "N",
     [](Scene& scene, Arguments& arguments) {
       // Zero or a negative number lets no frame pass.
       for (int left = arguments.integer(); left > 0; left--) scene.world().frame();
     }},
    {"skip", "SECONDS: a long wait, 5 frames each; not for what counts frames",
     [](Scene& scene, Arguments& arguments) { scene.world().run(arguments.seconds(), 200); }},
    {"wait", "NAME [SECONDS]: until that module is open, or a node of that name is seen",
     [](Scene& scene, Arguments& arguments) {
       // Read before the call below, since the name and the seconds could otherwise be taken from
       // the line in either order. World::patience applies when no seconds are given.
       std::string name = arguments.word();
       scene.wait(name, arguments.seconds(World::patience));
     }},
    {"gone", "NAME [SECONDS]: until it is not",
     [](Scene& scene, Arguments& arguments) {
       std::string name = arguments.word();
       scene.waitUntilGone(name, arguments.seconds(World::patience));
     }},
};
}  // namespace
