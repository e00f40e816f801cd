/*
 * Collects paths, loads them together and files the results by short name as textures, documents
 * or bytes. request enters each path in loading_, receive updates its ratio and removes it at its
 * end, and once loading_ is empty the waiting calls and then the progress listeners hear of it.
 * asked_ is the number that the common ratio is measured against.
 */
#include "load/AssetStore.h"

#include "base/Errors.h"
#include "base/FormatError.h"
#include "base/Slots.h"
#include "base/Text.h"
#include "load/AssetReader.h"
#include "load/PackFile.h"
#include "utils/Log.h"

namespace {
struct SharedStores : std::vector<std::weak_ptr<AssetStore>> {};

template <class T>
Ref<T> find(const std::unordered_map<std::string, Ref<T>>& assets, const std::string& name) {
  auto found = assets.find(name);
  return found == assets.end() ? nullptr : found->second;
}

void tell(const std::vector<Callback<double>>& listeners, double ratio) {
  for (auto& call : listeners) guarded("asset", [&] { call(ratio); });
}
}  // namespace

// Joining a running load raises asked_, so the ratio that listeners hear may drop.
void AssetStore::enqueue(const std::string& path) {
  if (isLoading())
    request({path});
  else
    queue_.push_back(path);
}

// An empty queue brings no answers, so by itself it never leads to a 1.
void AssetStore::loadQueue() { request(std::exchange(queue_, {})); }

void AssetStore::request(const std::vector<std::string>& paths) {
  // A path that is already under way is not read twice. All are entered before the reader starts,
  // so that an early answer can't find loading_ empty and end the load too soon.
  std::vector<std::string> missing;
  for (const std::string& path : paths)
    if (loading_.emplace(path, 0).second) missing.push_back(path);
  asked_ += missing.size();
  the<AssetReader>().load(missing, scope_, [this](const Value& file) { receive(file); });
}

void AssetStore::onProgress(Scope& scope, std::function<void(double)> call) {
  progress_.emplace_back(scope, std::move(call));
}

void AssetStore::receive(const Value& file) {
  auto self = shared_from_this();  // those who hear of it may let go of it
  std::string path = file["asset"].toText();
  loading_[path] = file["ratio"].toDouble();
  if (file["ended"].toBool()) {
    add(file);
    loading_.erase(path);
  }
  if (isLoading()) {
    // With four files asked for, two ended and the others at 0.5 and 0.25, this gives 2.75 / 4,
    // about 0.69. The cap at 0.99 reserves 1 for the end.
    double loaded = double(asked_ - loading_.size());
    for (auto& [path, ratio] : loading_) loaded += ratio;
    return tell(std::vector(progress_), std::min(loaded / asked_, 0.99));
  }
  // Count and listeners are cleared before anybody is told, so that a listener can start the next
  // load from within its call.
  asked_ = 0;
  auto listeners = std::exchange(progress_, {});
  arrived(mQuote);
  tell(listeners, 1);
}

// A file with an error has neither pack nor bytes and leaves nothing here, but still counts as
// ended. A later file of the same name replaces the earlier.
void AssetStore::add(const Value& file) {
  std::string name = assetName(file["asset"].toText()), path = file["path"].toText();
  if (const Value& pack = file["pack"]; !pack.isNull()) {
    auto textures = packFile::textures(pack, path);
    if (path.ends_with(".atf") && !textures.empty()) textures[0]->name = name;
    for (auto& texture : textures) textures_[texture->name] = texture;
    if (auto layout = *pack["layout"].get<Ref<Bytes>>(); !layout->empty()) bytes_[name] = layout;
    // Told only when all textures and the layout are in place, so that a waiting call finds the
    // whole pack.
    for (auto& texture : textures) arrived(texture->name);
  } else if (auto bytes = file["bytes"].get<Ref<Bytes>>()) {
    if (!path.ends_with(".xml") && !path.ends_with(".pex")) {
      bytes_[name] = *bytes;
      return;
    }
    try {
      // If parsing throws, nothing is assigned, and a document already held under that name stays.
      documents_[name] = make<XmlElement>(xml::parse(text::view(**bytes)));
    } catch (const FormatError& error) {
      Quick::logs("can't use '" + path + "': " + error.what(), Log::error);
    }
  }
}

// A texture that is already here doesn't trigger the call; only the next arrival does.
void AssetStore::addCompleteCall(const std::string& name, Scope& scope, std::function<void()> call) {
  std::erase_if(waiting_, [](const auto& waiting) { return !waiting.second; });
  waiting_.emplace(name, Callback<>(scope, std::move(call)));
}

void AssetStore::arrived(const std::string& name) {
  auto [first, last] = waiting_.equal_range(name);
  // The calls are taken out before they run, so one that registers again under this name waits for
  // the next arrival.
  std::vector<Callback<>> calls;
  for (auto waiting = first; waiting != last; ++waiting) calls.push_back(waiting->second);
  waiting_.erase(first, last);
  for (auto& call : calls) guarded("asset", [&] { call(); });
}

// Held weakly: sharing doesn't keep a store alive, and lookups pass over those that are gone.
void AssetStore::share() { the<SharedStores>().push_back(weak_from_this()); }

Ref<Texture> AssetStore::getTexture(const std::string& name) const {
  auto own = find(textures_, name);
  return own ? own : sharedTexture(name);
}

Ref<Texture> AssetStore::sharedTexture(const std::string& name) {
  for (auto& held : the<SharedStores>())
    if (auto store = held.lock())
      if (auto texture = find(store->textures_, name)) return texture;
  return nullptr;
}

Ref<XmlElement> AssetStore::getXml(const std::string& name) const { return find(documents_, name); }

Ref<Bytes> AssetStore::getRawBytes(const std::string& name) const { return find(bytes_, name); }
