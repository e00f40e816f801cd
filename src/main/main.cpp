/*
 * Sets up settings, client and launcher, then runs the engine's loop until it ends. It returns 0
 * after a run, 2 when the arguments end it with the help text, and 1 after an exception.
 */
#include <cstdio>

#include "Client.h"
#include "base/Errors.h"
#include "base/Slots.h"
#include "device/Files.h"
#include "device/Window.h"
#include "launcher/Launcher.h"
#include "utils/LogUpload.h"
#include "utils/Settings.h"

// football [--NAME=VALUE…]: the settings that utils/Settings.h lists. The assets lie beside the program.
int main(int count, char** arguments) {
  try {
    // Declared first, and so destroyed after the client, which may still use what the slots hold.
    Slots slots;
    auto& settings = the<Settings>();
    // Read before the arguments, so that an argument overrides the file for this run.
    settings.readFile(Settings::userFile());
    if (!settings.readArguments(count, arguments).empty()) {
      std::printf("football [--NAME=VALUE...]\nThe settings stand in %s. They are now:\n",
                  Settings::userFile().c_str());
      for (const Field& field : settings.fields())
        std::printf("  --%s=%s\n", std::string(field.name).c_str(), field.get(settings).toText().c_str());
      return 2;
    }
    if (!keepsFiles()) debugLine("There is no home folder to write to: nothing is kept after this run.");
    Client client;
    client.engine.openWindow("绿茵帅旗");
    // The launcher may call this long after start() has returned, from within run(); `client` is
    // still alive then.
    the<Launcher>().start([&] { client.start(); });
    client.engine.run();
    the<LogUpload>().finish();
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    Window::showError(error.what());  // who starts from an icon sees no terminal
    return 1;
  }
}
