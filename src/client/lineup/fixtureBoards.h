#pragma once
#include "display/Container.h"
#include "model/wire/GuessFormationVO.h"

// Both line-ups of a fixture between nations come in on the sprites "redSpr" (home) and "blueSpr".
void showFixtureBoards(const GuessFormationVO& fixture, const Container& boards);

// Of the formation as that nation plays it; empty when there is no such layout.
std::string formationName(int teamId, int formationId);
