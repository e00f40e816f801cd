#pragma once
#include "base/Value.h"

// Settings that outlive the run, by name. Stores opened under one name are one store.
class LocalStore {
 public:
  explicit LocalStore(const std::string& name);

  Value get(std::string_view key) const;  // null when there is none; what changes in a map or list is the store's own
  void set(std::string_view key, Value value);
  void erase(std::string_view key);
  // Writes the file; what hasn't been written is when the last holder goes. A full disk is reported and stops nobody.
  void flush();

 private:
  struct Content;
  Ref<Content> content_;
};
