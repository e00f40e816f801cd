#pragma once
#include <string_view>

#include "match/models/MatchDataInfo.h"

// A match as XML, for developers to read. Both have an element "F" a frame, and in it "H0" to "H22" with the positions.
namespace match {
// A frames text as the server means it: its head as it is, and its records with absolute positions. Throws a
// FormatError for a malformed one.
std::string serverForm(std::string_view framesText, int firstServerFrame);

// What the client has made of it: the doubled frames, captions, scores and line-ups.
std::string clientForm(const MatchDataInfo& data);
}  // namespace match
