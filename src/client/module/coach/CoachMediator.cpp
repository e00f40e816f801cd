#include "module/coach/CoachMediator.h"

#include "module/coach/CoachProxy.h"
#include "module/coach/CoachView.h"

CoachMediator::CoachMediator(Ref<OpenBody> body) : BaseMediator("CoachMediator", std::move(body)) {
  title = "国家教练";
}

Ref<BaseView> CoachMediator::createView() { return make<CoachView>(*this); }

std::vector<NotificationInterest> CoachMediator::listNotificationInterests() {
  return {{CoachProxy::INIT_DATA, handler<&CoachMediator::onTrainers>(this)},
          {CoachProxy::COACH_ITEM_CHANGE, handler<&CoachMediator::onRecruited>(this)}};
}

void CoachMediator::onTrainers() {
  if (view()) static_cast<CoachView&>(*view()).fill();
}

void CoachMediator::onRecruited(const TrainerInfo& trainer) {
  if (view()) static_cast<CoachView&>(*view()).update(trainer);
}

void CoachMediator::back(const std::string& toModule) {
  auto working = static_cast<CoachView&>(*view()).working();
  if (!working.empty()) proxy<CoachProxy>().letWork(working);
  BaseMediator::back(toModule);
}

Ref<BaseMediator> createCoachMediator(Ref<OpenBody> body) { return make<CoachMediator>(std::move(body)); }
