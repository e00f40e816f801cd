#include "module/coach/CoachMediator.h"

#include "module/coach/CoachProxy.h"
#include "module/coach/CoachView.h"

CoachMediator::CoachMediator(Ref<OpenBody> body) : BaseMediator("CoachMediator", std::move(body)) {
  title = "国家教练";
}

Ref<BaseView> CoachMediator::createView() { return make<CoachView>(*this); }

std::vector<NotificationInterest> CoachMediator::listNotificationInterests() {
  return {{CoachProxy::INIT_DATA, onView<&CoachView::fill>()},
          {CoachProxy::COACH_ITEM_CHANGE, onView<&CoachView::update>()}};
}

void CoachMediator::back(const std::string& toModule) {
  auto working = static_cast<CoachView&>(*view()).working();
  if (!working.empty()) proxy<CoachProxy>().letWork(working);
  BaseMediator::back(toModule);
}

Ref<BaseMediator> createCoachMediator(Ref<OpenBody> body) { return make<CoachMediator>(std::move(body)); }
