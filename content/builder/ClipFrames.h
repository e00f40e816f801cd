#pragma once
#include <map>
#include <pugixml.hpp>

#include "base/Value.h"

// The frames of a clip: each child stands at its keys and glides between them.
//
//   <clip name="mc_flip" loop="false">
//     <label name="open" from="0" to="14"/>
//     <card-back name="back" to="7">                      it is there up to frame 7
//       <key at="0" scaleX="1"/> <key at="7" scaleX="0" ease="in"/>
//     </card-back>
//   </clip>
class ClipFrames {
 public:
  explicit ClipFrames(pugi::xml_node clip);
  void add(List record, pugi::xml_node child);
  Value value() const;

 private:
  struct Key {
    int at = 0;
    std::string ease;
    double values[7];  // x, y, scaleX, scaleY, skewX, skewY, alpha, as in a record from index 2 on
  };
  struct Track {
    List record;
    int from = 0, to = 0;
    std::vector<Key> keys;
  };
  List at(const Track& track, int frame) const;

  int count_ = 1;
  bool loop_ = true;
  List labels_;
  std::vector<Track> tracks_;
  std::map<std::string, std::pair<std::string, int>> instances_;  // by record name: its kind and how many there are
};
