#pragma once
#include <map>
#include <set>
#include <unordered_map>

#include "Scope.h"
#include "Texture.h"
#include "Value.h"
#include "Xml.h"

// Textures, layout data, XML documents and other files, each under its file's name without folder and ending. What the
// store doesn't need any more it lets go; whoever shows a texture keeps it.
class AssetStore : public std::enable_shared_from_this<AssetStore> {
 public:
  explicit AssetStore(std::string quote, bool shared = false);  // the textures of a shared one are found in every store
  ~AssetStore();
  AssetStore(const AssetStore&) = delete;

  const std::string mQuote;  // its name, for the log and the loading indicator

  void enqueue(const std::string& path);  // joins a load that is under way
  size_t numQueuedAssets() const { return queue_.size(); }
  void loadQueue();
  bool isLoading() const { return !files_.empty(); }
  // The share that has been loaded; 1 exactly once, when every file has come or failed.
  void onProgress(Scope& scope, std::function<void(double ratio)> call);

  Ref<Texture> getTexture(const std::string& name) const;
  static Ref<Texture> sharedTexture(const std::string& name);
  Ref<XmlElement> getXml(const std::string& name) const;
  Ref<Bytes> getRawBytes(const std::string& name) const;
  void removeTexture(const std::string& name) { textures_.erase(name); }
  void removeXml(const std::string& name) { documents_.erase(name); }
  void removeRawBytes(const std::string& name) { bytes_.erase(name); }
  void purge();  // what is being loaded still comes

  // Once: when the texture of that name has come, or, for the store's own name, when a load has ended.
  void addCompleteCall(const std::string& name, Scope& scope, std::function<void()> call);

 private:
  struct Loading {
    double ratio = 0;
    bool done = false;
  };
  void request(const std::vector<std::string>& paths);
  void receive(const Value& answer);
  void add(const Value& answer);
  void arrived(const std::string& name);
  void report(double ratio);

  struct All;
  const Ref<All> all_;
  std::vector<std::string> queue_;
  std::map<std::string, Loading, std::less<>> files_;  // of the load under way
  std::vector<Callback<double>> progress_;
  std::unordered_map<std::string, Ref<Texture>> textures_;
  std::unordered_map<std::string, Ref<XmlElement>> documents_;
  std::unordered_map<std::string, Ref<Bytes>> bytes_;
  std::multimap<std::string, Callback<>> waiting_;
  Scope scope_;
  int receiver_;
};
