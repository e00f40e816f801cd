#pragma once
#include "standin/Account.h"

// What others read when he speaks: his name, and his own words or else one of his phrases.
std::string spokenLine(Account& account, const Value& phraseId, const Value& words);
