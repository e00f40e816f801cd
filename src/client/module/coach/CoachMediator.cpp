/*
 * Has the view save who works before the base class leads back.
 */
#include "module/coach/CoachMediator.h"

#include "module/coach/CoachView.h"

Ref<BaseView> CoachMediator::createView() { return make<CoachView>(*this); }

void CoachMediator::back(ModuleName toModule) {
  view<CoachView>().save();
  BaseMediator::back(toModule);
}
