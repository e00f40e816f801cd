/*
 * Plays the given scenes in turn, each in a fresh Scene. One that throws is printed to stderr and
 * the rest still run; the exit code is then 1, while 2 means that no scene was named.
 */
#include <cstdio>
#include <cstring>

#include "pilot/Commands.h"

// pilot [--pictures FOLDER] SCENE…: plays each; 0 when all hold.
int main(int count, char** arguments) {
  std::string pictures = "build/pictures";
  int failed = 0, first = 1;
  if (count > 2 && !std::strcmp(arguments[1], "--pictures")) {
    pictures = arguments[2];
    first = 3;
  }
  if (first >= count) {
    std::printf("pilot [--pictures FOLDER] SCENE...\nA scene has one command a line:\n%s", Commands::help().c_str());
    return 2;
  }
  for (int i = first; i < count; i++) {
    try {
      Scene(pictures).play(arguments[i]);
      std::printf("%s holds\n", arguments[i]);
    } catch (const std::exception& error) {
      std::fprintf(stderr, "%s\n", error.what());
      failed = 1;
    }
  }
  return failed;
}
