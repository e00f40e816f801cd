/*
 * Compares two states of a player and lets a line of text rise for a gain in experience, level or
 * attribute.
 */
#include "module/playerUpgrade/GrowthLines.h"

#include "display/Tweens.h"
#include "utils/texts.h"

void GrowthLines::show(const PlayerVO& before, const PlayerVO& now) {
  if (now.experience > before.experience) add("经验+" + std::to_string(now.experience - before.experience));
  if (now.playerLevel > before.playerLevel) add("等级+" + std::to_string(now.playerLevel - before.playerLevel));
  for (int number = PlayerVO::SHOOT; number <= PlayerVO::AERIAL; number++)
    if (int gain = now.getCur(number) - before.getCur(number); gain > 0) add(Quick::getLanguage(number, gain));
}

void GrowthLines::add(const std::string& text) {
  constexpr double between = 220, seconds = 1.8, way = 320;  // the lines don't touch
  // Lines queue 220 ms apart: after a pause, three added at 1000 start at 1000, 1220 and 1440. At
  // 320 in 1.8 seconds, that keeps them about 39 apart.
  next_ = std::max(next_ + between, now());
  auto line = place_->add(pack_->createSprite("spr_growth"));
  line->child<TextField>("growthTf")->text = text;
  line->visible = false;
  double wait = (next_ - now()) / 1000;
  tween(line->scope(), *line, seconds)
      .delay(wait)
      .ease(ease::linear)
      .to(&Node::y, -way)
      .onStart([line = line.get()] { line->visible = true; })
      .onEnd([line = line.get()] { line->dispose(); });
  // Fades during the last third, 1.2 to 1.8 seconds after the start.
  tween(line->scope(), *line, seconds / 3).delay(wait + seconds * 2 / 3).to(&Node::alpha, 0);
}
