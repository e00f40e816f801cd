#pragma once
#include <functional>
#include <string>

// What finished frames cost. Each is waited for, since a driver would otherwise paint several at a time, or none.
//
//   FrameTimes times = measureFrames(120, [&] { engine.frame(); });      or: while (…) times.measure(…);
//   times.print("the stadium");
//   times.printAgainstFloor();
class FrameTimes {
 public:
  void measure(const std::function<void()>& frame);  // needs an open window
  void print(const std::string& what) const;

  // "N.N x floor": the processor time of all threads, as a multiple of the least that a painted frame can take on this
  // machine right now: a clear and one textured quad over 1136 × 768.
  void printAgainstFloor() const;

 private:
  int frames_ = 0;
  double wall_ = 0, worst_ = 0, mainThread_ = 0, allThreads_ = 0;  // ms; sums but for the worst
};

FrameTimes measureFrames(int frames, const std::function<void()>& frame);  // after ten that warm up
