#pragma once
#include <pugixml.hpp>

#include "builder/Output.h"

// The sounds that the document lists.
void addSounds(Output& output, pugi::xml_node sounds);
