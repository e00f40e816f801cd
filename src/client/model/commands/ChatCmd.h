/*
 * Command numbers for sending chat and for updates to it.
 */
#pragma once

namespace ChatCmd {
constexpr int SEND_CHAT = 3400, UPDATE_CHAT_MSG = 3401;
}
