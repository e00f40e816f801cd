/*
 * Each opening sends off the toast that still stands, then adds a new one and starts its rise.
 */
#include "module/prompt/PromptMediator.h"

#include "module/prompt/PromptView.h"
#include "runtime/Layers.h"

void PromptMediator::openMediator(Ref<OpenBody> body) {
  if (auto before = standing_.lock()) before->leave();
  auto toast = make<PromptView>(*body);
  standing_ = toast;
  layers().layerPrompt->add(toast);
  toast->rise();
}
