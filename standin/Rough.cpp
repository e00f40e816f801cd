/*
 * Draws refusals, delays and unasked commands from one seeded generator. All draws share it, so
 * the order of calls decides the outcome as much as the seed does, and one more draw shifts all
 * that follow.
 */
#include "standin/Rough.h"

#include <algorithm>

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/commands/FriendCmd.h"

std::optional<Refusal> Rough::refusal(int command) {
  constexpr int kinds[] = {Cmd::FAILED, Cmd::SYSTEM_MSG_AUTO_DISAPPEAR, Cmd::SYSTEM_MSG, Cmd::SYSTEM_MSG_YESORNO,
                           Cmd::DIAMOND_NOT_ENOUGH};
  bool ofLogin = command >= Cmd::CMD_LOGIN_TRY && command <= Cmd::CMD_CHANGE_SERVER_CONNECT;
  if (ofLogin || !happens(0.08)) return std::nullopt;
  // That one leads to the main screen, out of whatever is locked, so it is rare.
  int kind = happens(0.03) ? Cmd::CMD_COMMAND_REFUSED : kinds[chance_() % std::size(kinds)];
  return Refusal{"服务器繁忙，请稍后再试", kind};
}

double Rough::delay(int lane) {
  // Six in ten aren't held up; of the others, one in ten may take up to 12 seconds.
  double ms = happens(0.6) ? 0 : between(0, happens(0.9) ? 1500 : 12'000);
  if (happens(0.05)) return ms;  // as if another server had made it
  double& due = lastDue_[lane];
  // At least one millisecond after the last of its lane: if that is due at 5000, a message drawn
  // without delay at 3000 waits 2001. The early return above leaves the lane's time alone, so such
  // a message may overtake.
  due = std::max(due + 1, now() + ms);
  return due - now();
}

// The last messages of a match come in any order.
int Rough::laneOfPush(int command) {
  constexpr int last[] = {Cmd::END_MATCH, Cmd::MATCH_AWARD, Cmd::CUP_UPDATE_GOALS, Cmd::MATCH_REALTIME_REC,
                          Cmd::MATCH_ENDING_DATA};
  // Each of these has a lane of its own; all other pushes share lane 0.
  return std::ranges::count(last, command) ? command : 0;
}

int Rough::unasked() {
  constexpr int commands[] = {FriendCmd::FRIENDMATCH_IS_AGREE,
                              Cmd::SEND_COACH_LEVEL_UNLOCK_PLAYER,
                              Cmd::SEND_PLAYER_UNLOCK_LIST,
                              Cmd::ALL_READY,
                              Cmd::LEAVE_ROOM_SYSTEM,
                              Cmd::BLOOD_INFO,
                              Cmd::UPDATE_BAG_WARE,
                              Cmd::CMD_MANAGER_UPDATE_MANAGER,
                              Cmd::UPDATE_PLAYER_PROPERTY,
                              Cmd::CUP_UPDATE_GOALS};
  return commands[chance_() % std::size(commands)];
}
