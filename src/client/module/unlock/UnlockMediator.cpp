/*
 * Supplies UnlockView as the content of the unlock pop-up and offers a function that creates the
 * mediator.
 */
#include "module/unlock/UnlockMediator.h"

#include "module/unlock/UnlockView.h"

UnlockMediator::UnlockMediator(Ref<OpenBody> body) : PopUpMediator("UnlockMediator", std::move(body)) {}

Ref<BaseView> UnlockMediator::createView() { return make<UnlockView>(*this); }

Ref<BaseMediator> createUnlockMediator(Ref<OpenBody> body) { return make<UnlockMediator>(std::move(body)); }
