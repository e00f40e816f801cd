#pragma once
#include "base/Scope.h"
#include "launcher/UpdateReport.h"

// Compares the local version with that of the update host, or, when that fails, of the fallback host. It ends with the
// report `done`, also when nobody answers, or with `found` and the address of the set that fits.
class CheckVersion {
 public:
  using Found = std::function<void(const std::string& set)>;
  CheckVersion(UpdateReport::Listener report, Found found);

  static bool hasHost();

 private:
  struct Server {
    std::string base;
    double blockTime;
  };
  static std::vector<Server> servers();
  void ask(size_t server);

  UpdateReport::Listener report_;
  Found found_;
  int local_ = 0;
  Scope scope_;
};
