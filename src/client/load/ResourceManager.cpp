/*
 * Lets requests for the same path share one read: the first starts it, later ones join a waiting
 * list, and the result answers them all. Reads run in the manager's own scope, so they don't
 * depend on the scope of whoever asked first. Pictures stand in a vector ordered by their last
 * request and are given up from the front; packs lie in maps until they are disposed of.
 */
#include "load/ResourceManager.h"

#include "base/Errors.h"
#include "base/Slots.h"
#include "load/AssetReader.h"
#include "load/PackFile.h"
#include "utils/Log.h"

namespace {
constexpr size_t room = 80;
const std::string dropped = " ----------------------- 删除";

// The newest request of each image; one before it ends with its scope.
struct Wishes : std::unordered_map<const Image*, std::unique_ptr<Scope>> {};

// Args are deduced from the callbacks alone, so the texture or load is passed as the reference
// type they take. The newest request is answered first.
template <class... Args>
void answer(const std::vector<Callback<Args...>>& waiting, std::type_identity_t<Args>... args) {
  for (size_t i = waiting.size(); i-- > 0;) guarded("loaded", [&] { waiting[i](args...); });
}
}  // namespace

Ref<Texture> ResourceManager::hasImage(const std::string& path) const {
  // An entry without a texture is passed over, so a picture that is still loading may yet be found
  // among the shared ones, by its bare name.
  for (const Held& held : textures_)
    if (held.path == path && held.texture) return held.texture;
  return AssetStore::sharedTexture(assetName(path));
}

void ResourceManager::loadTexture2(const std::string& path, Scope& scope, TextureCall complete) {
  auto texture = hasImage(path);
  auto known = std::find_if(textures_.begin(), textures_.end(), [&](const Held& held) { return held.path == path; });
  // The path moves to the end as the newest: with a, b, c held, asking for a gives b, c, a.
  if (known == textures_.end())
    textures_.push_back({path, nullptr});
  else
    std::rotate(known, known + 1, textures_.end());
  if (texture) return complete(texture, true);
  // The new entry is counted already: as the 80th it pushes out the front one, and 79 stay.
  if (textures_.size() >= room) {
    Quick::logs(dropped + ": " + assetName(textures_.front().path));
    textures_.erase(textures_.begin());
  }
  auto& waiting = waiting_[path];
  waiting.emplace_back(scope, std::move(complete));
  // A second caller means that the read is under way.
  if (waiting.size() > 1) return;
  the<AssetReader>().load({"assets/" + path}, scope_, [this, path](const Value& file) {
    if (file["ended"].toBool()) receive(path, file);
  });
}

void ResourceManager::receive(const std::string& path, const Value& file) {
  Ref<Texture> texture;
  if (auto textures = packFile::textures(file["pack"], file["path"].toText()); !textures.empty()) texture = textures[0];
  // An entry pushed out meanwhile isn't put back, but those who wait still get the texture.
  for (Held& held : textures_)
    if (held.path == path) held.texture = texture;
  // The list is taken out before anyone is called, so a callback that asks for a missing file
  // again starts a new read instead of changing the list being walked.
  auto waiting = std::move(waiting_[path]);
  waiting_.erase(path);
  answer(waiting, texture, false);
}

void ResourceManager::show(const Ref<Image>& image, const std::string& path, std::function<void(bool)> done) {
  auto wish = std::make_unique<Scope>();
  Scope& scope = *wish;
  // Replacing the wish destroys the older scope, and with it the older request. This has to come
  // before the load, which may answer at once and erase the wish.
  the<Wishes>()[image.get()] = std::move(wish);
  auto complete = [key = image.get(), held = std::weak_ptr(image), before = image->texture, done = std::move(done)](
                      const Ref<Texture>& texture, bool) {
    the<Wishes>().erase(key);
    auto image = held.lock();
    // `before` is the texture at the time of the request; if it has changed, neither the image nor
    // `done` is touched.
    if (!image || image->disposed() || image->texture != before) return;
    if (texture) image->texture = texture;
    if (done) done(texture != nullptr);
  };
  loadTexture2(path, scope, std::move(complete));
}

void ResourceManager::load(Packs& packs, const std::string& path, Scope& scope, PackCall complete) {
  Ref<Pack>& known = packs[path];
  if (known && known->loaded) return complete(Ref(known->load));  // the callback may give it up
  bool first = !known;
  if (first) known = make<Pack>(Pack{make<AssetLoad>(path)});
  auto pack = known;
  pack->waiting.emplace_back(scope, std::move(complete));
  if (!first) return;
  pack->load->addFile(path);
  // A weak pointer, since the pack owns the load that keeps this callback. A pack given up while
  // it loads therefore answers nobody.
  auto progress = [held = std::weak_ptr(pack)](double ratio) {
    auto pack = held.lock();
    if (ratio < 1 || !pack) return;
    // Set before the answers, so a callback that asks again is served directly.
    pack->loaded = true;
    answer(std::exchange(pack->waiting, {}), pack->load);
  };
  pack->load->start(scope_, progress, false);
}

void ResourceManager::dispose(const std::string& path) {
  effects_.erase(path);
  Quick::logs(dropped + "MC: " + path);
}

void ResourceManager::disposeBxa(const std::string& path) {
  areas_.erase(path);
  Quick::logs(dropped + "Bxa: " + path);
}

// The key is copied, because erasing the entry destroys it while the path is still to be logged.
void ResourceManager::disposeBxa() {
  while (!areas_.empty()) disposeBxa(std::string(areas_.begin()->first));
}

void ResourceManager::disposeDynamic(size_t imgKeep, const std::vector<std::string>& mcExcepts) {
  while (textures_.size() > imgKeep) {
    Quick::logs(dropped + "ATF: " + assetName(textures_.front().path));
    textures_.erase(textures_.begin());
  }
  // Collected first, since `dispose` erases from the map that is walked here.
  std::vector<std::string> effects;
  for (auto& [path, pack] : effects_)
    if (pack->loaded && std::find(mcExcepts.begin(), mcExcepts.end(), path) == mcExcepts.end()) effects.push_back(path);
  for (const std::string& path : effects) dispose(path);
}
