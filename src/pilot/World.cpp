#include "pilot/World.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <thread>

#include "base/Text.h"
#include "codec/Picture.h"
#include "device/Files.h"
#include "launcher/Launcher.h"
#include "utils/Constants.h"
#include "utils/Defined.h"
#include "utils/Settings.h"

namespace fs = std::filesystem;

namespace {
// A copy, since each world overwrites folders(); the destructor restores them from it.
const Folders installed = folders();

fs::path makeDevice() {
  std::string path = fs::temp_directory_path() / "football-XXXXXX";
  // mkdtemp writes the name it has chosen into the path itself.
  if (!mkdtemp(path.data())) throw std::runtime_error("no folder for the pilot's device");
  return path;
}

// The installed files but for one, as links.
void linkAllBut(const fs::path& from, const fs::path& to, fs::path::iterator missing, fs::path::iterator end) {
  fs::create_directories(to);
  // Only the folders on the way to the missing file are made for real, everything beside them is a
  // link. For "assets/ui/Rank.bxa" that is the package without "assets", then "assets" without
  // "ui", then "ui" without "Rank.bxa".
  fs::path left = *missing++;
  for (const auto& entry : fs::directory_iterator(from))
    if (entry.path().filename() != left) fs::create_symlink(entry.path(), to / entry.path().filename());
  if (missing != end) linkAllBut(from / left, to / left, missing, end);
}
}  // namespace

// The stand-in as ./play has it. It ends with the pilot, even if that is killed.
struct World::Program {
  const std::string path = installed.package + "/standin";
  int output[2], id, port = 0;  // 0: it doesn't start

  Program() {
    if (pipe(output) != 0 || (id = fork()) < 0) throw std::runtime_error("no process for the stand-in");
    if (id == 0) {
      // The setting outlasts execl, so the child can make it before it becomes the other program.
      prctl(PR_SET_PDEATHSIG, SIGKILL);
      dup2(output[1], STDOUT_FILENO);
      execl(path.c_str(), path.c_str(), "--port=0", nullptr);
      // Reached only if execl fails. Unlike exit, it leaves alone the buffers and exit handlers
      // that fork has copied from the pilot.
      _exit(1);
    }
    // With the pilot's own writing end open, the read below would wait for ever on a child that
    // dies silently. Closed, it returns 0 and the port stays 0.
    close(output[1]);
    // One byte is kept for the closing zero. "accounts at 4000" gives port 4000.
    char line[100] = "";
    if (read(output[0], line, sizeof line - 1) > 0) std::sscanf(line, "accounts at %d", &port);
  }
  ~Program() {
    kill(id, SIGKILL);
    // Without this the killed child would remain as a zombie.
    waitpid(id, nullptr, 0);
    close(output[0]);
  }
};

World::World(Options options)
    : options_(std::move(options)), device_(makeDevice()), epoch_(Clock::toEpoch(options_.date)) {
  if (!std::getenv("SDL_VIDEODRIVER")) setenv("SDL_VIDEODRIVER", "offscreen", 1);
  folders() = {device_ / "home", device_ / "storage", device_ / "desktop", installed.package};
  if (!options_.missing.empty()) {
    // "ui/Rank.bxa" is looked for under assets/module first, then directly under assets.
    fs::path missing = "assets/module/" + options_.missing, assets = installed.package;
    if (!fs::exists(assets / missing)) missing = "assets/" + options_.missing;
    if (!fs::exists(assets / missing)) throw std::runtime_error("there is no file " + options_.missing);
    folders().package = device_ / "package";
    linkAllBut(assets, folders().package, missing.begin(), missing.end());
    if (options_.damaged) {
      // linkAllBut() has left this place empty. A copy goes there, not a link, or the resizing
      // would cut the installed file.
      fs::copy_file(assets / missing, folders().package / missing);
      fs::resize_file(folders().package / missing, fs::file_size(assets / missing) / 2);
    }
  }
  start();
}

World::~World() {
  end();
  folders() = installed;
  std::error_code ignored;
  fs::remove_all(device_, ignored);
}

void World::start() {
  slots_ = std::make_unique<Slots>();
  auto& settings = the<Settings>();
  settings.screenWidth = options_.width;
  settings.screenHeight = options_.height;
  settings.sound = false;
  auto problems = settings.read(options_.settings);  // the client reads them as soon as it is made
  if (!problems.empty()) throw std::runtime_error("setting " + problems.front());
  client_ = std::make_unique<Client>();
  // At first this is the date of the options, after a restart the time at which end() stopped.
  if (byHand()) client_->engine.loop.clock.setByHand(epoch_);
  // Drawing is switched on for picture() alone.
  client_->engine.draws = false;
  client_->engine.loop.seed(options_.seed);
  standIn_ = std::make_unique<StandIn>();
  standIn_->seed(options_.seed);
  journal_ = std::make_unique<Journal>(*standIn_);
  std::string webHost = text::replaceFirst(standIn_->web.address(), "http://", "");
  settings.read(text::replaceAll(options_.settings, "Host=standin", "Host=" + webHost));
  if (options_.host == "standin") program_ = std::make_unique<Program>();
  if (program_ && !program_->port) throw std::runtime_error("the stand-in doesn't start");
  settings.host = settings.gameHost = byHand() || program_ ? "127.0.0.1" : options_.host;
  settings.port = byHand() ? standIn_->accountPort() : program_ ? program_->port : options_.port;
  settings.gamePort = standIn_->gamePort();
  the<Defined>().mUseWorker = options_.worker;
  the<Launcher>().start([this] { client_->start(); });
}

void World::end() {
  // Must be read while the client, which owns the clock, still exists.
  epoch_ = client_->engine.loop.clock.epoch();
  journal_.reset();
  standIn_.reset();
  program_.reset();
  client_.reset();
  slots_.reset();
}

void World::restart() {
  end();
  start();
}

void World::frame(double ms) {
  EventLoop& loop = client_->engine.loop;
  if (byHand()) {
    // The limit is in real time, because the game's clock stands still until the loop has come to
    // rest.
    auto giveUp = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!loop.idle()) {
      loop.turn();
      if (std::chrono::steady_clock::now() > giveUp) throw std::runtime_error("something under way doesn't end");
      // Spinning would count as the main thread's work.
      if (!loop.idle()) std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    loop.clock.advance(ms);
  } else {
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(ms));
  }
  client_->engine.frame();
}

void World::run(double seconds, double msPerFrame) {
  // In milliseconds. Thirty times 33.33… may add up to slightly less than 1000, which would let
  // one more frame in.
  constexpr double rounding = 0.01;  // 30 frames make a second, not 31
  for (double end = now() + seconds * 1000 - rounding; now() < end;) frame(msPerFrame);
}

bool World::until(const std::function<bool()>& reached, double seconds) {
  // The condition is tested before the time, so with 0 seconds it is tested exactly once and no
  // frame runs.
  for (double end = now() + seconds * 1000; !reached(); frame())
    if (now() >= end) return false;
  return true;
}

Bytes World::picture() {
  Engine& engine = client_->engine;
  // The window is opened for the first picture only; a run without pictures needs none.
  if (!engine.window()) engine.openWindow("pilot");
  engine.draws = true;
  engine.repaint();
  engine.draws = false;
  return picture::encodePng(engine.picture());
}
