#pragma once
#include "Drawings.h"

// All drawings with their names and parameters on one picture; `only` keeps those whose name begins so.
Pixels sheet(Drawings& drawings, const std::string& only);
