#pragma once
#include "model/Notification.h"

namespace NativeEvent {
// The server has sent a system message. That is how it refuses a request, without saying which one.
inline constexpr Notification<> SERVER_REFUSED{"SERVER_REFUSED"};
}  // namespace NativeEvent
