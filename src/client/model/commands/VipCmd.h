/*
 * Command number for asking about the manager's own VIP state.
 */
#pragma once

namespace VipCmd {
constexpr int GET_MY_VIP_INFO = 3500;
}
