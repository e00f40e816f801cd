#pragma once
#include "layout/nodes.h"
#include "runtime/OpenBody.h"

// One toast: rises, stands and leaves by itself, and takes no touch.
class PromptView : public Container {
 public:
  explicit PromptView(const OpenBody& body);  // "prompt", which may have markup; "color" and "hAlign" of the text
  void rise();
  void leave();

 private:
  bool leaving_ = false;
};
