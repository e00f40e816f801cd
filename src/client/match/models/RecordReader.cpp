/*
 * Parses the frames text strictly forwards: each record is a ball, 22 players and an information
 * field, with ";" between them and "#" at the end. The read methods take a field apart with token,
 * real, integer and take, use nextPart to reach its optional "$" parts, and finish with endField.
 * All share the position at_, so their order must match the text. A "#" is consumed only as the
 * last step of a record, which keeps the scans inside the text.
 */
#include "match/models/RecordReader.h"

#include <cmath>

#include "base/FormatError.h"
#include "base/Number.h"

namespace match {
namespace {
constexpr double farthest = 100000;  // far beyond the pitch, and the sum of all steps still fits an integer

bool endsField(char c) { return c == ';' || c == '#'; }
bool isSeparator(char c) { return c == '$' || c == ',' || c == '_' || endsField(c); }
bool isDigit(char c) { return c >= '0' && c <= '9'; }
}  // namespace

// Text after the last "#" is ignored. Without any "#", rfind gives npos, which wraps to 0 with the
// + 1, so there are no records.
RecordReader::RecordReader(std::string_view records) : at_(records.data()), end_(at_ + (records.rfind('#') + 1)) {}

bool RecordReader::next(FrameRecord& record) {
  if (at_ == end_) return false;
  readBall(record.objects[ballObject]);
  for (int object = 1; object < objectCount; object++) readPlayer(record.objects[object]);
  readInformation(record);
  return true;
}

void RecordReader::readPosition(MatchPfInfo& object) {
  // Resets the whole object, since a caller may reuse the record and absent parts would keep the
  // values of the frame before.
  object = {.X = real()};
  if (!take(',')) throw FormatError("a position of the match has no Y");
  object.Y = real();
  // Written as a negation so that NaN, for which both comparisons are false, is refused too.
  if (!(std::abs(object.X) < farthest && std::abs(object.Y) < farthest))
    throw FormatError("a position of the match is out of range");
}

void RecordReader::readBall(MatchPfInfo& ball) {
  readPosition(ball);
  if (nextPart()) ball.High = real();
  if (std::isnan(ball.High)) ball.High = 0;
  if (std::abs(ball.High) >= farthest) throw FormatError("the ball's height is out of range");
  endField(';');
}

void RecordReader::readPlayer(MatchPfInfo& player) {
  readPosition(player);
  if (nextPart()) {
    auto state = token();
    if (!state.empty()) player.ShowState = state.size() == 1 ? state[0] : '?';
  }
  if (nextPart()) player.Skill = integer();
  if (nextPart()) player.Direction = static_cast<int8_t>(integer());
  if (nextPart()) player.Action = integer();
  if (take('_')) player.Orientation = integer();
  endField(';');
}

void RecordReader::readInformation(FrameRecord& record) {
  record.specialFrame = integer();
  record.specialObject = take('_') ? integer() : 0;
  if (record.specialFrame < 0 || record.specialObject < 0 || record.specialObject > playerCount)
    throw FormatError("a special frame is out of range");
  // An empty place stays none rather than 0: "$5,6$,7" sets the first two levels and the fourth.
  auto level = [this] { return isSeparator(*at_) ? std::nullopt : std::optional(integer()); };
  record.levels = {};
  for (int pair = 0; pair < 4 && nextPart(); pair += 2) {
    record.levels[pair] = level();
    if (take(',')) record.levels[pair + 1] = level();
  }
  endField('#');
}

std::string_view RecordReader::token() {
  const char* start = at_;
  while (!isSeparator(*at_)) at_++;
  return {start, at_};
}

double RecordReader::real() {
  // A plain decimal of up to 15 digits is a quotient of two exact doubles, so it rounds as the general way would.
  const char* scan = at_ + (*at_ == '-');
  const char* first = scan;
  uint64_t digits = 0, divisor = 1;  // a longer number wraps them, and is read again below
  while (isDigit(*scan)) digits = digits * 10 + (*scan++ - '0');
  if (*scan == '.')
    for (scan++; isDigit(*scan); divisor *= 10) digits = digits * 10 + (*scan++ - '0');
  // The limit counts the decimal point too. For "-12.50" digits is 1250 and divisor 100, which
  // gives -12.5.
  if (!isSeparator(*scan) || scan - first > 15) return number::toReal(token());
  int64_t whole = static_cast<int64_t>(digits) * (*at_ == '-' ? -1 : 1);
  at_ = scan;
  return divisor == 1 ? whole : static_cast<double>(whole) / divisor;
}

int RecordReader::integer() {
  double value = real();
  // Cuts off the fraction. NaN fails the comparison and becomes 0, as does a value of 2e9 or more.
  return std::abs(value) < 2e9 ? static_cast<int>(value) : 0;
}

bool RecordReader::take(char separator) {
  if (*at_ != separator) return false;
  at_++;
  return true;
}

bool RecordReader::nextPart() {
  while (*at_ != '$' && !endsField(*at_)) at_++;
  return take('$');
}

void RecordReader::endField(char separator) {
  while (!endsField(*at_)) at_++;
  if (!take(separator)) throw FormatError("a record of the match hasn't 24 fields");
}
}  // namespace match
