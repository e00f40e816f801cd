#include "module/activityTemplet/ActivityTempletMediator.h"

#include "module/activityTemplet/ActivityTempletProxy.h"
#include "module/activityTemplet/ActivityTempletView.h"

ActivityTempletMediator::ActivityTempletMediator(Ref<OpenBody> body)
    : BaseMediator("ActivityTempletMediator", std::move(body)) {
  title = "活动";
}

Ref<BaseView> ActivityTempletMediator::createView() { return make<ActivityTempletView>(*this); }
ActivityTempletView& ActivityTempletMediator::activities() const { return static_cast<ActivityTempletView&>(*view()); }

std::vector<NotificationInterest> ActivityTempletMediator::listNotificationInterests() {
  return {{ActivityTempletProxy::INIT_DATA, handler<&ActivityTempletMediator::onDays>(this)},
          {ActivityTempletProxy::UPDATE_REWARD_ITEM, handler<&ActivityTempletMediator::onSigned>(this)},
          {ActivityTempletProxy::GIFTS, handler<&ActivityTempletMediator::onGifts>(this)},
          {ActivityTempletProxy::OFFER, handler<&ActivityTempletMediator::onOffer>(this)}};
}

void ActivityTempletMediator::onDays() { activities().showDays(); }
void ActivityTempletMediator::onSigned() { activities().updateDays(); }
void ActivityTempletMediator::onGifts() { activities().updateGifts(); }
void ActivityTempletMediator::onOffer(const Value& offer) { activities().openEarlySignDialog(offer); }

Ref<BaseMediator> createActivityTempletMediator(Ref<OpenBody> body) {
  return make<ActivityTempletMediator>(std::move(body));
}
