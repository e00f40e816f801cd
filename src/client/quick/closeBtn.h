#pragma once
#include "runtime/Module.h"

namespace Quick {

// The back button of the top bar. Whoever disables it enables it again when he goes.
inline Ref<Button> closeBtn() {
  auto scene = Module::GetView("ShareSceneModule");
  return scene ? std::dynamic_pointer_cast<Button>(Container::search(scene, "closeBtn")) : nullptr;
}

inline void enableCloseBtn(bool enabled) {
  if (auto button = closeBtn()) button->setEnabled(enabled);
}

}  // namespace Quick
