/*
 * Creates the task view and, at each opening, picks the title by the proxy's tab.
 */
#include "module/dailyTasks/DailyTasksMediator.h"

#include "module/dailyTasks/DailyTasksProxy.h"
#include "module/dailyTasks/DailyTasksView.h"

Ref<BaseView> DailyTasksMediator::createView() { return make<DailyTasksView>(*this); }

void DailyTasksMediator::opened() {
  // Set before fill(), which copies it into the view.
  title = proxy<DailyTasksProxy>().tab() == DailyTasksProxy::plot ? "剧情任务" : "每日目标";
  BaseMediator::opened();
  view<DailyTasksView>().fill();
}
