#pragma once
#include <pugixml.hpp>

#include "Output.h"

// The sounds that the document lists, and that list for the game.
void addSounds(Output& output, pugi::xml_node sounds);
