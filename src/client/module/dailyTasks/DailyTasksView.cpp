/*
 * Shows the tasks of the day or of the plot and passes taps on to the proxy. fill() is the one way
 * in for new data: the mediator calls it at the opening and the proxy's notification after each
 * answer. Taps only send requests, so the screen changes when the server has replied. The guide
 * hooks find task buttons in the plot list and share a small record while the tutorial takes its
 * detour.
 */
#include "module/dailyTasks/DailyTasksView.h"

#include "layout/LayoutPack.h"
#include "quick/Alert.h"
#include "quick/guide.h"
#include "runtime/BaseMediator.h"
#include "tasks/TaskItemRender.h"
#include "tasks/TasksFind.h"
#include "utils/texts.h"

namespace {
constexpr int chests = 6;
constexpr double lidWidth = 15;  // by which an open chest is wider at the left
constexpr int completeAllText = 3025;
}  // namespace

DailyTasksView::DailyTasksView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      day_(ui()->child<Container>("sprDailyUI")),
      lists_{WidgetList::inPlaceOf(*day_->child<Container>("sprContainer")),
             WidgetList::inPlaceOf(*ui()->child<Container>("sprPlotUI"))} {
  // Both stay hidden until fill() knows the tab and has data.
  day_->visible = lists_[DailyTasksProxy::plot]->visible = false;
  for (const auto& list : lists_) {
    list->layout.top = 10;
    list->setItemRendererFactory([pack = mediator.layoutPack()] { return make<TaskItemRender>(pack); });
  }
  // The places from the layout are kept because showChest() moves the buttons. Counting from the
  // current x would shift an open chest further at each refresh.
  for (int number = 1; number <= chests; number++)
    chestsAt_.push_back(day_->child<Button>("btnLiBao" + std::to_string(number))->x);
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  hear(DailyTasksProxy::FAST_END_DAILYQUEST_OK, &DailyTasksView::fill);
  addGuideHooks();
}

// A task that lies in the way of the one that the tutorial wants is claimed on a detour.
void DailyTasksView::addGuideHooks() {
  constexpr int detour = 3001, thirdMatchStep = 1077;
  // What Guide1075 notes for the two hooks of the detour: the task to be claimed and the step to
  // come back to. armed holds the tap handler of Guide3001.
  struct Detour {
    int task = 0, step = 0;
    std::unique_ptr<Scope> armed;
  };
  auto from = make<Detour>();
  WidgetList& plot = *lists_[DailyTasksProxy::plot];
  guide("Guide1057", [] { return true; });
  guide("Guide1058", [&plot] { return TaskItemRender::buttonOf(plot, 30801); });
  // If the wanted task has no button yet but the first one in the list is done, that one is
  // claimed first. The step has to be read before runGuide() starts another.
  guide("Guide1075", [&plot, from]() -> GuideAnswer {
    if (auto wanted = TaskItemRender::buttonOf(plot, 30602)) return wanted;
    auto first = TaskItemRender::buttonOf(plot);
    auto task = first ? first->data.record<DailyQuestDTO>() : nullptr;
    if (!task || task->currState != DailyQuestDTO::done) return false;
    from->task = task->xmlId;
    from->step = Quick::guideID();
    Quick::runGuide(detour);
    return false;
  });
  guide("Guide1082", [this, &plot]() -> GuideAnswer {
    constexpr int stepWithoutReward = 1105;
    // Before the first answer the list is empty for want of data, which must not be taken for
    // having no reward to claim.
    if (!proxy().isReady) return false;
    const auto& tasks = proxy().tasks();
    if (!tasks.empty() && tasks[0]->currState == DailyQuestDTO::done) return TaskItemRender::buttonOf(plot);
    Quick::runGuide(stepWithoutReward);
    return false;
  });
  guide("Guide3001", [&plot, from] {
    auto first = TaskItemRender::buttonOf(plot);
    from->armed = std::make_unique<Scope>();
    if (first)
      first->on(Event::triggered, *from->armed, [&armed = *from->armed](Event&) {
        // Ended at the first tap, so that a second one can't move the tutorial on twice.
        armed.end();
        Quick::restoreStateAndNext();
        Module::EnabledRootFalseWithTime(1000);
      });
    return first;
  });
  guide("GuideFinish3001", [&plot, from] {
    bool hasRows = !plot.itemRenders().empty();
    // With rows in the list, the detour is over once the button of the noted task is gone. With an
    // empty list, it is over once CoachMatchModule is open.
    if (hasRows ? TaskItemRender::buttonOf(plot, from->task) != nullptr : !Module::IsOpenModule("CoachMatchModule"))
      return false;
    Module::EnabledRootFalseWithTime(1000);
    // The bool adds 0 or 1: from step 1077 with an empty list it goes on at 1078, while with rows
    // left it repeats 1077.
    Quick::runGuide(from->step + (!hasRows && from->step == thirdMatchStep));
    return false;
  });
}

