#pragma once
#include "display/Container.h"
#include "model/wire/LeagueRenderVO.h"

// What the league's panels have in common.
namespace league {
inline constexpr std::pair<std::string_view, int> pickButtons[] = {
    {"btnHomeWin", 1}, {"btnDraw", 0}, {"btnAwayWin", -1}};

// A button whose skin has a second look, "picked".
void markButton(const Container& holder, std::string_view button, bool picked);
void markPick(const Container& buttons, int pick);

void showTeam(const Container& holder, std::string_view nameField, std::string_view emblemImage, int teamId);
void showSides(const Container& holder, const LeagueRenderVO& fixture);
}  // namespace league
