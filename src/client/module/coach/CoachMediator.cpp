#include "module/coach/CoachMediator.h"

#include "module/coach/CoachProxy.h"
#include "module/coach/CoachView.h"

Ref<BaseView> CoachMediator::createView() { return make<CoachView>(*this); }

void CoachMediator::back(ModuleName toModule) {
  auto working = view<CoachView>().working();
  if (!working.empty()) proxy<CoachProxy>().letWork(working);
  BaseMediator::back(toModule);
}
