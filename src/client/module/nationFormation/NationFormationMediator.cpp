/*
 * Makes the line-up view, and has it save before the base class leaves the screen.
 */
#include "module/nationFormation/NationFormationMediator.h"

#include "module/nationFormation/NationFormationView.h"

Ref<BaseView> NationFormationMediator::createView() { return make<NationFormationView>(*this); }

void NationFormationMediator::back(ModuleName toModule) {
  view<NationFormationView>().save();
  BaseMediator::back(toModule);
}
