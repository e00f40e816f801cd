// What the user's hand does.
#include "device/Window.h"
#include "pilot/Commands.h"
#include "pilot/find.h"

namespace {
// Presses and moves but leaves the finger down. `drag` adds the lift, while `carry` leaves it to a
// later command, so that the state in between can be checked.
void carry(Scene& scene, Arguments& arguments) {
  Point from = scene.hand().reach(arguments.word());
  // Either the name of a node or DX, which shows only by whether another word follows. With "card
  // 40 -20" and a start at 100, 200 the finger goes to 140, 180; with "card slot" it goes to the
  // middle of slot.
  std::string goal = arguments.word();
  Point to =
      arguments.empty() ? find::middle(*find::seen(goal)) : from + Point{Arguments(goal).number(), arguments.number()};
  scene.hand().press(from, to, 300);
}

// The place is worked out once, before the first tap. The second tap lands on the same point even
// if the node has moved or gone by then.
void tapTwice(Scene& scene, Arguments& arguments) {
  std::string name = arguments.word();
  double across = arguments.number(0.5), down = arguments.number(0.5);
  // Called for its check alone; the point it returns isn't needed.
  scene.hand().reach(name);
  Rect area = find::seen(name)->boundsOnStage();
  // For a node at x 100 that is 200 wide, a share of 0.25 across gives x 150.
  Point at{area.x + area.width * across, area.y + area.height * down};
  scene.hand().touch(at, at, 0);
  scene.world().run(0.4);
  scene.hand().touch(at, at, 0);
}

void pressKey(Scene& scene, Arguments& arguments) {
  static const std::map<std::string, int> keys{{"back", Key::back}, {"tab", Key::tab},     {"enter", Key::enter},
                                               {"left", Key::left}, {"right", Key::right}, {"up", Key::up},
                                               {"down", Key::down}};
  std::string name = arguments.word();
  // Checked first because at() would otherwise throw an exception that doesn't name the key.
  if (!keys.contains(name)) fail("there is no key '{}'", name);
  scene.world().journal().beginStep();
  scene.world().client().engine.key(keys.at(name));
  scene.world().frame();
}

const Commands touchCommands{
    {"tap", "NAME: as soon as a touch in its middle reaches it",
     [](Scene& scene, Arguments& arguments) { scene.hand().tap(arguments.rest()); }},
    {"poke", "NAME: at once, whatever lies there",
     [](Scene& scene, Arguments& arguments) {
       Hand& hand = scene.hand();
       // Unlike `tap`, this neither waits nor asks whether the touch would reach the node: it must
       // be seen now, and whatever covers it gets the touch.
       Point at = find::middle(*find::seen(arguments.rest()));
       hand.touch(at, at, 0);
     }},
    {"twice",
     "NAME [ACROSS DOWN]: taps there, and once more after 0.4 s, whatever lies there then; the place as shares of its "
     "size, 0.5 0.5 unless told",
     tapTwice},
    {"hold", "NAME [MS]",
     [](Scene& scene, Arguments& arguments) {
       // Start and end are the same point, so the finger rests there, for 1000 ms unless told.
       Point at = scene.hand().reach(arguments.word());
       scene.hand().touch(at, at, arguments.number(1000));
     }},
    {"drag", "NAME DX DY: in pixels; or NAME OTHER: onto that",
     [](Scene& scene, Arguments& arguments) {
       carry(scene, arguments);
       scene.hand().lift();
     }},
    {"carry", "NAME …: a drag that goes on until `lift`", carry},
    {"lift", ": the finger", [](Scene& scene, Arguments&) { scene.hand().lift(); }},
    {"type", "NAME TEXT: replaces what is there",
     [](Scene& scene, Arguments& arguments) {
       // The name has to be taken off the line before the rest of it becomes the text.
       std::string name = arguments.word();
       scene.hand().type(name, arguments.rest());
     }},
    {"keys", "TEXT: typed into whatever has the focus",
     [](Scene& scene, Arguments& arguments) { scene.world().client().engine.type(arguments.rest()); }},
    {"key", "back | tab | enter | left | right | up | down", pressKey},
};
}  // namespace
