#pragma once
#include <string_view>

// How a league of the road is presented.
struct LeagueLook {
  std::string_view name;
  std::string_view title;  // an image of the pack
  std::string_view map;    // a file of "images/CoachMap"
};

const LeagueLook* lookOfLeague(int mapNumber);  // 1 to 21; null for any other
