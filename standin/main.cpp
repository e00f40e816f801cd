#include <chrono>
#include <cstdio>
#include <thread>

#include "base/EventLoop.h"
#include "base/Slots.h"
#include "device/Files.h"
#include "standin/StandIn.h"
#include "utils/Settings.h"
#include "utils/tables.h"

// Runs until it is stopped. `--port` and `--gamePort` say where, as they do for the client; four ports in a row by
// themselves, and free ones with `--port=0`. The tables come from the assets beside the program.
int main(int count, char** arguments) {
  EventLoop loop;
  Slots slots;
  Settings& settings = the<Settings>();
  settings.gamePort = 0;
  try {
    settings.readArguments(count, arguments);
    Quick::openTables(ZipArchive(files::read("assets/datas/datas.dat")));
    if (settings.port && !settings.gamePort) settings.gamePort = settings.port + 1;
    StandIn standIn(settings.port, settings.gamePort);
    standIn.everybodyBegins = true;
    standIn.account("demo");
    standIn.web.serve(files::absolute("web"));  // updates
    standIn.onUnanswered = [](const StandIn::Sent& sent) { std::printf("nothing answers %d yet\n", sent.command); };
    std::printf("accounts at %d, games at %d and %d\n", standIn.accountPort(), standIn.gamePort(0),
                standIn.gamePort(1));
    while (true) {
      loop.turn();
      standIn.sent.clear();
      std::fflush(stdout);
      std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
