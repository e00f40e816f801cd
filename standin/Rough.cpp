#include "standin/Rough.h"

#include "base/EventLoop.h"
#include "model/Cmd.h"

std::optional<Refusal> Rough::refusal(int command) {
  constexpr int kinds[] = {Cmd::FAILED,
                           Cmd::SYSTEM_MSG_AUTO_DISAPPEAR,
                           Cmd::SYSTEM_MSG,
                           Cmd::SYSTEM_MSG_YESORNO,
                           Cmd::DIAMOND_NOT_ENOUTH,
                           Cmd::CMD_COMMAND_REFUSED};
  bool ofLogin = command >= Cmd::CMD_LOGIN_TRY && command <= Cmd::CMD_CHANGE_SERVER_CONNECT;
  if (ofLogin || !happens(0.08)) return std::nullopt;
  return Refusal{"服务器繁忙，请稍后再试", kinds[chance_() % std::size(kinds)]};
}

double Rough::delay(int lane) {
  double ms = happens(0.6) ? 0 : between(0, happens(0.9) ? 1500 : 12'000);
  double& due = lastDue_[lane];
  due = std::max(due + 1, now() + ms);
  return due - now();
}
