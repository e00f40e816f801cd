/*
 * Command numbers for World Cup teams, pairings and the next round's timer.
 */
#pragma once

namespace WorldCupCmd {
constexpr int WORLDCUP_TEAMDATA = 3604, WORLDCUP_VSDATA = 3605, NEXT_ROUND_TIMER = 3607;
}
