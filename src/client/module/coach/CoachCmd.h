/*
 * Names the numbers of the requests and answers about trainers.
 */
#pragma once

namespace CoachCmd {
constexpr int GET_MY_TRAINER_LIST = 2320, RECRUIT_TRAINER = 2321, UPDATE_TRAINER_STATUS = 2322;
}
