#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "module/tacticsUpgrade/TacticsUpgradeProxy.h"

// The panel in which up to five of the offered books are ticked. It covers the screen, and closes itself.
class BookChoice : public Container {
 public:
  // `confirmed` is called when the proxy has the new choice.
  BookChoice(Ref<LayoutPack> pack, TacticsUpgradeProxy& proxy, std::function<void()> confirmed);

 private:
  class Row;
  void toggle(int bookId);

  std::vector<int> chosen_;
};
