#pragma once
#include <cstdint>

struct LocalDate {
  int year = 1970, month = 1, day = 1;  // month and day from 1
  int hour = 0, minute = 0, second = 0, ms = 0;
  int weekday = 0;  // 0 is Sunday; not read by `toEpoch`
};

// The one source of time. By itself it follows the system; once a test has set it, it moves only when told.
class Clock {
 public:
  Clock();

  double now() const;    // ms since the start
  double epoch() const;  // ms since 1970
  LocalDate local() const { return toLocal(epoch()); }

  void setByHand(double epochMs);  // stands still from now on
  void advance(double ms);
  bool byHand() const { return byHand_; }

  static LocalDate toLocal(double epochMs);  // what is no time counts as 0
  static double toEpoch(const LocalDate& date);

 private:
  bool byHand_ = false;
  double startedAt_, epochAtStart_, now_ = 0;
};
