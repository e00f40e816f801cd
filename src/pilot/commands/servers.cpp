// What the servers do.
#include "pilot/Commands.h"

namespace {
// The words are read in the order of the line: the command, then "none" or "after" with its
// seconds, then the JSON. "none" returns before any JSON is asked for.
void reply(Scene& scene, Arguments& arguments) {
  StandIn& servers = scene.world().standIn();
  int command = arguments.integer();
  if (arguments.take("none")) return servers.silence(command);
  double delay = arguments.take("after") ? arguments.seconds() : 0;
  servers.reply(command, arguments.json(), delay * 1000);
}

const Commands serverCommands{
    {"reply", "COMMAND JSON | none | after SECONDS JSON: what the game server answers from now on", reply},
    {"reply account", "COMMAND JSON: the same of the account server",
     [](Scene& scene, Arguments& arguments) {
       // Read in a statement of its own, because C++ doesn't fix the order in which the arguments
       // of a call are evaluated, and the JSON could be read first.
       int command = arguments.integer();
       scene.world().standIn().replyAccount(command, arguments.json());
     }},
    {"push", "COMMAND JSON: a message by itself",
     [](Scene& scene, Arguments& arguments) {
       int command = arguments.integer();
       scene.world().standIn().push(command, arguments.json());
       // Gives the client a moment to take the message in before the next command looks at it.
       scene.world().run(0.1);
     }},
    {"serve",
     "FOLDER (seen from the scene): the web server, whose address is $http in any line, hands out its files too",
     [](Scene& scene, Arguments& arguments) { scene.world().standIn().web.serve(scene.folder() / arguments.rest()); }},
    {"drop", ": the connection breaks",
     [](Scene& scene, Arguments&) {
       scene.world().standIn().drop();
       scene.world().run(0.1);
     }},
    {"refuse", "[N]: the next N connections",
     [](Scene& scene, Arguments& arguments) { scene.world().standIn().refuse(arguments.integer(1)); }},
};
}  // namespace
