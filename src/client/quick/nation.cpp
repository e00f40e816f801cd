/*
 * Fills a detail panel from a team's table row: name, description, emblem, then the weather that
 * its warType points to. The weather comes last, so a team without a valid one still shows the
 * rest.
 */
#include "quick/nation.h"

#include "model/CoachStatic.h"
#include "model/TeamStatic.h"
#include "model/table/DescriptionInfo.h"
#include "quick/PhotoUtil.h"
#include "utils/Log.h"
#include "utils/texts.h"

void Quick::showNation(int teamId, const Container& detail, const LayoutPack& pack) {
  auto team = TeamStatic::getTeamById(teamId);
  auto show = [&](const char* name, const std::string& text) { detail.child<TextField>(name)->text = text; };
  show("titleTf", team->name);
  show("descriptionLabel", DescriptionInfoCache::getDescriptionStringById(team->description));
  PhotoUtil::setEmblem(*detail.child<Container>("shuiyinBox"), team->emblem);
  auto weather = CoachStatic::getWeatherById(team->warType);
  if (!weather) return logs("球队天气数据不对");
  show("weatherType", getLanguage(3026, weather->name));
  show("weatherDes", getLanguage(3027, weather->name) + weather->weatherDes());
  std::string icon = "img_" + weather->icon;
  // If the pack lacks the icon, the layout's picture stays.
  if (pack.hasImage(icon)) detail.child<Image>("weatherIcon")->texture = pack.createImage(icon)->texture;
}
