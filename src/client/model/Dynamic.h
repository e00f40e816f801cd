#pragma once
#include <cstdint>

#include "base/Slots.h"
#include "model/Const.h"
#include "utils/Settings.h"

// Switches that many parts of the program read and set.
struct Dynamic {
  bool useAccountServer = the<Settings>().accountServer;
  int isTest = the<Settings>().test;  // above 0: developer controls and outputs are shown
  bool isLogin = false;               // the role data has arrived, and no other login has begun since
  int64_t managerId = 0;              // the role id of who is logged in
  bool isLargeMemory = false;         // the device bears high-detail models, stadium effects and weather

  // The match
  bool inMatch = false;            // a match window is open
  int matchMode = 0;               // 0 none, or one of Const::MATCH_…
  int whichWay = 0;                // the manager's side: 1 home, 2 away, 0 neither
  int result = 0;                  // his goals minus the other side's, in the last match
  bool isIgnored_9002 = false;     // joining a running match is under way: live packages don't count yet
  bool isHalfWayEnter = false;     // it was under way when he logged in
  bool inTactics = false;          // the tactics board is open
  bool IsBarrageOpen = true;       // spectators' lines run over the match
  bool animationCanClick = false;  // a tap may end the opening
  int frameRate = 30;
  int cameraMode = Const::CAMERA_MODEL_FOLLOW;
  int defaultCameraMode = Const::CAMERA_MODEL_FOLLOW;  // where a scripted camera returns to
  bool showPlayer = false;
};
