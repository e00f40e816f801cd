/*
 * Fills the settings from text, by name. The file and the command line both end in `assign`, which
 * checks a value against the kind of the present one before storing it. They differ in how they
 * fail: `read` gathers the problems and goes on, while `readArguments` lets the exception out.
 */
#include "utils/Settings.h"

#include <cmath>
#include <cstdlib>
#include <stdexcept>
#include <system_error>

#include "base/Errors.h"
#include "base/Number.h"
#include "base/Text.h"
#include "device/Files.h"

void Settings::assign(std::string_view name, std::string_view value) {
  std::string known(name);
  if (!find(name)) throw std::invalid_argument("no setting is called " + known);
  // The present value tells which kind the new text must have, as the text itself carries none.
  Value before = get(name), now(value);
  if (before.isNumber() && (value.empty() || std::isnan(number::toReal(value))))
    throw std::invalid_argument("the setting " + known + " must be a number");
  // Applies to each setting whose name begins so: `screenWidth` = 200 is refused, 240 is accepted.
  if (name.starts_with("screen") && (number::toReal(value) < 240 || number::toReal(value) > 8192))
    throw std::invalid_argument("the setting " + known + " lies between 240 and 8192");
  if (before.is<bool>()) {
    // Just these four spellings count; "yes" or "True" throws instead of passing for false.
    bool on = value == "true" || value == "1";
    if (!on && value != "false" && value != "0")
      throw std::invalid_argument("the setting " + known + " is true or false");
    now = Value(on);
  }
  set(name, now);
}

std::vector<std::string> Settings::read(std::string_view file) {
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  if (file.starts_with(byteOrderMark)) file.remove_prefix(byteOrderMark.size());
  std::vector<std::string> problems;
  int number = 0;
  for (const std::string& line : text::split(file, "\n")) {
    // Counted before blank lines and comments are skipped, so that a problem names the line an
    // editor shows.
    number++;
    std::string_view setting = text::trim(line);
    if (setting.empty() || setting.front() == '#') continue;
    size_t equals = setting.find('=');
    try {
      // Caught a few lines below, so one bad line costs nothing but itself.
      if (equals == std::string::npos) throw std::invalid_argument("no \"=\"");
      // The first "=" divides, so a value may contain more of them.
      assign(text::trim(setting.substr(0, equals)), text::trim(setting.substr(equals + 1)));
    } catch (const std::invalid_argument& error) {
      problems.push_back(std::to_string(number) + ": " + error.what());
    }
  }
  return problems;
}

std::string Settings::userFile() {
  const char* configuration = std::getenv("XDG_CONFIG_HOME");
  // A variable that is set but empty counts as unset.
  return (configuration && *configuration ? configuration : folders().home + "/.config") + "/football/settings.txt";
}

void Settings::readFile(const std::string& path) try {
  if (files::exists(path)) {
    for (const std::string& problem : read(files::readText(path))) debugLine(path + ":" + problem);
    return;
  }
  std::string text = "# Take away a \"#\" to change a setting. Each can also be given at the start: --port=10002\n";
  // Commented out, so a setting that people leave alone keeps following the program's default.
  for (const Field& field : fields()) text += "# " + std::string(field.name) + " = " + field.get(*this).toText() + "\n";
  files::write(path, text);
} catch (const std::system_error& error) {
  if (files::exists(path)) debugLine(error.what());  // a folder that can't be written is told of elsewhere
}

std::vector<std::string> Settings::readArguments(int count, char** arguments) {
  std::vector<std::string> others;
  // Starts at 1, past the program's name.
  for (int i = 1; i < count; i++) {
    std::string_view argument = arguments[i];
    size_t equals = argument.find('=');
    if (!argument.starts_with("--") || equals == std::string::npos)
      others.emplace_back(argument);
    else
      assign(argument.substr(2, equals - 2), argument.substr(equals + 1));
  }
  return others;
}
