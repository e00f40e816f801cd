/*
 * Turns a line-up's five figures into a radar polygon and a set of bars, both scaled by barValue,
 * and returns the total power. The layout supplies the geometry: the radar reads its centre and
 * axis ends from named nodes, the bars fill numbered rows. The counting text at the end is
 * independent of both.
 */
#include "quick/powerDetail.h"

#include "display/Engine.h"
#include "display/Raster.h"

namespace {
constexpr int radarSize = 200;
constexpr double longest = 7000, least = 2450;  // a figure without any strength still shows

// Figures up to 200 give 2450, and 3000 gives 2800 + 2450 = 5250. The full length of 7000 is
// reached at 4750; stronger figures go beyond it, up to 9250.
double barValue(int figure) { return std::clamp(figure - 200, 0, 6800) + least; }

void drawRadar(const Quick::Power& power, Container& sprite, const Quick::PowerChart& chart) {
  auto placeOf = [&](const char* name) {
    auto node = sprite.child<Node>(name);
    return Point{node->x, node->y};
  };
  Point centre = placeOf("sprPoint");
  // The corners are joined in this order, so the axes must be listed as they follow one another
  // around the centre.
  std::vector<Point> corners;
  for (auto [axis, figure] : {std::pair{"sprshoot", power.attack},
                              {"sprtech", power.organisation},
                              {"sprdefen", power.defence},
                              {"sprgateKeep", power.goalkeeping},
                              {"sprspeed", power.speed}}) {
    // Moves from the centre towards the axis node: a figure of 3000 lands at 5250 / 7000, three
    // quarters of the way.
    Point corner = centre + (placeOf(axis) - centre) * (barValue(figure) / longest);
    corners.push_back({std::trunc(corner.x), std::trunc(corner.y)});
  }
  int color = chart.vs && !chart.home ? 0xFF0000 : 0x0017FF;
  // Each side has its own name, so a redraw replaces that side's polygon and leaves the opponent's
  // in place.
  std::string name = !chart.vs ? "imgPower1" : chart.home ? "imgPower_home" : "imgPower_away";
  if (auto old = sprite.findChild<Image>(name)) sprite.remove(*old, true);
  auto image = make<Image>(Texture::of(raster::polygon(radarSize, radarSize, corners, color)));
  image->name = name;
  sprite.add(image);
}

void drawBars(const Quick::Power& power, Container& sprite, bool opposite) {
  // A sprite without the first row has no bars; one that has it must have all five.
  if (!sprite.findChild<Container>("sprAttribute1")) return;
  int number = 0;
  for (auto [label, figure] : {std::pair{"进攻", power.attack},
                               {"组织", power.organisation},
                               {"防守", power.defence},
                               {"守门", power.goalkeeping},
                               {"速度", power.speed}}) {
    auto row = sprite.child<Container>("sprAttribute" + std::to_string(++number));
    row->child<TextField>("tfLabel")->text = label;
    if (auto value = row->findChild<TextField>("TfValue")) value->text = std::to_string(figure);
    if (auto added = row->findChild<TextField>("TfAdd")) added->visible = false;
    auto bar = row->child<Node>("imgBar");
    // The full length is 127 wide, so a figure of 3000 gives 95.25.
    double width = 127 / longest * barValue(figure);
    bar->setWidth(width);
    // With the pivot at its right edge the bar keeps that edge fixed and extends to the left.
    if (opposite) bar->pivotX = bar->bounds().width;
  }
}
}  // namespace

// Without a sprite nothing is drawn, and the call just works out the total.
int Quick::updatePowerDetail(const Players& mainPlayers, int formationId, int stanceId, int highDefensive,
                             Container* sprPower, PowerChart chart) {
  if (sprPower) {
    Power power = GetPowerValue(mainPlayers, formationId, stanceId, highDefensive);
    if (chart.map) drawRadar(power, *sprPower, chart);
    drawBars(power, *sprPower, chart.opposite);
  }
  return GetTotalPowerValue(mainPlayers, formationId, stanceId, highDefensive);
}

void Quick::tfNumberValueTween(TextField& field, int startValue, int endValue) {
  // Otherwise two counts would write to the same field in turn.
  Engine::current().tweens.stop(field);  // an older count
  field.text = std::to_string(startValue);
  if (startValue == endValue) return;
  tween(field.scope(), field, 1).ease(ease::linear).value(startValue, endValue, [&field](double value) {
    // Fractions are cut off on the way: 99.7 shows as 99.
    field.text = std::to_string(static_cast<int>(value));
  });
}
