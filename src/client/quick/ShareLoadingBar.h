#pragma once
#include "layout/nodes.h"

class LayoutPack;

// The one spinner, with a tip under it that comes later; it goes when this does. The launcher's, or our own over a
// mask.
class ShareLoadingBar {
 public:
  // `index` says what the tip tells: the number of one, "random", or a text; any one when it is empty.
  ShareLoadingBar(const std::string& index, double delay, bool showTip);
  ~ShareLoadingBar();
  void showSpinner(bool shown);

 private:
  void build(const LayoutPack& pack);
  void openTip(const std::string& text);

  Ref<Clip> clip_;
  Ref<Container> tip_;
  Ref<Node> mask_;
  Scope scope_;
};
