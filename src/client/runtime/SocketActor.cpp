/*
 * Ties an actor's socket handlers to its registration.
 */
#include "runtime/SocketActor.h"

void SocketActor::onRegister() {
  // Kept, so that `onRemove` takes off exactly the handlers that were added here.
  bound_ = listSocketInterests();
  for (const SocketInterest& interest : bound_) the<GameSocket>().addMsgListener(interest.command, interest.handler);
}

void SocketActor::onRemove() {
  for (const SocketInterest& interest : bound_) the<GameSocket>().removeMsgListener(interest.command, interest.handler);
  bound_.clear();
}
