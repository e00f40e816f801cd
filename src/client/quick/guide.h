#pragma once
#include "model/GuideProgress.h"
#include "model/notifications.h"
#include "runtime/Module.h"

// What screens know of the tutorial and ask of it. Nothing happens while its module isn't open.
namespace Quick {

inline int guideID() { return the<GuideProgress>().step; }        // 0: none
inline bool isSingle() { return the<GuideProgress>().isSingle; }  // its scripted match runs

inline void runGuide(int id = 0) { Module::SendNotification(NativeEvent::RUN_GUIDE, id); }  // 0: where it stands
inline void endGuide() { Module::SendNotification(NativeEvent::END_GUIDE); }
inline void ReRunGuide() { Module::SendNotification(NativeEvent::RERUN_GUIDE); }  // its mask goes: the user may act
inline void runNext() { Module::SendNotification(NativeEvent::NEXT_GUIDE); }
inline void restoreStateAndNext() { Module::SendNotification(NativeEvent::RESTORE_GUIDE); }  // puts back what it lifted

}  // namespace Quick
