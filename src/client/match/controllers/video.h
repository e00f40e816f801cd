#pragma once
#include "model/wire/MatchVideoVO.h"

namespace match {
// Watches a match that others play or have played. An address that names no package is refused with a prompt.
void playVideo(const MatchVideoVO& video);
}  // namespace match
