#include "module/unlock/UnlockMediator.h"

#include "module/unlock/UnlockView.h"

UnlockMediator::UnlockMediator(Ref<OpenBody> body) : BaseMediator("UnlockMediator", std::move(body)) {
  title = "normal";
  isPopUp = isAddMask = true;
  isCloseAllModuleWhenOpen = useShowTween = useHideTween = false;
}

Ref<BaseView> UnlockMediator::createView() { return make<UnlockView>(*this); }

void UnlockMediator::back(const std::string&) { closeMediator(); }

Ref<BaseMediator> createUnlockMediator(Ref<OpenBody> body) { return make<UnlockMediator>(std::move(body)); }
