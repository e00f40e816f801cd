#pragma once
#include <algorithm>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventLoop.h"

// The fixed forms in which screens show durations, dates and amounts. Durations are in seconds.
namespace StringUtil {
std::string formatTime(int seconds);     // days:hours:minutes:seconds
std::string formatTimes(int seconds);    // hours:minutes:seconds; hours go on past 24
std::string formatTimeMS(int seconds);   // minutes:seconds, the minutes within the hour
std::string dateFormat(double epochMs);  // "2015-3-7 9:5 "

std::string billionText(double amount);      // from 10^8 on in 亿
std::string millionText(double amount);      // from 10^6 on in 百万
std::string tenThousandText(double amount);  // from 10^4 on in 万

template <class T>
std::vector<T> randomArr(std::vector<T> items) {  // shuffled
  for (size_t left = items.size(); left > 0; left--) {
    auto taken = items.begin() + static_cast<size_t>(EventLoop::current().random() * left);
    std::rotate(taken, taken + 1, items.end());
  }
  return items;
}
}  // namespace StringUtil

namespace TimeUtil {
std::string convertStringToDate(int seconds);   // hours:minutes:seconds
std::string convertStringToDate2(int seconds);  // the largest units: "1天 2小时 5分"
double parseString(std::string_view text);      // a server's "2015-03-07 09:05:00" in ms since 1970
}  // namespace TimeUtil

namespace Quick {
std::string convertToMS(int seconds);           // minutes:seconds, the minutes within the hour
std::string timeToMS(int seconds);              // all minutes:seconds
std::string ConvertToLen2(int value);           // 7 is "07"
std::string ConvertToMDHM(double epochMs);      // "03月07日 09:05"
int color(int quality);                         // of a player's name
std::string getPositionStrByNum(int position);  // of a player's concrete position, 1 to 12
double getLevelRatio(double value, double levelStart, double nextLevelStart);  // progress from 0 to 1
}  // namespace Quick
