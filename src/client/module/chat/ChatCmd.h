/*
 * Names the numbers under which the chat talks to the server.
 */
#pragma once

namespace ChatCmd {
constexpr int ADD_FRIEND = 1802, SEND_CHAT = 3400, UPDATE_CHAT_MSG = 3401, GET_TODAY_LEFT_COUNT = 3402;
}
