#pragma once
#include "model/GuideProgress.h"
#include "model/notifications.h"
#include "runtime/Module.h"

namespace NativeEvent {
inline constexpr Notification<> RESUME_GUIDE{"GuideProxy_RESUME"};  // after the login: it opens its step's screen
}

// What screens know of the tutorial and ask of it. What it points at stays in its screen, which hears its taps as ever.
namespace Quick {

inline int guideID() { return the<GuideProgress>().step; }        // 0: none
inline bool isSingle() { return the<GuideProgress>().isSingle; }  // its scripted match runs

inline void runGuide(int id = 0) { Module::SendNotification(NativeEvent::RUN_GUIDE, id); }  // 0: where it stands
inline void endGuide() { Module::SendNotification(NativeEvent::END_GUIDE); }
inline void ReRunGuide() { Module::SendNotification(NativeEvent::RERUN_GUIDE); }  // its mask goes: the user may act
inline void runNext() { Module::SendNotification(NativeEvent::NEXT_GUIDE); }
inline void restoreStateAndNext() { Module::SendNotification(NativeEvent::RESTORE_GUIDE); }  // puts back what it lifted

// A story is a group of steps that a screen starts by its first one. It interrupts the tutorial, which goes on at
// `resumeAt` when it has ended, before `then` is called.
bool isStoryDue(int id);  // the table has it, and it has neither been finished nor does any story run
void runStory(int id, Callback<> then = {}, int resumeAt = guideID());

}  // namespace Quick
