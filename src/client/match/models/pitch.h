#pragma once
#include <glm/glm.hpp>

#include "match/models/MatchDataInfo.h"
#include "model/Const.h"

// The match's rules work in the scene's space: x along the pitch, y up, z away from the camera, 0 at the centre spot.
namespace match {
using glm::vec3;

inline vec3 toScene(const MatchPfInfo& object) {
  return {object.X - Const::MATCH_WIDTH / 2, object.High, Const::MATCH_HEIGHT / 2 - object.Y};
}

inline vec3 onGround(vec3 point) { return {point.x, 0, point.z}; }

// Compass directions go clockwise from 1, which leads away from the camera. Any other number gives no direction.
inline vec3 compass(int direction) {
  constexpr int x[] = {0, 1, 1, 1, 0, -1, -1, -1}, z[] = {1, 1, 0, -1, -1, -1, 0, 1};
  return direction >= 1 && direction <= 8 ? vec3(x[direction - 1], 0, z[direction - 1]) : vec3(0);
}
constexpr int awayFromCamera = 1, towardCamera = 5;

// A cut moves everybody on the odd frame before the one that has the mark.
inline bool beginsCut(const MatchDataInfo& data, int frame) {
  auto marked = data.getFrameInfoByFrame(frame + 1);
  return marked && marked->ShowType == showCut;
}
}  // namespace match