DailyTasksProxy& DailyTasksView::proxy() const { return mediator()->proxy<DailyTasksProxy>(); }

void DailyTasksView::fill() {
  // The opening may come before the reply to GET_TASK_LIST; the notification then calls this
  // again.
  if (!proxy().isReady) return;
  auto tab = proxy().tab();
  ui()->child<TextField>("titleTf")->text = mediator()->title;
  day_->visible = tab == DailyTasksProxy::daily;
  lists_[DailyTasksProxy::plot]->visible = tab == DailyTasksProxy::plot;
  lists_[tab]->setDataProvider(collect(proxy().tasks()));
  if (tab == DailyTasksProxy::daily) showDay();
}

void DailyTasksView::showDay() {
  const auto& day = proxy().day();
  auto show = [this](const char* name, const std::string& text) { day_->child<TextField>(name)->text = text; };
  show("texProgress", std::to_string(day.dailyProgress) + "/" + std::to_string(DailyTasksProxy::rounds));
  show("texPoint", std::to_string(day.activtyPoint));
  show("texCost", std::to_string(day.imdCompleteCost));
  for (int number = 1; number <= chests; number++) showChest(number);
}

void DailyTasksView::showChest(int number) {
  const auto& day = proxy().day();
  std::string n = std::to_string(number);
  auto button = day_->child<Button>("btnLiBao" + n);
  auto points = day_->child<TextField>("texPoint" + n);
  // Number 1 shows dailyRewards[0]. With four rewards, chests 5 and 6 are hidden, and the return
  // below keeps the index in range.
  button->visible = points->visible = number <= static_cast<int>(day.dailyRewards.size());
  if (!button->visible) return;
  const auto& chest = day.dailyRewards[number - 1];
  // Claimed is asked first, since a claimed chest usually has enough points too. At 60 points an
  // unclaimed chest for 60 already counts as earned.
  std::string look = chest.claimed                      ? "img_dakailibao_state2_" + n
                     : day.activtyPoint >= chest.points ? "img_libaolv_state0_" + n
                                                        : "img_libao_wuse";
  button->skinSprite()->child<Image>("img")->texture = mediator()->layoutPack()->createImage(look)->texture;
  // A chest resting at x 200 stands at 185 once claimed.
  button->x = chestsAt_[number - 1] - (chest.claimed ? lidWidth : 0);
  // onTriggered() sends this id, not the number in the button's name.
  button->data = chest.id;
  points->text = std::to_string(chest.points) + "点";
}

void DailyTasksView::onTriggered(const Node& button) {
  if (button.name == "back")
    mediator()->back();
  else if (button.name == "btnImdCompleted")
    completeAll();
  else if (button.name.starts_with("btnLiBao"))
    proxy().getChest(button.data.toInt());
  else if (auto task = button.data.record<DailyQuestDTO>())
    task->currState == DailyQuestDTO::done ? proxy().getReward(task->xmlId) : TasksFind::GoTo(task->xmlId);
}

void DailyTasksView::completeAll() {
  // The request is sent only from the ok handler, as this costs diamonds.
  Alert::AlertNative(Quick::getLanguage(completeAllText, proxy().day().imdCompleteCost),
                     {.ok = {scope(), [this] { proxy().refreshDailyQuest(); }}, .costsDiamonds = true});
}
