#pragma once
#include <string>

#include "base/Value.h"

// Passwords and tokens: encrypted on the disk, with a key that is made at the first use. Only the user who runs the
// program can read the two files. What is set is written at once. What can't be read counts as none, and what can't be
// written is reported: neither stops the caller.
class SecretStore {
 public:
  std::string get(std::string_view name) const;  // empty when there is none
  void set(std::string_view name, const std::string& secret);
  void erase(std::string_view name);

 private:
  static Ref<Map> load();
  static void save(const Ref<Map>& secrets);
};
