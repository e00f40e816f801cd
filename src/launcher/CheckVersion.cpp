/*
 * Finds out whether a server has a newer version than the local one. The constructor loads the
 * local file and then starts ask, which calls itself with the next number until a server gives a
 * readable version. The loads are tied to scope_, as their callbacks use `this`.
 */
#include "launcher/CheckVersion.h"

#include <optional>

#include "base/FormatError.h"
#include "codec/VersionFile.h"
#include "load/LoadItem.h"
#include "utils/Constants.h"

namespace {
std::optional<int> versionIn(const LoadItem& item) try {
  // Missing bytes and an unreadable header both come out as no version.
  return item.bytes ? std::optional(VersionFile::readHeader(*item.bytes).version) : std::nullopt;
} catch (const FormatError&) {
  return std::nullopt;
}
}  // namespace

std::vector<CheckVersion::Server> CheckVersion::servers() {
  const Settings& settings = the<Settings>();
  std::vector<Server> servers;
  if (!settings.updateHost.empty())
    servers.push_back({"http://" + settings.updateHost + "/client/" + the<Constants>().applicationID + "/", 3000});
  if (!settings.fallbackUpdateHost.empty())
    servers.push_back({"http://" + settings.fallbackUpdateHost + "/zantzantUpdate/", 1000});
  // ask goes through them in this order, so the update host comes first.
  return servers;
}

bool CheckVersion::hasHost() { return !servers().empty(); }

CheckVersion::CheckVersion(UpdateReport::Listener report, Found found)
    : report_(std::move(report)), found_(std::move(found)) {
  auto read = [this](const LoadItem& item) {
    auto version = versionIn(item);
    // Without a local version there is nothing to compare, so no server is asked.
    if (!version) return report_({UpdateReport::done, 1});
    local_ = *version;
    ask(0);
  };
  loadItem("assets/version.dat", scope_, read, {.progress = [this](double ratio) {
             report_({UpdateReport::localVersion, ratio});
           }});
}

void CheckVersion::ask(size_t number) {
  // Also ends the check at once when no host is set.
  if (number == servers().size()) return report_({UpdateReport::done, 1});
  Server server = servers()[number];
  auto answered = [this, number, base = server.base](const LoadItem& item) {
    auto version = versionIn(item);
    if (!version) return ask(number + 1);
    // The first readable answer decides, even if the next server might have more.
    if (*version <= local_) return report_({UpdateReport::done, 1});
    // From local 7, version 8 takes assets/ and version 9 assets_all/.
    found_(base + (*version - 1 == local_ ? "assets/" : "assets_all/"));
  };
  loadItem(server.base + "update.dat", scope_, answered,
           {.maxTries = 0, .maxBlock = 0, .blockTime = server.blockTime, .progress = [this](double ratio) {
              report_({UpdateReport::serverVersion, ratio});
            }});
}
