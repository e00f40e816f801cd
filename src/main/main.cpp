#include <cstdio>

#include "Client.h"
#include "base/Slots.h"
#include "launcher/Launcher.h"
#include "utils/Settings.h"

// football [--NAME=VALUE…]: the settings that utils/Settings.h lists. The assets lie beside the program.
int main(int count, char** arguments) {
  try {
    Slots slots;
    auto& settings = the<Settings>();
    settings.readFile(Settings::userFile());
    settings.readArguments(count, arguments);
    Client client;
    client.engine.openWindow("绿茵帅旗");
    the<Launcher>().start([&] { client.start(); });
    client.engine.run();
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
