/*
 * Builds the view, and asks for the coach's points before the base class carries on with the
 * opening.
 */
#include "module/roleInfo/RoleInfoMediator.h"

#include "module/roleInfo/RoleInfoView.h"

Ref<BaseView> RoleInfoMediator::createView() { return make<RoleInfoView>(*this); }

void RoleInfoMediator::openMediator(Ref<OpenBody> body) {
  proxy<RoleInfoProxy>().getMainCoach();
  BaseMediator::openMediator(std::move(body));
}
