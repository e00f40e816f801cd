/*
 * Cuts arguments off the front of a line, which rest_ merely views, so the line must outlive this
 * object. The numeric readers build on word(), and each adds its own demand to the value.
 */
#include "pilot/Arguments.h"

#include <cmath>

#include "base/Number.h"
#include "base/Text.h"
#include "codec/Json.h"

Arguments::Arguments(std::string_view text) : rest_(text::trim(text)) {}

bool Arguments::take(std::string_view words) {
  // Matches whole words: "expect" fits "expect 3" and leaves "3", but doesn't fit "expected 3".
  if (!rest_.starts_with(words) || (rest_.size() > words.size() && rest_[words.size()] != ' ')) return false;
  rest_ = text::trim(rest_.substr(words.size()));
  return true;
}

std::string Arguments::word() {
  if (empty()) fail("an argument is missing");
  std::string first(rest_.substr(0, rest_.find(' ')));
  take(first);
  return first;
}

double Arguments::number(std::optional<double> otherwise) {
  // The default stands in for a missing argument alone; a malformed one still fails.
  if (empty() && otherwise) return *otherwise;
  std::string text = word();
  double value = number::toReal(text);
  if (!std::isfinite(value)) fail("'{}' is no number", text);
  return value;
}

double Arguments::seconds(std::optional<double> otherwise) {
  double value = number(otherwise);
  if (value < 0) fail("{} is no length of time", value);
  return value;
}

int Arguments::integer(std::optional<int> otherwise) {
  double value = number(otherwise);
  // Fails for 2.5 and for 3000000000 alike, as no int equals either; after it the cast changes
  // nothing.
  if (value != number::wrapToInt(value)) fail("{} is no integer", value);
  return static_cast<int>(value);
}

// Empties rest_, so that Commands::perform finds nothing left over.
std::string Arguments::rest() { return std::string(std::exchange(rest_, {})); }

Value Arguments::json() { return empty() ? Value() : json::parse(rest()); }
