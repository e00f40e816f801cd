#pragma once
#include <string>

#include "device/LocalStore.h"

// "Don't ask again today", for each role and kind of dialog.
namespace Quick {
void openRoleStore(int64_t roleId);  // at the login
LocalStore* myApp();                 // the role's own store; null before
bool isRecordDate(const std::string& type);
void recordDate(const std::string& type, bool state);

// The notices after the login.
bool areNoticesSilenced();
void silenceNotices(bool silenced);
}  // namespace Quick
