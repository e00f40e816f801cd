/*
 * Sets up the activity screen: it gives the title, creates the view and leads four of the proxy's
 * notifications to the view's methods.
 */
#include "module/activityTemplet/ActivityTempletMediator.h"

#include "module/activityTemplet/ActivityTempletProxy.h"
#include "module/activityTemplet/ActivityTempletView.h"

ActivityTempletMediator::ActivityTempletMediator(Ref<OpenBody> body)
    : BaseMediator("ActivityTempletMediator", std::move(body)) {
  title = "活动";
}

Ref<BaseView> ActivityTempletMediator::createView() { return make<ActivityTempletView>(*this); }

// New calendar data rebuilds the day list, while a signed day or a claimed gift only updates rows
// that exist. OFFER is the one that brings a value, which the dialog needs.
std::vector<NotificationInterest> ActivityTempletMediator::listNotificationInterests() {
  return {{ActivityTempletProxy::INIT_DATA, onView<&ActivityTempletView::showDays>()},
          {ActivityTempletProxy::UPDATE_REWARD_ITEM, onView<&ActivityTempletView::updateDays>()},
          {ActivityTempletProxy::GIFTS, onView<&ActivityTempletView::updateGifts>()},
          {ActivityTempletProxy::OFFER, onView<&ActivityTempletView::openEarlySignDialog>()}};
}

Ref<BaseMediator> createActivityTempletMediator(Ref<OpenBody> body) {
  return make<ActivityTempletMediator>(std::move(body));
}
