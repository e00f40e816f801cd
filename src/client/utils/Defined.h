#pragma once
#include <string>

// What the device is, where the assets lie, and how the user has logged in.
struct Defined {
  enum System { desktop, android, ios };

  Defined();
  explicit Defined(System system);

  bool isPc;  // any desktop
  bool isAndroid;
  std::string ASSETMODULE, EFFECT, PARTICLE, TEMPLATE, UI, IMAGES;

  bool mUseWorker = true;  // false: files are read on the main thread
  double serverTime = 0;   // ms since 1970
  int CHANNEL_TYPE = 0;    // the login channel, `UserVO::type`
  std::string token;       // of the channel's login; a secret
};
