#pragma once
#include "base/Scope.h"

// What a dialog offers besides its text.
//
//   ShowAlertMessage::onShow("确定离开比赛？", {.ok = {scope(), [this] { leave(); }}, .btnOk = "离开"});
struct Dialog {
  enum Style {
    NONE,    // closes by itself
    YES_NO,  // OK and cancel
    YES,     // a notice: a tap anywhere means OK
    NO,      // cancel alone
  };
  Style style = YES_NO;
  Callback<> ok, cancel;
  std::string btnOk = "确  定", btnCancel = "取  消";
  bool costsDiamonds = false;  // see DiamondDialogs.h
  bool alwaysOk = false;       // whatever closes it or takes its place runs `ok`
  bool outside = false;        // above everything, the tutorial too
  std::string title = "提示";  // only the launcher's alert shows it
};
