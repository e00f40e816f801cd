#pragma once
#include <map>
#include <unordered_map>

#include "base/Scope.h"
#include "base/Value.h"
#include "codec/Xml.h"
#include "display/Texture.h"

// Textures, layout data, XML documents and other files, each under its file's name without folder and ending. Whoever
// shows a texture keeps it, whatever becomes of the store.
class AssetStore : public std::enable_shared_from_this<AssetStore> {
 public:
  explicit AssetStore(std::string quote) : mQuote(std::move(quote)) {}
  AssetStore(const AssetStore&) = delete;

  const std::string mQuote;  // its name, for the log and the loading indicator

  void enqueue(const std::string& path);  // joins a load that is under way
  size_t numQueuedAssets() const { return queue_.size(); }
  void loadQueue();
  bool isLoading() const { return !loading_.empty(); }
  // Hears the share that has been loaded; 1 exactly once, when every file has come or failed.
  void onProgress(Scope& scope, std::function<void(double ratio)> call);

  void share();  // its textures are found in every store from now on
  Ref<Texture> getTexture(const std::string& name) const;
  static Ref<Texture> sharedTexture(const std::string& name);
  Ref<XmlElement> getXml(const std::string& name) const;
  Ref<Bytes> getRawBytes(const std::string& name) const;
  void removeRawBytes(const std::string& name) { bytes_.erase(name); }

  // Once: when the texture of that name has come, or, for the store's own name, when a load has ended.
  void addCompleteCall(const std::string& name, Scope& scope, std::function<void()> call);

 private:
  void request(const std::vector<std::string>& paths);
  void receive(const Value& file);
  void add(const Value& file);
  void arrived(const std::string& name);

  std::vector<std::string> queue_;
  std::map<std::string, double> loading_;  // how much of each has come
  size_t asked_ = 0;                       // files, since nothing was loading
  std::vector<Callback<double>> progress_;
  std::unordered_map<std::string, Ref<Texture>> textures_;
  std::unordered_map<std::string, Ref<XmlElement>> documents_;
  std::unordered_map<std::string, Ref<Bytes>> bytes_;
  std::multimap<std::string, Callback<>> waiting_;
  Scope scope_;
};
