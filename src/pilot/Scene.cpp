#include "pilot/Scene.h"

#include <fmt/format.h>

#include <random>

#include "base/Number.h"
#include "base/Text.h"
#include "codec/Json.h"
#include "device/Files.h"
#include "device/Window.h"
#include "layout/Button.h"
#include "pilot/find.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "utils/Log.h"
#include "widget/TextInput.h"

namespace fs = std::filesystem;

namespace {
constexpr double patience = 10;  // seconds of the game's time

template <class... Args>
[[noreturn]] void fail(fmt::format_string<Args...> format, Args&&... args) {
  throw std::runtime_error(fmt::format(format, std::forward<Args>(args)...));
}

std::string takeWord(std::string_view& rest) {
  rest = text::trim(rest);
  std::string word(rest.substr(0, rest.find(' ')));
  rest = text::trim(rest.substr(word.size()));
  return word;
}

double takeNumber(std::string_view& rest, double otherwise) {
  std::string word = takeWord(rest);
  return word.empty() ? otherwise : number::toReal(word);
}

Value valueOf(std::string_view json) { return json.empty() ? Value() : json::parse(json); }

// Whether everything that `wanted` names is in `value`.
bool holds(const Value& value, const Value& wanted) {
  if (wanted.isNumber()) return (value.isNumber() || value.is<bool>()) && value.toDouble() == wanted.toDouble();
  if (auto list = wanted.get<Ref<List>>()) {
    if (!value.is<Ref<List>>() || value.size() != (*list)->size()) return false;
    for (size_t i = 0; i < value.size(); i++)
      if (!holds(value[i], (**list)[i])) return false;
    return true;
  }
  if (auto map = wanted.get<Ref<Map>>()) {
    for (const auto& [name, member] : (*map)->members)
      if (!holds(value.member(name), member)) return false;
    return value.is<Ref<Map>>() || value.is<Ref<Record>>();
  }
  return value == wanted;
}

bool isThere(const std::string& name) {
  if (name.ends_with("Module")) return Module::IsOpenModule(name) && !Module::IsOpening();
  return find::byName(name) != nullptr;
}

bool isDisabled(const Ref<Node>& node) {
  auto button = std::dynamic_pointer_cast<Button>(node);
  return button && !button->enabled();
}

LocalDate dateOf(const std::string& text) {  // 2026-12-26T09:00
  LocalDate date;
  if (std::sscanf(text.c_str(), "%d-%d-%dT%d:%d", &date.year, &date.month, &date.day, &date.hour, &date.minute) < 3)
    fail("'{}' is no date such as 2026-12-26T09:00", text);
  return date;
}
}  // namespace

struct Scene::Command {
  std::string_view name, arguments;
  std::function<void(Scene&, std::string_view rest)> call;
};

