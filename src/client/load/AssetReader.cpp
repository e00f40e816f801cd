/*
 * Starts a load for each path and turns its progress and its end into maps for one common
 * listener, with a log entry at each end.
 */
#include "load/AssetReader.h"

#include "load/LoadItem.h"
#include "utils/Constants.h"
#include "utils/Log.h"

namespace {
// A refused file is logged as an error, any other failure under the load level.
void logLoad(const std::string& asset, const LoadItem& item) {
  if (item.error.empty())
    the<Log>().write(">加载资源: " + assetName(asset) + " 地址: " + item.versionUrl +
                     "   SDCARD:" + the<Constants>().applicationID);
  else
    Quick::logs("can't load '" + asset + "': " + item.error, item.refused ? Log::error : Log::load);
}
}  // namespace

// Only the last ending goes: "ui/font.v2.png" gives "font.v2". Without a slash npos + 1 is 0, so
// nothing is cut in front.
std::string assetName(std::string_view path) {
  path.remove_prefix(path.rfind('/') + 1);
  return std::string(path.substr(0, path.rfind('.')));
}

void AssetReader::load(const std::vector<std::string>& assets, Scope& scope, Tell tell) {
  Callback<const Value&> asker(scope, std::move(tell));
  for (const std::string& asset : assets) {
    auto progress = [asker, asset](double ratio) { asker(Value::map({{"asset", asset}, {"ratio", ratio}})); };
    auto done = [asker, asset](const LoadItem& item) {
      // Logging comes first, so the entry is written whatever the listener does.
      logLoad(asset, item);
      asker(Value::map({{"asset", asset},
                        {"ended", true},
                        {"path", item.versionUrl},
                        {"pack", item.pack},
                        {"bytes", item.bytes},
                        {"error", item.error}}));
    };
    loadItem(asset, scope, done, {.progress = progress});
  }
}
