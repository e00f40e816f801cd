/*
 * Sets up the achievement screen with its title and menu flag, creates the view with itself as
 * mediator, and ties two notifications to that view.
 */
#include "module/achievement/AchievementMediator.h"

#include "components/NativeEvent.h"
#include "module/achievement/AchievementView.h"

AchievementMediator::AchievementMediator(Ref<OpenBody> body) : BaseMediator("AchievementMediator", std::move(body)) {
  title = "成就";
  isMenuSprShow = true;
}

Ref<BaseView> AchievementMediator::createView() { return make<AchievementView>(*this); }

// Both end in fill, which reads the lists from the proxy, so neither has to carry data.
std::vector<NotificationInterest> AchievementMediator::listNotificationInterests() {
  return {{NativeEvent::GET_ACHIEVEMENT_MODULE_DATA_OK, onView<&AchievementView::fill>()},
          {NativeEvent::REFRESH_DAILY_QUEST_OK, onView<&AchievementView::fill>()}};
}

Ref<BaseMediator> createAchievementMediator(Ref<OpenBody> body) { return make<AchievementMediator>(std::move(body)); }
