// What lies outside of the game on a device: native extensions, and the log's collector.
#include "codec/Json.h"
#include "device/Extensions.h"
#include "device/Files.h"
#include "pilot/Commands.h"
#include "sdk/extensions.h"
#include "utils/Defined.h"

namespace {
// The calls of all installed extensions go into this one list in the order they happen, so an
// expectation can also check the order between two extensions.
struct NativeCalls {
  std::vector<std::string> lines;  // YBSDK.login [false,"",null]
  // How many lines expectations have used up; the next one starts at this index.
  size_t matched = 0;
};

// The JSON is read once, at installation, and moves into the handler, which answers every later
// call from it by the function's name.
void installExtension(Scene&, Arguments& arguments) {
  std::string extension = arguments.word();
  the<Extensions>().install(extension, [extension, results = arguments.json()](auto& function, const List& values) {
    // Noted before the result is looked up, so a call without a prepared result can be expected as
    // well.
    the<NativeCalls>().lines.push_back(extension + "." + function + " " + json::write(make<List>(values)));
    return results[function];
  });
}

void useRecorder(Scene&, Arguments&) {
  // The flag is false only during the call below, and gets its former value back afterwards.
  bool isPc = std::exchange(the<Defined>().isPc, false);
  RecorderUtil::useExtension(true);
  the<Defined>().isPc = isPc;
}

void reportStatus(Scene& scene, Arguments& arguments) {
  std::string extension = arguments.word();
  scene.world().journal().beginStep();
  // The braces matter: their elements are evaluated from left to right, so TYPE, CODE and JSON are
  // read in the order of the line.
  the<Extensions>().report(extension, {arguments.word(), arguments.integer(), arguments.json()});
  scene.world().run(0.2);
}

// Searches forward only and uses up what it passes. With the calls A, B, C, expecting B uses up A
// and B; expecting A after that sees only C and fails, naming C.
void expectNative(Scene&, Arguments& arguments) {
  auto& [lines, matched] = the<NativeCalls>();
  std::string wanted = arguments.rest(), others;
  while (matched < lines.size()) {
    // Counts the line before comparing it, so a match is used up too and the same expectation
    // again needs a second call.
    if (lines[matched++].starts_with(wanted)) return;
    others += "\n  " + lines[matched - 1];
  }
  fail("'{}' wasn't called, but{}", wanted, others.empty() ? " nothing" : others);
}

// The file must exist in both cases: `expect unuploaded` also fails when nothing at all has
// reached the collector under that name.
void expectUpload(Arguments& arguments, bool wanted) {
  std::string path = folders().storage + "/logs/" + arguments.word() + ".log", text = arguments.rest();
  if (!files::exists(path)) fail("the collector has no {}", path);
  if ((files::readText(path).find(text) != std::string::npos) != wanted)
    fail("the upload has {} '{}'", wanted ? "no" : "a", text);
}

const Commands storeCommands{
    {"extension", "ID [JSON]: the device has it, and its functions have these results", installExtension},
    {"recorder", ": switches the recorder's extension on, which the start-up has switched off", useRecorder},
    {"status", "ID TYPE CODE [JSON]: an extension reports it", reportStatus},
    {"expect native", "ID.FUNCTION [BEGINNING OF ITS ARGUMENTS]: after the last one that was expected", expectNative},
    {"expect uploaded", "FILE TEXT: to the collector of logHost=standin",
     [](Scene&, Arguments& arguments) { expectUpload(arguments, true); }},
    {"expect unuploaded", "FILE TEXT", [](Scene&, Arguments& arguments) { expectUpload(arguments, false); }},
};
}  // namespace
