#pragma once
#include <pugixml.hpp>
#include <vector>

// Makes a sound from its description:
//
//   <tone at="0" note="A4" to="880" length="0.4" volume="0.3" wave="bell" attack="0.01" pan="-0.3"/>
//   <noise at="0" hz="900" width="600" length="2" volume="0.2" attack="0.5" swell="0.3"/>
//
// Times are in seconds. `echo` on the sound is how much of a hall it stands in, `volume` its peak. With a `length`
// it is a loop: what lasts longer runs into its start.
struct Samples {
  static constexpr int rate = 44100;
  std::vector<float> left, right;
};
Samples synthesize(pugi::xml_node sound);
