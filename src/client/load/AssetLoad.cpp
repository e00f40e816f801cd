/*
 * Joins a store of files to the loading indicator: start registers the listeners, then runs the
 * queue, and the indicator goes at ratio 1 or with this object.
 */
#include "load/AssetLoad.h"

#include "base/Slots.h"
#include "utils/Log.h"

AssetLoad::AssetLoad(std::string_view quote, bool shared)
    : mQuote(quote.substr(quote.rfind('/') + 1)), assets(make<AssetStore>(mQuote)) {
  if (shared) assets->share();
}

void AssetLoad::start(Scope& scope, std::function<void(double)> completed, bool showLoading, bool showTip) {
  if (!assets->numQueuedAssets() && !assets->isLoading()) return Quick::logs("ERROR!!! No Files To Be Loaded.");
  const LoadingIndicator& indicator = the<LoadingIndicator>();
  if (showLoading && !hide_ && indicator.show) {
    hide_ = indicator.hide;
    indicator.show(showTip);
    // Registered ahead of `completed`, so the indicator has gone before that hears 1.
    assets->onProgress(scope_, [this](double ratio) {
      if (ratio == 1) hideLoading();
    });
  }
  assets->onProgress(scope, std::move(completed));
  assets->loadQueue();
}

void AssetLoad::hideLoading() {
  // Emptying hide_ first makes each showing end only once, though the destructor calls this too.
  if (auto hide = std::exchange(hide_, nullptr)) hide();
}
