#pragma once
#include <string_view>

#include "load/AssetLoad.h"

// "ResourceConfig.cfg": the size and kind of every image of every pack, so that screens can be laid out before their
// pictures have come. Numbers stand in fixed widths, lengths count bytes; a length that is none ends the list.
void readResourceConfig(std::string_view file, ResourceList& list);
