/*
 * Small drawing helpers for the league's panels and pop-ups; they find nodes by name in the holder
 * they are given and keep no state.
 */
#include "module/league/parts.h"

#include "layout/Button.h"
#include "layout/nodes.h"
#include "model/TeamStatic.h"
#include "quick/icons.h"

void league::markButton(const Container& holder, std::string_view button, bool picked) {
  // A skin without a "picked" node is left as it is.
  if (auto mark = Container::search(holder.child<Button>(button), "picked")) mark->visible = picked;
}

void league::markPick(const Container& buttons, int pick) {
  // Pick 1 marks btnHomeWin and clears the other two; a value outside 1, 0 and -1 clears all
  // three.
  for (auto [button, meaning] : pickButtons) markButton(buttons, button, meaning == pick);
}

void league::showTeam(const Container& holder, std::string_view nameField, std::string_view emblemImage, int teamId) {
  auto team = TeamStatic::getTeamById(teamId);
  holder.child<TextField>(nameField)->text = team->name;
  Quick::replaceNationFlag(holder.child<Node>(emblemImage), team->emblem);
}

void league::showSides(const Container& holder, const LeagueRenderVO& fixture) {
  showTeam(holder, "tfHome", "imgHome", fixture.homeTeamId);
  showTeam(holder, "tfAway", "imgAway", fixture.awayTeamId);
}
