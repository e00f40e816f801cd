#pragma once
#include "base/Value.h"

// Throws unless the download can serve as the file at that path under "assets/". A damaged file would shadow the
// installed one at every start, so what a start needs is opened before it counts.
void checkContent(const std::string& path, const Bytes& bytes);
