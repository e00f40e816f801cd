/*
 * Command numbers for the monthly login rewards and for signing in.
 */
#pragma once

namespace ActivityCmd {
constexpr int GET_MONTH_LOGIN_REWARD_LIST = 2802, ROLE_SIGN_IN = 1112, ROLE_ADD_SIGN_IN = 1113;
}
