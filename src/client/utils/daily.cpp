/*
 * Remembers per role on which day a dialog was answered, by comparing stored day texts with
 * today's. `openRoleStore` must come first: until then the queries answer false and the changes do
 * nothing.
 */
#include "utils/daily.h"

#include <optional>

#include "base/EventLoop.h"
#include "utils/Constants.h"

namespace {
struct RoleStore {
  std::optional<LocalStore> store;
};

std::string today(int firstMonth = 1) {
  LocalDate date = EventLoop::current().clock.local();
  // 7 March is "3_7", or "2_7" when months count from 0.
  return std::to_string(date.month - 1 + firstMonth) + "_" + std::to_string(date.day);
}

constexpr const char* noticeTime = "systemNoticeTime";  // its months count from 0
}  // namespace

void Quick::openRoleStore(int64_t roleId) {
  // Replaces the store of the role before, so a pointer from `myApp` must not be kept across this
  // call.
  the<RoleStore>().store.emplace(the<Constants>().applicationID + "_" + std::to_string(roleId));
}

LocalStore* Quick::myApp() {
  auto& store = the<RoleStore>().store;
  return store ? &*store : nullptr;
}

bool Quick::isRecordDate(const std::string& type) {
  return myApp() && myApp()->get("dailyTip")[type].toText() == today();
}

void Quick::recordDate(const std::string& type, bool state) {
  if (!myApp()) return;
  Value kept = myApp()->get("dailyTip");
  // Works on a copy of the kept map, or on a new one if there is none, and stores it whole.
  auto dates = kept.is<Ref<Map>>() ? make<Map>(**kept.get<Ref<Map>>()) : make<Map>();
  if (state)
    (*dates)[type] = Value(today());
  else
    dates->erase(type);
  myApp()->set("dailyTip", dates);
  if (state) myApp()->flush();
}

bool Quick::areNoticesSilenced() { return myApp() && myApp()->get(noticeTime).toText() == today(0); }

void Quick::silenceNotices(bool silenced) {
  if (!myApp()) return;
  if (silenced)
    myApp()->set(noticeTime, today(0));
  else
    myApp()->erase(noticeTime);
  myApp()->flush();
}