const std::vector<Scene::Command>& Scene::commands() {
  static const std::vector<Command> all{
      {"start",
       "[WxH] [key=value …]: a fresh client, stand-in and device; worker=off missing=ui/Rank.bxa "
       "date=2026-12-26T09:00 host=… port=… or a setting: test=2; with role=demo the main screen of that account",
       [](Scene& scene, auto rest) { scene.start(std::string(rest)); }},
      {"login", "NAME: from the login screen to wherever that account's login leads",
       [](Scene& scene, auto rest) { scene.login(std::string(rest)); }},
      {"restart", ": the program again, with the same stores", [](Scene& scene, auto) { scene.restart(); }},
      {"open", "MODULE [JSON]: a module with that body",
       [](Scene& scene, auto rest) {
         std::string module = takeWord(rest);
         scene.open(module, valueOf(rest));
       }},
      {"tap", "NAME: as soon as a touch in its middle reaches it",
       [](Scene& scene, auto rest) { scene.tap(std::string(rest)); }},
      {"poke", "NAME: at once, whatever lies there",
       [](Scene& scene, auto rest) {
         Point at = find::middle(*scene.seen(std::string(rest)));
         scene.touch(at, at, 0);
       }},
      {"hold", "NAME MS",
       [](Scene& scene, auto rest) {
         Point at = find::middle(*scene.reachable(takeWord(rest)));
         scene.touch(at, at, takeNumber(rest, 1000));
       }},
      {"drag", "NAME DX DY: in pixels; or NAME OTHER: onto that",
       [](Scene& scene, auto rest) {
         scene.carry(rest);
         scene.lift();
       }},
      {"carry", "NAME …: a drag that goes on until `lift`", [](Scene& scene, auto rest) { scene.carry(rest); }},
      {"lift", ": the finger", [](Scene& scene, auto) { scene.lift(); }},
      {"type", "NAME TEXT: replaces what is there",
       [](Scene& scene, auto rest) {
         std::string name = takeWord(rest);
         scene.type(name, std::string(rest));
       }},
      {"key", "back",
       [](Scene& scene, auto rest) {
         scene.beginStep();
         if (rest != "back") fail("there is no key '{}'", rest);
         scene.world().client().engine.key(Key::back);
         scene.world().frame();
       }},
      {"wait", "NAME [SECONDS]: until that module is open, or an object of that name is seen",
       [](Scene& scene, auto rest) {
         std::string name = takeWord(rest);
         scene.wait(name, takeNumber(rest, patience), true);
       }},
      {"gone", "NAME [SECONDS]: until it is not",
       [](Scene& scene, auto rest) {
         std::string name = takeWord(rest);
         scene.wait(name, takeNumber(rest, patience), false);
       }},
      {"run", "SECONDS", [](Scene& scene, auto rest) { scene.world().run(takeNumber(rest, 1)); }},
      {"reply", "[account] COMMAND JSON | none | after SECONDS JSON: what the servers answer from now on",
       [](Scene& scene, auto rest) { scene.reply(std::string(rest)); }},
      {"push", "COMMAND JSON: a message by itself",
       [](Scene& scene, auto rest) {
         int command = number::toInt(takeWord(rest));
         scene.world().standIn().push(command, valueOf(rest));
         scene.world().run(0.1);
       }},
      {"serve",
       "FOLDER (seen from the scene): the stand-in's web server, whose address is $http in any line, hands out its "
       "files too",
       [](Scene& scene, auto rest) {
         scene.world().standIn().web.serve(fs::absolute(fs::path(scene.folder_) / rest));
       }},
      {"drop", ": the connection breaks",
       [](Scene& scene, auto) {
         scene.world().standIn().drop();
         scene.world().run(0.1);
       }},
      {"refuse", "[N]: the next N connections",
       [](Scene& scene, auto rest) { scene.world().standIn().refuse(static_cast<int>(takeNumber(rest, 1))); }},
      {"expect", "sent COMMAND [JSON] | unsent COMMAND | see NAME | not NAME | text NAME TEXT | log TEXT | nolog TEXT",
       [](Scene& scene, auto rest) { scene.expect(std::string(rest)); }},
      {"wander", "SECONDS [SEED]: taps, drags and types here and there, as a child would",
       [](Scene& scene, auto rest) {
         double seconds = takeNumber(rest, 60);
         scene.wander(seconds, static_cast<unsigned>(takeNumber(rest, 1)));
       }},
      {"shot", "FILE.png", [](Scene& scene, auto rest) { scene.shot(std::string(rest)); }},
  };
  return all;
}

std::string Scene::help() {
  std::string text;
  for (const Command& command : commands()) text += fmt::format("  {} {}\n", command.name, command.arguments);
  return text;
}

void Scene::play(const std::string& path) {
  int number = 0;
  folder_ = fs::path(path).parent_path();
  try {
    for (const std::string& line : text::split(files::readText(fs::absolute(path)), "\n")) {
      number++;
      std::string_view command = text::trim(line);
      if (command.empty() || command.front() == '#') continue;
      perform(command);
    }
    checkLog();
  } catch (const std::exception& error) {
    if (world_) guarded("picture", [this] { shot("failed.png"); });
    std::string errors;
    for (const Line& line : log_)
      if (line.error && !line.expected) errors += "\n  in the log: " + line.text;
    fail("{}:{}: {}{}", path, number, error.what(), errors);
  }
}

void Scene::perform(std::string_view line) {
  std::string filled(line);
  for (size_t at; (at = filled.find("$http")) != std::string::npos;)
    line = filled.replace(at, 5, world().standIn().web.address());
  std::string name = takeWord(line);
  for (const Command& command : commands())
    if (command.name == name) return command.call(*this, line);
  fail("there is no command '{}'. There are:\n{}", name, help());
}

World& Scene::world() {
  if (!world_) fail("nothing has started yet");
  return *world_;
}

