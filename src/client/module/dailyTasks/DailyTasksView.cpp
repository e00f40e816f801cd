#include "module/dailyTasks/DailyTasksView.h"

#include "layout/LayoutPack.h"
#include "quick/Alert.h"
#include "runtime/BaseMediator.h"
#include "tasks/TaskItemRender.h"
#include "tasks/TasksFind.h"
#include "utils/quick/texts.h"

namespace {
constexpr int chests = 6;
constexpr double lidWidth = 15;  // by which an open chest is wider at the left
constexpr int completeAllText = 3025;
}  // namespace

DailyTasksView::DailyTasksView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      faces_{ui()->child<LayoutSprite>("sprDailyUI"), ui()->child<LayoutSprite>("sprPlotUI")},
      lists_{listIn(*faces_[0]->child<LayoutSprite>("sprContainer")), listIn(*faces_[1])} {
  for (const auto& face : faces_) face->visible = false;
  for (int number = 1; number <= chests; number++)
    chestsAt_.push_back(faces_[0]->child<Button>("btnLiBao" + std::to_string(number))->x);
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
}

DailyTasksProxy& DailyTasksView::proxy() const { return mediator()->proxy<DailyTasksProxy>(); }

Ref<WidgetList> DailyTasksView::listIn(LayoutSprite& place) {
  auto list = make<WidgetList>(place.width(), place.height());
  list->name = "list";
  list->layout.top = 10;
  list->setItemRendererFactory([pack = mediator()->layoutPack()] { return make<TaskItemRender>(pack); });
  place.removeAll(true);
  return place.add(list);
}

void DailyTasksView::fill() {
  auto tab = proxy().tab();
  ui()->child<TextField>("titleTf")->text = mediator()->title;
  faces_[tab]->visible = true;
  faces_[!tab]->visible = false;
  lists_[tab]->setDataProvider(collect(proxy().tasks()));
  if (tab == DailyTasksProxy::daily) showDay();
}

void DailyTasksView::showDay() {
  const auto& day = proxy().day();
  auto show = [this](const char* name, const std::string& text) { faces_[0]->child<TextField>(name)->text = text; };
  show("texProgress", std::to_string(day.dailyProgress) + "/" + std::to_string(DailyTasksProxy::rounds));
  show("texPoint", std::to_string(day.activtyPoint));
  show("texCost", std::to_string(day.imdCompleteCost));
  for (int number = 1; number <= chests; number++) showChest(number);
}

void DailyTasksView::showChest(int number) {
  const auto& day = proxy().day();
  std::string n = std::to_string(number);
  auto button = faces_[0]->child<Button>("btnLiBao" + n);
  auto points = faces_[0]->child<TextField>("texPoint" + n);
  button->visible = points->visible = number <= static_cast<int>(day.dailyRewards.size());
  if (!button->visible) return;
  const auto& chest = day.dailyRewards[number - 1];
  std::string look = chest.claimed                      ? "img_dakailibao_state2_" + n
                     : day.activtyPoint >= chest.points ? "img_libaolv_state0_" + n
                                                        : "img_libao_wuse";
  button->skinSprite()->child<Image>("img")->texture = mediator()->layoutPack()->createImage(look)->texture;
  button->x = chestsAt_[number - 1] - (chest.claimed ? lidWidth : 0);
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
  Alert::AlertNative(Quick::getLanguage(completeAllText, proxy().day().imdCompleteCost),
                     {.ok = {scope(), [this] { proxy().refreshDailyQuest(); }}, .costsDiamonds = true});
}
