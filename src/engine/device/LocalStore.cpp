#include "device/LocalStore.h"

#include <map>

#include "base/Errors.h"
#include "codec/Json.h"
#include "device/Files.h"
#include "device/Http.h"

struct LocalStore::Content {
  explicit Content(const std::string& path) : path(path) {
    if (!files::exists(path)) return;
    carefully([&] {
      Value stored = json::parse(files::readText(path));
      if (auto map = stored.get<Ref<Map>>()) values = *map;
    });
  }
  ~Content() {
    if (changed) carefully([this] { write(); });
  }
  // A damaged file counts as empty, and a full disk is no reason to stop.
  void carefully(const std::function<void()>& call) {
    try {
      call();
    } catch (const std::exception& error) {
      reportProblem(path + ": " + error.what());
    }
  }
  void write() {
    files::write(path, json::write(Value(values)));
    changed = false;
  }

  std::string path;
  Ref<Map> values = make<Map>();
  bool changed = false;
};

LocalStore::LocalStore(const std::string& name) {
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

void LocalStore::flush() {
  content_->carefully([this] { content_->write(); });
}
