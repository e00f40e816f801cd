#pragma once
#include "builder/Output.h"

// The matches that ship with the game, played by the stand-in's simulation with teams of the tables.
void addRecordings(Output& output, const std::filesystem::path& content);
