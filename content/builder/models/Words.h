#pragma once
#include <filesystem>
#include <vector>

#include "builder/SourceError.h"
#include "builder/models/Model.h"

namespace models {

// A line of a source, taken word by word. What doesn't fit is an error with the line's place.
class Words {
 public:
  Words(const std::string& line, std::string place);
  static std::vector<Words> ofFile(const std::filesystem::path& path);  // without comments (#) and empty lines

  bool empty() const { return next_ == words_.size(); }
  bool atNumber() const;
  bool take(std::string_view word);  // if it is the next one
  std::string word();
  float number();
  vec3 point();
  [[noreturn]] void fail(const std::string& message) const { throw SourceError(place_, message); }

 private:
  std::vector<std::string> words_;
  size_t next_ = 0;
  std::string place_;
};

}  // namespace models
