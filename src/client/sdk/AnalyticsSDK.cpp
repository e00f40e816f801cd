/*
 * Turns moments of the game's life into calls of the native analytics extension. They all pass
 * through one helper, which drops them while no key is set.
 */
#include "sdk/AnalyticsSDK.h"

#include "device/Extensions.h"
#include "sdk/Stores.h"
#include "utils/Constants.h"

namespace {
void callAnalytics(const char* function, const List& arguments = {}) {
  if (!the<Settings>().analyticsKey.empty()) the<Extensions>().call("AnalyticsSDK", function, arguments);
}

// By the first store code that the application's identifier contains.
void setAccountType() {
  const Settings& settings = the<Settings>();
  const std::pair<std::string, int> types[] = {
      {"ko", 1}, {settings.ybCode, 11}, {settings.delvoCode, 11}, {settings.kelmarCode, 13}, {settings.sarnCode, 14}};
  // The order decides: an identifier that contains "ko" gets type 1 even if a later code occurs in
  // it too. Empty codes are skipped, because an empty text is found in any identifier.
  for (auto& [code, type] : types)
    if (!code.empty() && the<Constants>().applicationID.find(code) != std::string::npos)
      return callAnalytics("setAccountType", {type});
}
}  // namespace

namespace AnalyticsSDK {
void onStart() {
  // An edition without a bridge reports an empty channel label.
  ISDK* bridge = the<Stores>().bridge();
  callAnalytics("onStart", {the<Settings>().analyticsKey, bridge ? bridge->analyticsChannelLabel : ""});
}

void onDeactivate() { callAnalytics("onDeactivate"); }

void onLogin(const RoleVO& role) {
  callAnalytics("setAccountID", {std::to_string(role.id)});
  callAnalytics("setAccountName", {role.roleName});
  callAnalytics("setAccountLevel", {role.roleLevel});
  callAnalytics("setAccountServer", {role.atAServer});
  setAccountType();
}

void onLevelUp(const RoleVO& role) {
  callAnalytics("setAccountID", {std::to_string(role.id)});
  callAnalytics("setAccountLevel", {role.roleLevel});
}
}  // namespace AnalyticsSDK
