/*
 * Performs the lines of a text one after another against a World that start() makes, and turns an
 * exception into a failure that names the file, the line and what the log complains of. Ending or
 * restarting a world checks its journal first; ending also drops hand and world and then asks the
 * census what is left. Denied names are only gathered while the lines run, and judged after the
 * last one.
 */
#include "pilot/Scene.h"

#include "base/Text.h"
#include "device/Files.h"
#include "pilot/Commands.h"
#include "pilot/find.h"
#include "runtime/Feature.h"
#include "runtime/Module.h"

namespace {
// A module counts as there once it is open and no opening is under way. An unknown one fails at
// once instead of using up the time.
bool isThere(const std::string& name) {
  if (!name.ends_with("Module")) return find::byName(name) != nullptr;
  if (!findFeature(name)) fail("there is no module '{}'", name);
  return Module::IsOpenModule(name) && !Module::IsOpening();
}

bool isViewOfFeature(const std::string& name) {
  // "RankView" is looked up as "RankModule".
  return name.ends_with("View") && findFeature(name.substr(0, name.rfind("View")) + "Module");
}
}  // namespace

void Scene::play(const std::string& path) {
  folder_ = std::filesystem::absolute(path).parent_path();
  try {
    for (const std::string& line : text::split(files::readText(std::filesystem::absolute(path)), "\n")) {
      // Counted before anything can throw, blank lines and remarks included, so that line_ is the
      // line's true number in the text.
      line_++;
      std::string_view command = text::trim(line);
      if (!command.empty() && command.front() != '#') perform(std::string(command));
    }
    end();
    checkDenials();
  } catch (const std::exception& error) {
    if (world_) guarded("picture", [this] { shot("failed.png"); });
    std::string complaints = world_ ? world_->journal().complaints() : "";
    fail("{}:{}: {}{}", path, line_, error.what(), complaints.empty() ? "" : "\nin the log:" + complaints);
  }
}

void Scene::perform(std::string line) {
  // world() is only asked when the line has a "$http", so other lines may come before the start.
  // The address must not contain "$http" itself, or this would never end.
  for (size_t at; (at = line.find("$http")) != std::string::npos;) line.replace(at, 5, world().standIn().web.address());
  Commands::perform(*this, line);
}

World& Scene::world() {
  if (!world_) fail("nothing has started yet");
  return *world_;
}

Hand& Scene::hand() {
  // The hand is bound to this World object, which stays the same through a restart.
  if (!hand_) hand_ = std::make_unique<Hand>(world());
  return *hand_;
}

void Scene::start(World::Options options) {
  // The old world has to go first: its destructor resets the process-wide folders(), which would
  // undo those of the new one.
  end();
  world_ = std::make_unique<World>(std::move(options));
}

void Scene::restart() {
  checkJournal();
  world().restart();
}

void Scene::end() {
  checkJournal();
  // The hand was made from the world, so it goes before it. What the census still finds after both
  // is a survivor.
  hand_.reset();
  world_.reset();
  if (std::string left = census_.survivors(); !left.empty())
    fail("nodes outlive the program; does a listener hold a Ref to its own node or a parent?{}", left);
}

void Scene::checkJournal() {
  if (world_ && !world_->journal().complaints().empty()) fail("something went wrong that no line expects");
}

void Scene::wait(const std::string& name, double seconds) {
  if (!world().until([&] { return isThere(name); }, seconds))
    fail("'{}' didn't come in {} s; seen:{}", name, seconds, find::names());
}

void Scene::waitUntilGone(const std::string& name, double seconds) {
  // isThere() checks a module's name itself; any other name is noted for checkDenials().
  if (!name.ends_with("Module")) denies(name);
  if (!world().until([&] { return !isThere(name); }, seconds)) fail("'{}' is still there after {} s", name, seconds);
}

void Scene::denies(const std::string& path) {
  // "list#2/icon" notes "list" and "icon". A name denied again keeps its first line.
  for (const std::string& part : text::split(path, "/")) denied_.emplace(part.substr(0, part.find('#')), line_);
}

// At the end, since a node may get its name later in the scene.
void Scene::checkDenials() {
  for (const auto& [name, line] : denied_) {
    if (isViewOfFeature(name) || census_.knows(name)) continue;
    // play() reports line_, so it is set back to the line of the denial.
    line_ = line;
    fail("no layout has a '{}', and no node in this scene was called so", name);
  }
}

void Scene::keep(const std::string& file, const Bytes& png) {
  files::write(std::filesystem::absolute(pictures_) / file, png);
}
