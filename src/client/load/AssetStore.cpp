#include "load/AssetStore.h"

#include "Errors.h"
#include "Slots.h"
#include "load/PackFile.h"
#include "load/WorkerChannel.h"

struct AssetStore::All : std::enable_shared_from_this<All> {
  std::set<AssetStore*> stores, shared;
};

AssetStore::AssetStore(std::string quote, bool shared)
    : mQuote(std::move(quote)),
      all_(the<All>().shared_from_this()),
      receiver_(the<WorkerChannel>().addReceiver(scope_, [this](const Value& answer) { receive(answer); })) {
  all_->stores.insert(this);
  if (shared) all_->shared.insert(this);
}

AssetStore::~AssetStore() {
  all_->stores.erase(this);
  all_->shared.erase(this);
}

void AssetStore::enqueue(const std::string& path) {
  if (isLoading())
    request({path});
  else
    queue_.push_back(path);
}

void AssetStore::loadQueue() { request(std::exchange(queue_, {})); }

void AssetStore::request(const std::vector<std::string>& paths) {
  for (const std::string& path : paths) files_[path] = {};
  if (!paths.empty()) the<WorkerChannel>().load(receiver_, paths);
}

void AssetStore::onProgress(Scope& scope, std::function<void(double)> call) {
  progress_.emplace_back(scope, std::move(call));
}

void AssetStore::receive(const Value& answer) {
  auto self = shared_from_this();
  auto file = files_.find(answer["asset"].toText());
  if (file == files_.end()) return;  // asked for twice
  file->second.ratio = answer["ratio"].toDouble();
  if (answer["threadType"] == Value("AssetLoad_complete")) {
    file->second = {1, true};
    guarded("asset", [&] { add(answer); });
  }
  double loaded = 0;
  bool all = true;
  for (auto& [path, state] : files_) loaded += state.ratio, all &= state.done;
  if (!all) return report(std::min(loaded / files_.size(), 0.99));
  files_.clear();
  arrived(mQuote);
  auto ended = std::exchange(progress_, {});
  for (auto& call : ended) guarded("asset", [&] { call(1); });
}

void AssetStore::report(double ratio) {
  auto calls = progress_;
  for (auto& call : calls) guarded("asset", [&] { call(ratio); });
}

void AssetStore::add(const Value& answer) {
  std::string name = answer["name"].toText(), path = answer["path"].toText();
  if (const Value& pack = answer["pack"]; !pack.isNull()) {
    auto textures = packFile::textures(pack, path);
    if (path.ends_with(".atf") && !textures.empty()) textures[0]->name = name;
    for (auto& texture : textures) textures_[texture->name] = texture;
    if (auto layout = *pack["layout"].get<Ref<Bytes>>(); !layout->empty()) bytes_[name] = layout;
    for (auto& texture : textures) arrived(texture->name);
  } else if (auto bytes = answer["bytes"].get<Ref<Bytes>>()) {
    bool document = path.ends_with(".xml") || path.ends_with(".pex");
    if (document)
      documents_[name] =
          make<XmlElement>(xml::parse({reinterpret_cast<const char*>((*bytes)->data()), (*bytes)->size()}));
    else
      bytes_[name] = *bytes;
  }
}

void AssetStore::addCompleteCall(const std::string& name, Scope& scope, std::function<void()> call) {
  waiting_.emplace(name, Callback<>(scope, std::move(call)));
}

void AssetStore::arrived(const std::string& name) {
  auto stores = all_->shared.contains(this) ? all_->stores : std::set{this};
  std::vector<Callback<>> calls;
  for (AssetStore* store : stores) {
    auto [first, last] = store->waiting_.equal_range(name);
    for (auto waiting = first; waiting != last; ++waiting) calls.push_back(waiting->second);
    store->waiting_.erase(first, last);
  }
  for (auto& call : calls) guarded("asset", [&] { call(); });
}

template <class T>
static Ref<T> find(const std::unordered_map<std::string, Ref<T>>& assets, const std::string& name) {
  auto found = assets.find(name);
  return found == assets.end() ? nullptr : found->second;
}

Ref<Texture> AssetStore::getTexture(const std::string& name) const {
  auto own = find(textures_, name);
  return own ? own : sharedTexture(name);
}

Ref<Texture> AssetStore::sharedTexture(const std::string& name) {
  for (AssetStore* store : the<All>().shared)
    if (auto texture = find(store->textures_, name)) return texture;
  return nullptr;
}

Ref<XmlElement> AssetStore::getXml(const std::string& name) const { return find(documents_, name); }

Ref<Bytes> AssetStore::getRawBytes(const std::string& name) const { return find(bytes_, name); }

void AssetStore::purge() {
  queue_.clear();
  textures_.clear();
  documents_.clear();
  bytes_.clear();
}
