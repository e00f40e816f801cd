// The update server.
#include "base/Text.h"
#include "codec/VersionFile.h"
#include "device/Files.h"
#include "pilot/Commands.h"

namespace {
void offerUpdate(Scene& scene, Arguments& arguments) {
  auto put = [&](const std::string& path, std::string_view content) {
    // Keeps a copy of the content, because the web server calls this function long after the
    // buffers behind the views below are gone.
    scene.world().standIn().web.put("/client/football/" + path, [held = std::string(content)] { return held; });
  };
  std::string from = arguments.word(), to = arguments.word();
  VersionFile next = VersionFile::readHeader(files::read("assets/version.dat"));
  // The offer is built from the header of the installed version: with 41 installed, 42 is offered.
  next.version++;
  // Exactly the files put below; a name added here needs its content there too.
  next.entries = {"version.dat", "Language.txt"};
  put("update.dat", text::view(next.header()));
  put("assets/update.dat", text::view(next.list()));
  put("assets/version.dat", text::view(next.header()));
  // The text comes from the installed file, so it differs from that only where `from` occurs.
  put("assets/Language.txt", text::replaceAll(files::readText("assets/Language.txt"), from, to));
}

const Commands updateCommands{
    {"offer update", "TEXT OTHER: updateHost=standin has the next version, with that text changed", offerUpdate},
    {"withdraw", "PATH: the web server no longer has it",
     [](Scene& scene, Arguments& arguments) { scene.world().standIn().web.remove(arguments.word()); }},
};
}  // namespace