void Scene::start(const std::string& rest) {
  checkLog();
  World::Options options;
  std::string role;
  for (const std::string& option : text::split(rest, " ")) {
    size_t equals = option.find('=');
    std::string name = option.substr(0, equals), value = equals == std::string::npos ? "" : option.substr(equals + 1);
    if (option.empty()) continue;
    if (name == "worker")
      options.worker = value != "off";
    else if (name == "missing")
      options.missing = value;
    else if (name == "date")
      options.date = dateOf(value);
    else if (name == "host")
      options.host = value;
    else if (name == "port")
      options.port = number::toInt(value);
    else if (name == "role")
      role = value;
    else if (equals != std::string::npos)
      options.settings += option + "\n";
    else if (std::sscanf(option.c_str(), "%dx%d", &options.width, &options.height) != 2)
      fail("nothing starts with '{}'", option);
  }
  scope_.reset();
  world_.reset();
  world_ = std::make_unique<World>(options);
  watchLog();
  if (role.empty()) return;
  login(role);
  wait("MainScreenModule", patience, true);
}

void Scene::restart() {
  checkLog();
  scope_.reset();
  world().restart();
  watchLog();
}

void Scene::watchLog() {
  scope_ = std::make_unique<Scope>();
  the<Log>().listen(*scope_, [this](const std::string& text, int channel) {
    if (channel == Log::error)
      log_.push_back({text, true, false});
    else if (channel == Log::normal && (log_.empty() || log_.back().text != text))
      log_.push_back({text, false, true});
  });
  sentFrom_ = 0;
  beginStep();
}

void Scene::beginStep() {
  logFrom_ = log_.size();
  unsentFrom_ = world().standIn().sent.size();
}

void Scene::checkLog() {
  for (const Line& line : log_)
    if (line.error && !line.expected) fail("an error in the log");
  log_.clear();
  logFrom_ = 0;
}

void Scene::login(const std::string& name) {
  wait("LoginModule", 60, true);
  if (!find::byName("username")) tap("inputUsernameBtn");
  type("username", name);
  type("password", "secret");
  tap("login_button");
}

void Scene::open(const std::string& module, const Value& body) {
  beginStep();
  OpenBody wishes;
  if (auto map = body.get<Ref<Map>>())
    for (const auto& [name, value] : (*map)->members) wishes.put(name, value);
  Module::OpenModule(module, std::move(wishes));
  world().frame();
}

Ref<Node> Scene::seen(const std::string& name) {
  if (auto node = find::byName(name)) return node;
  fail("nothing called '{}' is seen, but{}", name, find::names());
}

Ref<Node> Scene::reachable(const std::string& name) {
  Ref<Node> node, hit;
  bool reached = world().until(
      [&] {
        node = find::byName(name);
        if (!node || isDisabled(node)) return false;
        hit = find::at(find::middle(*node));
        return hit && (hit->inside(*node) || (node->inside(*hit) && dynamic_cast<Container&>(*hit).touchGroup));
      },
      patience);
  if (reached) return node;
  if (isDisabled(seen(name))) fail("'{}' is disabled", name);
  if (!hit) fail("no touch reaches '{}': the screen is locked", name);
  fail("'{}' covers '{}'", find::describe(*hit), name);
}

void Scene::tap(const std::string& name) {
  Point at = find::middle(*reachable(name));
  touch(at, at, 0);
}

void Scene::carry(std::string_view rest) {
  Point from = find::middle(*reachable(takeWord(rest)));
  std::string goal = takeWord(rest);
  Point to =
      rest.empty() ? find::middle(*seen(goal)) : from + Point{number::toReal(goal), number::toReal(std::string(rest))};
  press(from, to, 300);
}

void Scene::touch(Point from, Point to, double ms) {
  press(from, to, ms);
  lift();
}

void Scene::press(Point from, Point to, double ms) {
  beginStep();
  Engine& engine = world().client().engine;
  engine.touch(0, TouchPhase::began, from);
  world().frame();
  double start = now();
  while (now() - start < ms) {
    double share = std::min(1.0, (now() - start) / ms);
    if (from != to) engine.touch(0, TouchPhase::moved, from + (to - from) * share);
    world().frame();
  }
  if (from != to) engine.touch(0, TouchPhase::moved, to);
  finger_ = to;
}

