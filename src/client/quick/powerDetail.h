#pragma once
#include "layout/nodes.h"
#include "model/power.h"

namespace Quick {

struct PowerChart {
  bool map = true;                // with the radar; the bars are drawn wherever the sprite has room for them
  bool vs = false, home = false;  // both sides of a match share one radar, and each keeps its own colour
  bool opposite = false;          // the bars grow to the left
};

// Draws a line-up's five figures into a layout's power sprite. Answers its total power.
int updatePowerDetail(const Players& mainPlayers, int formationId, int stanceId, int highDefensive,
                      Container* sprPower = nullptr, PowerChart chart = {});

// Counts a text from one whole number to another within a second, in place of a count that still runs.
void tfNumberValueTween(TextField& field, int startValue, int endValue);

}  // namespace Quick
