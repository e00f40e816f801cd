/*
 * Gathers log lines and unanswered requests in order of arrival and marks those that count as
 * complaints. A step is a pair of positions in the growing lists of lines and requests, so
 * beginning one discards nothing, and complaints() still covers the whole run.
 */
#include "pilot/Journal.h"

#include <fmt/format.h>

#include <algorithm>

#include "base/Slots.h"
#include "utils/Log.h"

Journal::Journal(StandIn& standIn) : standIn_(standIn) {
  the<Log>().listen(scope_, [this](const std::string& text, int channel) {
    auto isIn = [&](const std::string& part) { return text.find(part) != std::string::npos; };
    // Tolerance is judged on arrival; a text tolerated later doesn't excuse this line.
    if (channel == Log::error)
      lines_.push_back({text, std::ranges::none_of(tolerated_, isIn)});
    else if (channel == Log::normal && (lines_.empty() || lines_.back().text != text))
      lines_.push_back({text, false});
  });
  standIn.onUnanswered = [this](const StandIn::Sent& request) {
    lines_.push_back({fmt::format("the stand-in has no answer to {}", request.command), true});
  };
}

void Journal::beginStep() {
  linesFrom_ = lines_.size();
  sentFrom_ = standIn_.sent.size();
}

bool Journal::expectInStep(std::string_view text) {
  bool found = false;
  // Goes on after the first match, so that each matching line of the step is excused; those of
  // earlier steps keep their mark.
  for (Line& line : std::span(lines_).subspan(linesFrom_))
    if (line.text.find(text) != std::string::npos) found = true, line.complaint = false;
  return found;
}

std::string Journal::complaints() const {
  std::string all;
  for (const Line& line : lines_)
    if (line.complaint) all += "\n  " + line.text;
  return all;
}
