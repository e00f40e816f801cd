// Starting the program, and getting somewhere without the way there.
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "quick/Session.h"
#include "runtime/Feature.h"
#include "runtime/Module.h"

namespace {
// sscanf returns how many fields it could read, and three are enough. "2026-12-26" therefore
// passes with hour and minute as LocalDate sets them, while "2026-12" reads two and fails.
LocalDate dateOf(const std::string& text) {
  LocalDate date;
  if (std::sscanf(text.c_str(), "%d-%d-%dT%d:%d", &date.year, &date.month, &date.day, &date.hour, &date.minute) < 3)
    fail("'{}' is no date such as 2026-12-26T09:00", text);
  return date;
}

// Waits for the login screen first, so it can be called while the client is still loading. It
// returns after the tap on the button and doesn't wait for the answer; a caller that needs the
// next screen has to wait for it.
void logIn(Scene& scene, const std::string& name) {
  scene.wait("LoginModule", 60);
  Hand& hand = scene.hand();
  // The name field may be missing until this button is tapped. Where it is seen already, the tap
  // is left out.
  if (!find::byName("username")) hand.tap("inputUsernameBtn");
  hand.type("username", name);
  hand.type("password", "secret");
  hand.tap("login_button");
}

// The texts below are tolerated from here on, because a slow or broken server makes the client log
// them without any error of its own.
void beRough(Scene& scene, int seed) {
  scene.world().standIn().beRough(seed);
  // What the client rightly logs about a server that is late or gone.
  for (const char* text :
       {"is NOT processed", "网络环境不太稳定", "无法连接到服务", "发送失败", "服务器没有响应", "已到达重发上限"})
    scene.world().journal().tolerate(text);
}

// Reads words until none are left, so the options may come in any order. The role and the seed of
// the rough servers are only kept here, since both need a running client.
void start(Scene& scene, Arguments& arguments) {
  World::Options options;
  std::string role;
  std::optional<int> rough;
  while (!arguments.empty()) {
    std::string option = arguments.word();
    size_t equals = option.find('=');
    // Splits at the first '=', so "a=b=c" gives the name "a" and the value "b=c". Without one,
    // substr(0, npos) is the whole word and the value is empty.
    std::string name = option.substr(0, equals), value = equals == std::string::npos ? "" : option.substr(equals + 1);
    // The known names are tried first, and any other key=value goes on as a line of the settings.
    // So only a word without '=' can reach the size, where "960x640" fills in both numbers and
    // anything that gives fewer fails.
    if (name == "worker")
      options.worker = value != "off";
    else if (name == "missing" || name == "damaged")
      options.missing = value, options.damaged = name == "damaged";
    else if (name == "date")
      options.date = dateOf(value);
    else if (name == "seed")
      options.seed = Arguments(value).integer();
    else if (name == "rough")
      rough = Arguments(value).integer();
    else if (name == "host")
      options.host = value;
    else if (name == "port")
      options.port = Arguments(value).integer();
    else if (name == "role")
      role = value;
    else if (equals != std::string::npos)
      options.settings += option + "\n";
    else if (std::sscanf(option.c_str(), "%dx%d", &options.width, &options.height) != 2)
      fail("nothing starts with '{}'", option);
  }
  // Everything above must have been read by now, as the client is started with these options. What
  // follows acts on the running client.
  scene.start(options);
  if (!role.empty()) {
    logIn(scene, role);
    scene.wait("MainScreenModule");
  }
  // Comes last so that the login above still meets well-behaved servers. The optional tells a seed
  // of 0 from no seed at all.
  if (rough) beRough(scene, *rough);
}

// The name is checked before anything is opened, so a misspelt module ends with a message of its
// own. The members of a JSON object become the body one by one; JSON of any other kind leaves the
// body empty.
void openModule(Scene& scene, Arguments& arguments) {
  std::string module = arguments.word();
  if (!findFeature(module)) fail("there is no module '{}'", module);
  OpenBody body;
  Value wishes = arguments.json();
  if (auto map = wishes.get<Ref<Map>>())
    for (const auto& [name, value] : (*map)->members) body.put(name, value);
  scene.world().journal().beginStep();
  guarded("open", [&] { Module::OpenModule(module, std::move(body)); });  // as a tap is
  scene.world().frame();
}

// Each entry holds the command's name, its help text and the function that reads the arguments and
// acts on the scene.
const Commands programCommands{
    {"start",
     "[WxH] [key=value …]: a fresh client, stand-in and device; seed=1 worker=off missing=ui/Rank.bxa damaged=… "
     "date=2026-12-26T09:00 host=… port=… or a setting: test=2 logHost=standin; with host=standin the stand-in is a "
     "program of its own; with role=demo the main screen of that account; with rough=SEED the servers have a bad day "
     "from there on",
     start},
    {"rough", "SEED: the servers have a bad day from now on",
     [](Scene& scene, Arguments& arguments) { beRough(scene, arguments.integer()); }},
    {"login", "NAME: from the login screen to wherever that account's login leads",
     [](Scene& scene, Arguments& arguments) { logIn(scene, arguments.rest()); }},
    {"relogin",
     "NAME: to the login screen from wherever he is, and in again; unlike at a restart the servers remember him",
     [](Scene& scene, Arguments& arguments) {
       // Brings up the login screen, for which logIn then waits.
       showLoadUIBG();
       logIn(scene, arguments.rest());
     }},
    {"restart", ": the program again, with the same stores", [](Scene& scene, Arguments&) { scene.restart(); }},
    {"system", "activate | deactivate | close | exiting: what the system tells the program",
     [](Scene& scene, Arguments& arguments) {
       std::string told = arguments.word();
       if (told == "deactivate") scene.hand().lift(true);  // the window cancels all touches first
       scene.world().journal().beginStep();
       scene.world().client().engine.input.send(told);
       scene.world().frame();
     }},
    {"open", "MODULE [JSON]: a module with that body", openModule},
    {"shot", "FILE.png: no time passes", [](Scene& scene, Arguments& arguments) { scene.shot(arguments.word()); }},
};
}  // namespace
