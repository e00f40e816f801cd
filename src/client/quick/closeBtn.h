#pragma once
#include "runtime/Module.h"

namespace Quick {

// The back button of the top bar. Whoever disables it enables it again when he goes.
inline void enableCloseBtn(bool enabled) {
  auto scene = Module::GetView("ShareSceneModule");
  auto button = scene ? std::dynamic_pointer_cast<Button>(Container::search(scene, "closeBtn")) : nullptr;
  if (button) button->setEnabled(enabled);
}

}  // namespace Quick
