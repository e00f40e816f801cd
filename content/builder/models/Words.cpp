/*
 * Splits source lines at white space into words that are then taken one after the other, each
 * reader failing with the line's place when the next word doesn't fit.
 */
#include "builder/models/Words.h"

#include <sstream>

#include "builder/Disk.h"

namespace models {

Words::Words(const std::string& line, std::string place) : place_(std::move(place)) {
  std::istringstream text(line);
  for (std::string word; text >> word;) words_.push_back(word);
}

std::vector<Words> Words::ofFile(const std::filesystem::path& path) {
  std::vector<Words> lines;
  std::istringstream text(disk::readText(path));
  int number = 0;
  for (std::string line; std::getline(text, line);) {
    // The number also goes up for lines that are dropped, so places match the file. Without a '#',
    // find gives npos and substr keeps the whole line.
    Words words(line.substr(0, line.find('#')), "models/" + path.filename().string() + ":" + std::to_string(++number));
    if (!words.empty()) lines.push_back(std::move(words));
  }
  return lines;
}

bool Words::atNumber() const {
  if (empty()) return false;
  char* end = nullptr;
  std::strtof(words_[next_].c_str(), &end);
  // The whole word must be a number: "12" is one, "12cm" is not.
  return *end == 0;
}

bool Words::take(std::string_view word) {
  if (empty() || words_[next_] != word) return false;
  ++next_;
  return true;
}

std::string Words::word() {
  if (empty()) fail("the line ends too early");
  return words_[next_++];
}

float Words::number() {
  if (!atNumber()) fail("a number is missing");
  return std::strtof(word().c_str(), nullptr);
}

// Braces guarantee evaluation from left to right, so x, y and z are taken in order.
vec3 Words::point() { return vec3{number(), number(), number()}; }

}  // namespace models
