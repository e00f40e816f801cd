/*
 * Asks the server for the main screen's state on connection, writes the answers into the shared
 * `MainState` and announces each change, so that listeners read the model and not the message.
 */
#include "module/mainScreen/MainScreenProxy.h"

#include "model/Cmd.h"
#include "model/MainState.h"
#include "model/notifications.h"
#include "runtime/Module.h"

void MainScreenProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  sendData(Cmd::GET_MAIN_STATE);
}

std::vector<SocketInterest> MainScreenProxy::listSocketInterests() {
  return {{Cmd::GET_MAIN_STATE, handler<&MainScreenProxy::onState>(this)},
          {Cmd::GET_BINDING_DIAMOND, handler<&MainScreenProxy::onClaimed>(this)}};
}

void MainScreenProxy::onState(const Value& flags) {
  auto& state = the<MainState>();
  size_t index = 0;
  // Flags and fields are matched by position alone, so `fields()` must keep the order of the
  // server's answer.
  for (const Field& field : state.fields()) field.set(state, flags[index++]);
  isReady = true;
  Module::SendNotification(NativeEvent::UPDATE_MAINSTATE);
}

// The VIP screen asks with the same command, and is answered otherwise.
void MainScreenProxy::onClaimed(const Value& granted) {
  // Any other answer leaves the entry in the strip.
  if (granted != Value(true) && granted != Value(1)) return;
  the<MainState>().hasBangzuan = false;
  Module::SendNotification(NativeEvent::UPDATE_MAINSTATE);
}
