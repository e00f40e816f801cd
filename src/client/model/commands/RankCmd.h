/*
 * Command numbers for the types of ranking and their data.
 */
#pragma once

namespace RankCmd {
constexpr int RANK_TYPES = 1901, RANK_DATA = 1902;
}
