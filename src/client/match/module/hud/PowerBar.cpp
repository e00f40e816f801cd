/*
 * Divides a bar between two teams in proportion to their power and writes each power with its
 * change. With the effect, a light plays at the knob, its end starts the slide, and the slide's
 * end writes the texts; otherwise all is set at once. A new call disposes of the light and
 * replaces the slide's scope, so that an older target doesn't compete with the new one.
 */
#include "match/module/hud/PowerBar.h"

#include <fmt/format.h>

#include "base/Number.h"
#include "display/Tweens.h"
#include "match/module/hud/clips.h"

namespace match {
namespace {
constexpr double tugWidth = 462.8;

// A start of 500 gives "500+30" at 530, "500-30" at 470 and plain "500" without a change. The
// difference is taken in 64 bits, as it may not fit an int.
std::string powerText(double original, int current) {
  int start = number::wrapToInt(original);
  return current == start ? std::to_string(start) : fmt::format("{}{:+}", start, int64_t{current} - start);
}
}  // namespace

PowerBar::PowerBar(Container& board, const LayoutPack& pack, const MatchVSInfo& header)
    : pack_(pack),
      header_(header),
      bar_(board.child<Container>("matchPowerSlider")),
      knob_(bar_->child<Node>("powerSlider")),
      homeText_(board.child<TextField>("redPowerTf")),
      awayText_(board.child<TextField>("bluePowerTf")) {}

void PowerBar::setTeamPower(std::optional<int> home, std::optional<int> away, bool withEffect) {
  home_ = home.value_or(home_);
  away_ = away.value_or(away_);
  double total = static_cast<double>(home_) + away_;
  // Two powers of 0 have no ratio, so the bar and the texts stay. With 300 against 100 the knob
  // goes to 462.8 * 0.75 = 347.1.
  if (total == 0) return;
  double redWidth = tugWidth * std::clamp(home_ / total, 0.0, 1.0);
  moving_ = std::make_unique<Scope>();
  if (auto light = bar_->findChild("matchLightMc")) light->dispose();
  if (!withEffect || knob_->x == redWidth) {
    moveKnob(redWidth);
    return showTexts();
  }
  auto slide = [this, redWidth] {
    tween(*moving_, 0.3)
        .delay(1)
        .ease(ease::linear)
        .value(knob_->x, redWidth, [this](double x) { moveKnob(x); })
        .onEnd([this] { showTexts(); });
  };
  playOnce(pack_.createClip("mc_match_light_all"), *bar_,
           {.name = "matchLightMc", .at = {knob_->x, 12.9}, .ended = slide});
}

void PowerBar::moveKnob(double x) {
  knob_->x = x;
  bar_->child<Node>("redPowerSlider")->setWidth(x);
}

void PowerBar::showTexts() {
  homeText_->text = powerText(header_.homeOriginalTeamPower, home_);
  awayText_->text = powerText(header_.awayOriginalTeamPower, away_);
}

}  // namespace match
