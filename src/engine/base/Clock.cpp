/*
 * Takes elapsed time from the boot clock and the date from the system clock, until setByHand
 * switches both to now_. From then on epoch() is epochAtStart_ plus now_, so one advance moves the
 * two together. The static conversions use the local time zone and no state of the object.
 */
#include "base/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace {
double sinceBoot() {
  timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);  // it runs on while the machine sleeps
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

double sinceEpoch() {
  return std::chrono::duration<double, std::milli>(std::chrono::system_clock::now().time_since_epoch()).count();
}
}  // namespace

Clock::Clock() : startedAt_(sinceBoot()), epochAtStart_(sinceEpoch()) {}

double Clock::now() const { return byHand_ ? now_ : sinceBoot() - startedAt_; }

double Clock::epoch() const { return byHand_ ? epochAtStart_ + now_ : std::floor(sinceEpoch()); }

void Clock::setByHand(double epochMs) {
  if (!byHand_) now_ = std::floor(now());
  byHand_ = true;
  // With now_ at 500, setting 10000 stores 9500, so that epoch() answers 10000 and now() stays at
  // 500.
  epochAtStart_ = epochMs - now_;
}

void Clock::advance(double ms) { now_ += ms; }

LocalDate Clock::toLocal(double epochMs) {
  constexpr double farthestMs = 8.64e15;  // 100 million days
  // Negated, so that NaN is caught too.
  if (!(std::abs(epochMs) <= farthestMs)) epochMs = 0;
  // Floor keeps ms from going negative before 1970: -1 gives second -1 and ms 999.
  double seconds = std::floor(epochMs / 1000);
  time_t time = static_cast<time_t>(seconds);
  tm parts{};
  localtime_r(&time, &parts);
  return {parts.tm_year + 1900,
          parts.tm_mon + 1,
          parts.tm_mday,
          parts.tm_hour,
          parts.tm_min,
          parts.tm_sec,
          static_cast<int>(epochMs - seconds * 1000),
          parts.tm_wday};
}

double Clock::toEpoch(const LocalDate& date) {
  tm parts{};
  parts.tm_year = date.year - 1900;
  parts.tm_mon = date.month - 1;
  parts.tm_mday = date.day;
  parts.tm_hour = date.hour;
  parts.tm_min = date.minute;
  parts.tm_sec = date.second;
  parts.tm_isdst = -1;
  return static_cast<double>(mktime(&parts)) * 1000 + date.ms;
}
