#include "module/prompt/PromptMediator.h"

#include "module/prompt/PromptView.h"
#include "runtime/Layers.h"
#include "runtime/ModuleManager.h"

PromptMediator::PromptMediator(Ref<OpenBody> body) : BaseMediator("PromptMediator", std::move(body)) {
  inModuleManager = isCloseAllModuleWhenOpen = false;
}

void PromptMediator::openMediator(Ref<OpenBody> body) {
  the<ModuleManager>().isOpening = false;
  if (auto before = standing_.lock()) before->leave();
  auto toast = make<PromptView>(*body);
  standing_ = toast;
  layers().layerPrompt->add(toast);
  toast->rise();
}

Ref<BaseMediator> createPromptMediator(Ref<OpenBody> body) { return make<PromptMediator>(std::move(body)); }
