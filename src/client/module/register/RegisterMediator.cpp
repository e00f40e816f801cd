/*
 * Creates the registration view for its mediator, and the mediator from an open request.
 */
#include "module/register/RegisterMediator.h"

#include "module/register/RegisterView.h"

Ref<BaseView> RegisterMediator::createView() { return make<RegisterView>(*this); }

Ref<BaseMediator> createRegisterMediator(Ref<OpenBody> body) { return make<RegisterMediator>(std::move(body)); }
