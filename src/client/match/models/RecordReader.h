#pragma once
#include <optional>
#include <string_view>

#include "match/models/MatchDataInfo.h"

namespace match {
// One server frame as it is written.
struct FrameRecord {
  std::array<MatchPfInfo, objectCount> objects;
  int specialFrame = 0, specialObject = 0;
  std::array<std::optional<int>, 4> levels;  // home and away morale, home and away power; none when unchanged
};

// Reads the records of a frames text in one pass, without allocating.
class RecordReader {
 public:
  explicit RecordReader(std::string_view records);
  bool next(FrameRecord& record);  // false after the last; throws a FormatError for a malformed one

 private:
  void readBall(MatchPfInfo& ball);
  void readPlayer(MatchPfInfo& player);
  void readInformation(FrameRecord& record);
  void readPosition(MatchPfInfo& object);

  std::string_view token();  // up to the next separator
  double real();             // 0 when empty, NaN for what is no number
  int integer();
  bool take(char separator);
  bool nextPart();  // passes over the rest of a part; false when it was its field's last
  void endField(char separator);

  const char *at_, *end_;  // the last character is "#", which stops every scan
};
}  // namespace match
