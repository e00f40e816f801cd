#pragma once
#include "load/AssetStore.h"

// Files under "assets/" that are loaded together, as long as somebody keeps it.
//
//   auto load = make<AssetLoad>("Rank");
//   load->addFile(the<Defined>().UI + "Rank.bxa");
//   load->start(scope_, [this](double ratio) { if (ratio == 1) build(); });
class AssetLoad {
 public:
  // Of a path, the name after the last "/". The textures of a shared one are found in every store.
  explicit AssetLoad(std::string_view quote, bool shared = false);
  ~AssetLoad() { hideLoading(); }
  AssetLoad(const AssetLoad&) = delete;

  const std::string mQuote;
  Ref<AssetStore> assets;  // whoever wants to keep what was loaded takes it

  void addFile(const std::string& path) { assets->enqueue("assets/" + path); }
  // `completed` hears the share that has been loaded, the last time with 1, whether or not a file failed.
  void start(Scope& scope, std::function<void(double ratio)> completed = {}, bool showLoading = true,
             bool showTip = true);

 private:
  void hideLoading();
  std::function<void()> hide_;  // while the indicator is shown
  Scope scope_;
};

// What users see while something loads; whoever shows it sets the two.
struct LoadingIndicator {
  std::function<void(bool showTip)> show;
  std::function<void()> hide;
};

// What is known of the packs' images before they are loaded, by name.
struct ResourceList {
  struct Image {
    double width = 0, height = 0;
    int kind = 0;  // −1: it comes with its whole pack
  };
  std::unordered_map<std::string, Image> images;
};
