/*
 * Command numbers for listing messages, sending them and notices from friends.
 */
#pragma once

namespace MessageCmd {
constexpr int GET_MY_MESSAGE_LIST = 1701, SEND_MESSAGE = 1702, NOTICE_FRIEND_SEND_MSG = 1704;
}
