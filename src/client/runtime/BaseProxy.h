#pragma once
#include "runtime/OpenBody.h"
#include "runtime/SocketActor.h"

// The data side of a feature: what it knows and what it says to the server. It may live while the screen is closed.
class BaseProxy : public SocketActor {
 public:
  using SocketActor::SocketActor;

  bool isReady = false;         // the data that the screen waits for has come; each feature's handlers say so
  bool isLoading = false;       // the module's pack is on its way
  bool mTweenCompleted = true;  // false while the screen fades out; what opens from it waits

  // Somebody opens the module: time to ask the server. Comes before there is a screen, and again at each later opening.
  virtual void connection(const OpenBody&) { isReady = false; }
  virtual void mediatorClose() {}  // the screen closes for good
};
