/*
 * Keeps a map of values in memory and as a JSON file in the storage folder. Holders of one name
 * share a single Content, which reads the file when it is made and writes it at flush() or, if
 * something changed, when the last holder goes.
 */
#include "device/LocalStore.h"

#include <map>

#include "codec/Json.h"
#include "device/Http.h"
#include "device/storeFile.h"

struct LocalStore::Content {
  explicit Content(const std::string& path) : path(path) {
    carefully(path, [this] {
      auto file = readIfAny(this->path);
      // Reached only when reading didn't throw. Otherwise it stays false and write() refuses, so
      // that an unreadable file isn't overwritten with an empty map.
      mayBeReplaced = true;  // a damaged one counts as empty
      if (!file) return;
      Value stored = json::parse(std::string(file->begin(), file->end()));
      if (auto map = stored.get<Ref<Map>>()) values = *map;
    });
  }
  ~Content() {
    if (changed) write();
  }
  void write() {
    carefully(path, [this] {
      if (!mayBeReplaced) throw std::runtime_error("not written, as it couldn't be read");
      files::write(path, json::write(Value(values)));
      changed = false;
    });
  }

  std::string path;
  Ref<Map> values = make<Map>();
  bool changed = false, mayBeReplaced = false;
};

LocalStore::LocalStore(const std::string& name) {
  // Weak, so the table keeps no store alive; an expired entry makes the next opening read the file
  // again.
  static std::map<std::string, std::weak_ptr<Content>> open;
  std::string path = folders().storage + "/stores/" + http::encode(name) + ".json";  // a name is never a path
  content_ = open[path].lock();
  if (!content_) open[path] = content_ = make<Content>(path);
}

Value LocalStore::get(std::string_view key) const {
  const Value* found = std::as_const(*content_->values).find(key);
  return found ? *found : Value();
}

void LocalStore::set(std::string_view key, Value value) {
  (*content_->values)[key] = std::move(value);
  content_->changed = true;
}

void LocalStore::erase(std::string_view key) {
  if (content_->values->erase(key)) content_->changed = true;
}

void LocalStore::flush() { content_->write(); }
