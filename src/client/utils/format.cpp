/*
 * Turns numbers into the texts that screens show, and a server's date text back into a number. The
 * duration forms share `join`, the amounts share `inUnits`; they differ in which units they split
 * off and whether the largest one wraps.
 */
#include "utils/format.h"

#include <stdexcept>

#include "base/Number.h"
#include "base/Text.h"
#include "utils/texts.h"

namespace {
std::string join(std::initializer_list<int> fields) {
  std::string joined;
  for (int field : fields) joined += (joined.empty() ? "" : ":") + Quick::ConvertToLen2(field);
  return joined;
}

std::string inUnits(double amount, double unit, size_t decimals, const char* name) {
  // In 万 with one decimal, 123456 is 12.3456 and is cut to "12.3万"; 20000 has no point and gives
  // "2万". Below the unit the amount stays whole and gets no name.
  std::string text = number::toText(amount < unit ? amount : amount / unit);
  if (amount < unit) return text;
  size_t point = text.find('.');
  return (point == std::string::npos ? text : text.substr(0, point + 1 + decimals)) + name;  // cut, never rounded
}
}  // namespace

// 93784 seconds give "01:02:03:04" here, "26:03:04" from `formatTimes` and "03:04" from
// `formatTimeMS`, which drops the hours.
std::string StringUtil::formatTime(int s) { return join({s / 86400, s / 3600 % 24, s / 60 % 60, s % 60}); }
std::string StringUtil::formatTimes(int s) { return join({s / 3600, s / 60 % 60, s % 60}); }
std::string StringUtil::formatTimeMS(int s) { return join({s / 60 % 60, s % 60}); }

std::string StringUtil::dateFormat(double epochMs) {
  LocalDate date = Clock::toLocal(epochMs);
  return std::to_string(date.year) + "-" + std::to_string(date.month) + "-" + std::to_string(date.day) + " " +
         std::to_string(date.hour) + ":" + std::to_string(date.minute) + " ";
}

std::string StringUtil::billionText(double amount) { return inUnits(amount, 1e8, 2, "亿"); }
std::string StringUtil::millionText(double amount) { return inUnits(amount, 1e6, 2, "百万"); }
std::string StringUtil::tenThousandText(double amount) { return inUnits(amount, 1e4, 1, "万"); }

// Without the lower bound, -5 would leave a negative field, which `ConvertToLen2` writes as "0-5".
std::string TimeUtil::convertStringToDate(int seconds) { return StringUtil::formatTimes(std::max(seconds, 0)); }

// Shows the units from the largest one that applies: 93784 gives "1天 2小时 3分", and from an hour on
// the seconds are dropped. Smaller units appear even at zero, as in "1小时 0分".
std::string TimeUtil::convertStringToDate2(int s) {
  if (s <= 0) return "00:00:00";
  std::string days = std::to_string(s / 86400), hours = std::to_string(s / 3600 % 24),
              minutes = std::to_string(s / 60 % 60);
  if (s >= 86400) return days + "天 " + hours + "小时 " + minutes + "分";
  if (s >= 3600) return hours + "小时 " + minutes + "分";
  if (s >= 60) return minutes + "分 " + std::to_string(s % 60) + "秒";
  return std::to_string(s) + "秒";
}

double TimeUtil::parseString(std::string_view text) {
  auto parts = text::split(text::trim(text), " ");
  auto date = text::split(parts.front(), "-"), time = text::split(parts.back(), ":");
  // Both halves must have exactly three fields; a date without a time throws.
  if (parts.size() != 2 || date.size() != 3 || time.size() != 3)
    throw std::invalid_argument("no date: " + std::string(text));
  return Clock::toEpoch({number::toInt(date[0]), number::toInt(date[1]), number::toInt(date[2]), number::toInt(time[0]),
                         number::toInt(time[1]), number::toInt(time[2])});
}

std::string Quick::convertToMS(int seconds) { return StringUtil::formatTimeMS(seconds); }
// The minutes aren't wrapped at 60, unlike in `convertToMS`: 3700 seconds give "61:40" here and
// "01:40" there.
std::string Quick::timeToMS(int seconds) { return join({seconds / 60, seconds % 60}); }
std::string Quick::ConvertToLen2(int value) { return (value < 10 ? "0" : "") + std::to_string(value); }

std::string Quick::ConvertToMDHM(double epochMs) {
  LocalDate date = Clock::toLocal(epochMs);
  return getLanguage(60010, ConvertToLen2(date.month), ConvertToLen2(date.day), ConvertToLen2(date.hour),
                     ConvertToLen2(date.minute));
}

int Quick::color(int quality) {
  static constexpr int colors[] = {0xFFFFFF, 0xFFFFFF, 0x00FFFF, 0x00BFFF, 0x9400D3, 0xFF8C00};
  // Qualities outside the table take its nearest end: -1 counts as 0, and 9 as 5.
  return colors[std::clamp(quality, 0, 5)];
}

std::string Quick::getPositionStrByNum(int position) {
  // The empty first name lets the position, which starts at 1, serve as the index.
  static constexpr const char* names[] = {"",       "左后卫", "中后卫", "右后卫", "后腰",   "左前卫", "中前卫",
                                          "右前卫", "前腰",   "左边锋", "中锋",   "右边锋", "门将"};
  return position < 1 || position > 12 ? "" : names[position];
}

double Quick::getLevelRatio(double value, double levelStart, double nextLevelStart) {
  double step = nextLevelStart - levelStart;
  // Without a next level, with a step of zero, or with a value below the start, the bar counts as
  // full; this also avoids dividing by zero. Otherwise 150 between 100 and 300 gives 0.25.
  if (nextLevelStart <= 0 || !(value >= levelStart) || step == 0) return 1;
  return std::clamp((value - levelStart) / step, 0.0, 1.0);
}
