#pragma once
#include "standin/arena/Room.h"

namespace arena {
struct Prize {
  using Items = std::vector<std::pair<int, int>>;  // item ids and numbers

  int experience = 0;   // for him and for his working trainers
  Items items;          // his when he claims them, once or doubled
  Items cards;          // four, or none: he turns one for each star, and may pay for the rest
  int goldBalls = 0;    // only told
  bool atOnce = false;  // `items` need no claim: for competitions without the reward screen
};

// Sends the match's reward, raises levels, and answers the claim and the cards.
void reward(Account& account, const Result& result, Prize prize);
bool holdsReward(Account& account);  // he may still claim something, or turn a card
}  // namespace arena
