/*
 * Command numbers for recruiting trainers and for changing their status.
 */
#pragma once

namespace CoachCmd {
constexpr int RECRUIT_TRAINER = 2321, UPDATE_TRAINER_STATUS = 2322;
}
