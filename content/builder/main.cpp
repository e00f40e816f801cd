/*
 * The command line of the content builder. main passes the arguments to run, which picks a command
 * by its first words and their number, and writes the result to the path given. A call that fits
 * no command prints the usage and returns 2; an exception from a command ends in main as a message
 * and exit code 1.
 */
#include <cstdio>

#include "base/Text.h"
#include "builder/Content.h"
#include "builder/Disk.h"
#include "builder/Preview.h"
#include "builder/Sheet.h"
#include "builder/UpdateSet.h"
#include "builder/models/Show.h"

namespace {

// Keep this in step with run, which checks words and counts by itself.
constexpr const char* usage =
    "pack build OUT                        everything that changed, into OUT\n"
    "pack layout FILE.xml OUT.bxa          a pack that isn't the game's\n"
    "pack update OLD NEW OUT               what an update server hands out, from two builds\n"
    "pack show PACK NAME OUT.png [--frame N]  a sprite, button, clip or image of content/ui/PACK.xml\n"
    "pack show PACK OUT.png                everything in it\n"
    "pack show model NAME [VIEW] OUT.png   player, hair, or a model of content/models/scenery.xml\n"
    "pack show motion ID,ID… OUT.png       actions of the player, a strip each\n"
    "pack sheet OUT.png [NAME]             the drawings whose name begins so\n";

int run(std::vector<std::string> words) {
  int frame = 0;
  // The option counts only as the last two words and is cut off before the commands count theirs:
  // "show PACK NAME OUT.png --frame 3" has six words and is then matched as four. Other commands
  // accept it without using it.
  if (words.size() > 2 && words[words.size() - 2] == "--frame") {
    frame = std::atoi(words.back().c_str());
    words.resize(words.size() - 2);
  }
  const std::string command = words.empty() ? "" : words[0];
  if (command == "build" && words.size() == 2) {
    Content(CONTENT_FOLDER).build(words[1]);
  } else if (command == "layout" && words.size() == 3) {
    disk::write(words[2], Content(CONTENT_FOLDER).packOf(words[1]));
  } else if (command == "update" && words.size() == 4) {
    writeUpdate(words[1], words[2], words[3]);
  } else if (command == "show" && (words.size() == 4 || words.size() == 5) && words[1] == "model") {
    // The model and motion forms must be tested before the general one below, which would take
    // "model" or "motion" for the name of a pack.
    const std::string view = words.size() == 5 ? words[3] : "";
    disk::write(words.back(), picture::encodePng(models::showModel(CONTENT_FOLDER, words[2], view)));
  } else if (command == "show" && words.size() == 4 && words[1] == "motion") {
    std::vector<int> actions;
    // "3,7" shows actions 3 and 7; atoi turns an entry that isn't a number into 0.
    for (const std::string& id : text::split(words[2], ",")) actions.push_back(std::atoi(id.c_str()));
    disk::write(words.back(), picture::encodePng(models::showMotions(CONTENT_FOLDER, actions)));
  } else if (command == "show" && (words.size() == 3 || words.size() == 4)) {
    Content content(CONTENT_FOLDER, true);
    // "domainLib" is loaded beside the wanted pack and handed to either way of drawing. Three
    // words draw the whole pack, four a single item at `frame`.
    const PackSource &pack = content.pack(words[1]), &shared = content.pack("domainLib");
    Pixels picture = words.size() == 3 ? sheetOfPack(pack, &shared) : Preview(pack, &shared).show(words[2], frame);
    disk::write(words.back(), picture::encodePng(picture));
  } else if (command == "sheet" && (words.size() == 2 || words.size() == 3)) {
    Drawings drawings(std::filesystem::path(CONTENT_FOLDER) / "art");
    disk::write(words[1], picture::encodePng(sheetOfDrawings(drawings, words.size() > 2 ? words[2] : "")));
  } else {
    std::fputs(usage, stderr);
    return 2;
  }
  return 0;
}

}  // namespace

// The font library keeps what it has read, which the sanitizers would report.
extern "C" int __lsan_is_turned_off() { return 1; }

int main(int count, char** arguments) {
  try {
    // The range skips the program's own name, so the command is the first word.
    return run({arguments + 1, arguments + count});
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
