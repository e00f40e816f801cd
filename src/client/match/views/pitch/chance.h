/*
 * Scales the event loop's random number to a range or to a list index; the list must not be empty.
 */
#pragma once
#include <iterator>

#include "base/EventLoop.h"

namespace match {
inline float anyBetween(float least, float most) { return least + EventLoop::current().random() * (most - least); }

auto& anyOf(auto& list) { return list[static_cast<size_t>(EventLoop::current().random() * std::size(list))]; }
}  // namespace match
