#pragma once
#include <span>
#include <string>
#include <string_view>

#include "base/Scope.h"
#include "base/Value.h"

// Where the device keeps files. The program sets them at its start, a test sets them to folders of its own.
struct Folders {
  std::string home;     // the user's
  std::string storage;  // the program's own: stores, secrets
  std::string desktop;
  std::string package;  // what was installed with the program
};
Folders& folders();
// False when the user has no home folder that can be written. A private folder that ends with the program then takes
// the place of all but the package.
bool keepsFiles();

// Relative paths lie in the installed package. What fails throws with a text that says why.
namespace files {
using Progress = std::function<void(int64_t done, int64_t total)>;  // in bytes

Bytes read(const std::string& path, const Progress& progress = {});
std::string readText(const std::string& path);
// An earlier file is replaced only once the new one is complete. Missing folders are made, here and when appending.
void write(const std::string& path, std::span<const uint8_t> bytes, const Progress& progress = {});
void write(const std::string& path, std::string_view text);
void writePrivate(const std::string& path, std::span<const uint8_t> bytes);  // nobody but its owner can read it
void append(const std::string& path, std::string_view text);
bool exists(const std::string& path);  // a file or a folder
void createFolder(const std::string& path);
void remove(const std::string& path);  // a file, or a folder with all it holds; nothing when there is none
void move(const std::string& from, const std::string& to);  // in one step, over an earlier file; makes missing folders
void sync(const std::string& path);                         // the file outlives a loss of power
std::vector<std::string> list(const std::string& folder);   // the files at any depth, as seen from it
std::string absolute(const std::string& path);

// The same on a thread of their own, one after the other. They answer at a later turn of the loop, once, with an empty
// error text when all went well; never once the scope has ended. A save goes on without its scope, a load doesn't;
// until it is done its bytes must stay as they are.
void load(const std::string& path, Scope& scope, std::function<void(Ref<Bytes> bytes, const std::string& error)> done,
          Progress progress = {});
void save(const std::string& path, Ref<Bytes> bytes, Scope& scope, std::function<void(const std::string& error)> done,
          Progress progress = {});
}  // namespace files