void Scene::lift() {
  world().client().engine.touch(0, TouchPhase::ended, finger_);
  world().frame();
  world().frame();
}

void Scene::wander(double seconds, unsigned seed) {
  std::mt19937 engine(seed);
  auto random = [&](double below) { return std::uniform_real_distribution<double>(0, below)(engine); };
  Engine& game = world().client().engine;
  Rect screen = game.stage->bounds();
  auto anywhere = [&] { return Point{random(screen.width), random(screen.height)}; };
  for (double end = now() + seconds * 1000; now() < end; world().run(random(0.6))) {
    double choice = random(100);
    if (choice < 80) {
      Point at = anywhere();
      touch(at, at, 0);
    } else if (choice < 88) {
      touch(anywhere(), anywhere(), random(400));
    } else if (choice < 92) {  // while another finger is down
      game.touch(1, TouchPhase::began, anywhere());
      world().frame();
      touch(anywhere(), anywhere(), random(400));
      game.touch(1, TouchPhase::ended, anywhere());
    } else if (choice < 96) {
      game.type("教练 <b>&#1;7");
    } else if (choice < 99) {
      game.key(Key::enter);
    } else {
      game.key(Key::back);
    }
  }
}

void Scene::type(const std::string& name, const std::string& text) {
  tap(name);
  Engine& engine = world().client().engine;
  engine.key(Key::end);
  for (size_t left = find::text(seen(name)).size(); left > 0; left--) engine.key(Key::backspace);
  engine.type(text);
  world().frame();
}

void Scene::wait(const std::string& name, double seconds, bool there) {
  if (world().until([&] { return isThere(name) == there; }, seconds)) return;
  if (there) fail("'{}' didn't come in {} s; seen:{}", name, seconds, find::names());
  fail("'{}' is still there after {} s", name, seconds);
}

void Scene::reply(const std::string& line) {
  std::string_view rest = line;
  std::string word = takeWord(rest);
  StandIn& servers = world().standIn();
  if (word == "account") {
    int command = number::toInt(takeWord(rest));
    return servers.replyAccount(command, valueOf(rest));
  }
  int command = number::toInt(word);
  double after = 0;
  if (rest == "none") return servers.silence(command);
  if (rest.starts_with("after ")) {
    takeWord(rest);
    after = takeNumber(rest, 0) * 1000;
  }
  servers.reply(command, valueOf(rest), after);
}

void Scene::expect(const std::string& line) {
  std::string_view rest = line;
  std::string what = takeWord(rest);
  if (what == "sent" || what == "unsent") {
    int command = number::toInt(takeWord(rest));
    if (what == "sent") return expectSent(command, std::string(rest));
    const auto& sent = world().standIn().sent;
    for (size_t i = unsentFrom_; i < sent.size(); i++)
      if (sent[i].command == command) fail("{} was sent with {}", command, json::write(sent[i].data));
  } else if (what == "see") {
    seen(std::string(rest));
  } else if (what == "not") {
    if (auto node = find::byName(std::string(rest))) fail("'{}' is seen", find::describe(*node));
  } else if (what == "text") {
    std::string name = takeWord(rest), text = find::text(seen(name));
    if (text != rest) fail("'{}' says '{}', not '{}'", name, text, rest);
  } else if (what == "log" || what == "nolog") {
    bool found = false;
    for (size_t i = logFrom_; i < log_.size(); i++)
      if (log_[i].text.find(rest) != std::string::npos) found = log_[i].expected = true;
    if (found != (what == "log")) fail("the log has {} line with '{}'", found ? "a" : "no", rest);
  } else {
    fail("nothing is known of '{}'", what);
  }
}

void Scene::expectSent(int command, const std::string& json) {
  const auto& sent = world().standIn().sent;
  Value wanted = valueOf(json);
  std::string others;
  for (size_t i = sentFrom_; i < sent.size(); i++) {
    if (sent[i].command == command && (json.empty() || holds(sent[i].data, wanted))) {
      sentFrom_ = i + 1;
      return;
    }
    others += fmt::format("\n  {} {}", sent[i].command, json::write(sent[i].data));
  }
  fail("{} {} wasn't sent, but{}", command, json, others.empty() ? " nothing" : others);
}

void Scene::shot(const std::string& file) { files::write(fs::absolute(pictures_) / file, world().picture()); }
