/*
 * Shows one of three task lists in a single widget list and acts on the buttons in it. Choosing a
 * tab sets kind_, and fill then redraws from the proxy, which also happens on its two
 * notifications. A tap goes through onTriggered, which claims a finished task or leads the manager
 * to where an unfinished one is done. The tutorial shares guidesToMatch_ with that step.
 */
#include "module/achievement/AchievementView.h"

#include "layout/LayoutPack.h"
#include "quick/ShowAlertMessage.h"
#include "quick/guide.h"
#include "runtime/BaseMediator.h"
#include "tasks/TaskItemRender.h"
#include "tasks/TasksFind.h"
#include "utils/texts.h"

namespace {
constexpr int completeAllText = 3025;
constexpr int tutorialTask = 19998, tutorialOpponent = 1000, stepWithoutTask = 1066;

bool canClaim(const DailyQuestDTO::List& tasks) {
  return std::any_of(tasks.begin(), tasks.end(),
                     [](const auto& task) { return task->currState == DailyQuestDTO::done; });
}
}  // namespace

AchievementView::AchievementView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_achievement_ui")),
      list_(WidgetList::inPlaceOf(
          *ui()->child<Container>("tab1body")->child<Container>("listBox")->child<Container>("list"))) {
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<TaskItemRender>(pack, false); });
  // The order of the names matters: a button's place here is the kind of list that it opens.
  for (const char* name : {"tab1", "tab2", "tab3"}) setBtnSkin(*tabButtons.emplace_back(ui()->child<Button>(name)));
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  constexpr int achievements = 1;
  int tab = mediator.openBody()["tab"].toInt();
  // Tab 2 opens the records. 0, a negative number or anything from 3 up falls back to the
  // achievements, so the daily goals can't be opened this way.
  tabChangeHandler(*tabButtons[tab > 0 && tab < AchievementProxy::kinds ? tab : achievements]);
  hear(AchievementProxy::GET_ACHIEVEMENT_MODULE_DATA_OK, &AchievementView::fill);
  hear(AchievementProxy::REFRESH_DAILY_QUEST_OK, &AchievementView::fill);
  guide("Guide1058", [] { return true; });
  // The first call starts a timer of 3 seconds. If the tutorial's task turns up, the timer is
  // cancelled; if not, another step runs, so that the tutorial doesn't wait for a row that isn't
  // there.
  guide("Guide1059", [this, patience = TimerId()]() mutable {
    if (!patience) patience = timers().after(3000, scope(), [] { Quick::runGuide(stepWithoutTask); });
    auto button = TaskItemRender::buttonOf(*list_, tutorialTask);
    // The assignment is meant: onTriggered later needs to know whether the task was found.
    if ((guidesToMatch_ = button != nullptr)) timers().cancel(patience);
    return button;
  });
}

AchievementProxy& AchievementView::proxy() const { return mediator()->proxy<AchievementProxy>(); }

void AchievementView::updateContainer(const std::string& tab) {
  // A name that fits no tab leaves kind_ as it was.
  for (int kind = 0; kind < AchievementProxy::kinds; kind++)
    if (tabButtons[kind]->name == tab) kind_ = kind;
  fill();
}

void AchievementView::fill() {
  list_->setDataProvider(collect(proxy().tasks(kind_)));
  // Marks are named from 1 and kinds count from 0, so kind 1 switches "new2". They are set for
  // both kinds, whichever tab is open.
  for (int kind = 1; kind < AchievementProxy::kinds; kind++)  // the daily goals have no mark
    ui()->child<Node>("new" + std::to_string(kind + 1))->visible = canClaim(proxy().tasks(kind));
  ui()->child<Node>("refreshBtn")->visible = kind_ == 0;
}

void AchievementView::onTriggered(const Node& button) {
  if (button.name == "backBtn") return mediator()->back();
  if (button.name == "refreshBtn") return refresh();
  for (const auto& tab : tabButtons)
    if (tab.get() == &button) return tabChangeHandler(*tab);
  // Buttons of the rows carry their task as data; whatever carries none is ignored.
  auto task = button.data.record<DailyQuestDTO>();
  if (!task) return;
  if (task->currState == DailyQuestDTO::done)
    proxy().getDailyQuestReward(task->xmlId);
  else
    TasksFind::GoTo(task->xmlId, guidesToMatch_ && task->xmlId == tutorialTask ? tutorialOpponent : 0);
}

void AchievementView::refresh() {
  // The price comes from the last full reply, and nothing is sent before the manager agrees.
  ShowAlertMessage::onShow(Quick::getLanguage(completeAllText, proxy().refreshCost()),
                           {.ok = {scope(), [this] { proxy().refreshDailyQuest(); }}});
}
