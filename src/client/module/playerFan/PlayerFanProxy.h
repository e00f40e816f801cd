/*
 * Asks for the fans' state on connection and keeps the latest answer for others to read. The first
 * request and a sent answer share one handler, which replaces the record and notifies.
 */
#pragma once
#include "model/Cmd.h"
#include "model/wire/PlayerFanVO.h"
#include "runtime/Module.h"

// What the current wave of fans wants. Each answer is its whole state.
class PlayerFanProxy : public BaseProxy {
 public:
  static constexpr Notification<> GET_MY_PLAYER_FAN{"GET_MY_PLAYER_FAN"};
  PlayerFanProxy() : BaseProxy("PlayerFanProxy") {}

  Ref<PlayerFanVO> playerFanVO;

  void connection(const OpenBody& body) override {
    BaseProxy::connection(body);
    sendData(Cmd::PLAYER_FAN_GET_MY_PLAYER_FAN);
  }
  std::vector<SocketInterest> listSocketInterests() override {
    return {{Cmd::PLAYER_FAN_GET_MY_PLAYER_FAN, handler<&PlayerFanProxy::onFans>(this)},
            {Cmd::PLAYER_FAN_SEND_ANSWER, handler<&PlayerFanProxy::onFans>(this)},
            {Cmd::PLAYER_FAN_START_PLAYER_FAN, noted()}};
  }

 private:
  void onFans(const Value& answer) {
    auto fans = answer.record<PlayerFanVO>();
    // An answer without a record leaves the previous state and sends no notification.
    if (!fans) return;
    // Stored before the notification, so listeners already find the new state.
    playerFanVO = fans;
    isReady = true;
    Module::SendNotification(GET_MY_PLAYER_FAN);
  }
};
