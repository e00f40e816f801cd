/*
 * Keeps one table of commands, which constant Commands objects fill as they are constructed, and
 * runs a scene's line against it. The command takes its arguments from what remains behind its
 * name.
 */
#include "pilot/Commands.h"

#include <map>

namespace {
// A longer name comes before those that it begins with.
std::map<std::string, Command, std::greater<>>& allCommands() {
  // Made at the first call, so it exists for whichever file's commands are constructed first.
  static std::map<std::string, Command, std::greater<>> commands;
  return commands;
}
}  // namespace

Commands::Commands(std::initializer_list<Command> commands) {
  for (const Command& command : commands)
    if (!allCommands().emplace(command.name, command).second)
      throw std::logic_error("two commands are called " + command.name);
}

void Commands::perform(Scene& scene, std::string_view line) {
  Arguments arguments(line);
  // In descending order "expect score" is tried before "expect", which would otherwise take the
  // line and leave "score" as an argument.
  for (const auto& [name, command] : allCommands()) {
    if (!arguments.take(name)) continue;
    command.call(scene, arguments);
    if (!arguments.empty()) fail("'{}' is too much for: {} {}", arguments.rest(), name, command.help);
    return;
  }
  fail("there is no command '{}'; the pilot lists them when it is called without a scene", line);
}

std::string Commands::help() {
  std::string text;
  // Inserting at the front turns the descending order into an ascending list.
  for (const auto& [name, command] : allCommands()) text.insert(0, fmt::format("  {} {}\n", name, command.help));
  return text;
}
