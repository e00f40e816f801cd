#include "runtime/PopUpMediator.h"

#include "runtime/Module.h"

namespace {
Ref<OpenBody> overAll(Ref<OpenBody> body) {
  body->layer = layers().layerTip;
  return body;
}
}  // namespace

PopUpMediator::PopUpMediator(std::string name, Ref<OpenBody> body)
    : BaseMediator(std::move(name), overAll(std::move(body))) {
  title = "normal";
  isPopUp = isAddMask = true;
  isCloseAllModuleWhenOpen = useShowTween = useHideTween = false;
}

// Usually the screen below is still to be seen; otherwise it comes back.
void PopUpMediator::back(const std::string&) {
  auto below = Module::GetView(fromModule());
  if (below && below->visible && below->alpha == 1) return closeMediator();
  BaseMediator::back(fromModule());
}
