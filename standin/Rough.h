#pragma once
#include <map>
#include <optional>
#include <random>

#include "standin/Answers.h"

// A bad day of the game servers, within what the protocol allows. The same seed gives the same day.
class Rough {
 public:
  explicit Rough(unsigned seed) : chance_(seed) {}

  std::optional<Refusal> refusal(int command);  // now and then, of anything but the login

  // Milliseconds until a message goes out. Those of one lane mostly keep their order; others overtake them.
  double delay(int lane);
  static int laneOfPush(int command);  // that of an answer is its command

  int unasked();  // a command whose answer to "" comes by itself
  double msUntilUnasked() { return between(5'000, 60'000); }
  double msUntilBreak() { return between(10'000, 240'000); }
  bool staysDown() { return happens(0.15); }  // the first try to connect again fails
  bool happens(double share) { return between(0, 1) < share; }

 private:
  double between(double from, double to) { return std::uniform_real_distribution<double>(from, to)(chance_); }

  std::mt19937 chance_;
  std::map<int, double> lastDue_;  // by lane
};
