#include "module/dailyTasks/DailyTasksMediator.h"

#include "module/dailyTasks/DailyTasksProxy.h"
#include "module/dailyTasks/DailyTasksView.h"

DailyTasksMediator::DailyTasksMediator(Ref<OpenBody> body) : BaseMediator("DailyTasksMediator", std::move(body)) {}

Ref<BaseView> DailyTasksMediator::createView() { return make<DailyTasksView>(*this); }

std::vector<NotificationInterest> DailyTasksMediator::listNotificationInterests() {
  return {{DailyTasksProxy::FAST_END_DAILYQUEST_OK, onView<&DailyTasksView::fill>()}};
}

void DailyTasksMediator::opened() {
  title = proxy<DailyTasksProxy>().tab() == DailyTasksProxy::plot ? "剧情任务" : "每日目标";
  BaseMediator::opened();
  static_cast<DailyTasksView&>(*view()).fill();
}

Ref<BaseMediator> createDailyTasksMediator(Ref<OpenBody> body) { return make<DailyTasksMediator>(std::move(body)); }
