#pragma once
#include "pilot/Arguments.h"
#include "pilot/Scene.h"

// What a scene can say. A group of commands is one file in commands/, and nobody needs to name it elsewhere:
//
//   namespace {
//   void expectScore(Scene& scene, Arguments& arguments) {
//     if (int goals = arguments.integer(); goals != shown()) fail("the score is {}, not {}", shown(), goals);
//   }
//
//   const Commands matchCommands{{"expect score", "GOALS: of the home team", expectScore}};
//   }  // namespace
//
// A name may have several words; the longest that fits is taken. What a group must remember is `the<T>()`, which is
// new after each `start`.
struct Command {
  std::string name, help;
  std::function<void(Scene&, Arguments&)> call;
};

class Commands {
 public:
  Commands(std::initializer_list<Command> commands);
  static void perform(Scene& scene, std::string_view line);
  static std::string help();
};
