/*
 * Fills one row of a list of daily tasks: its texts, its button and its rewards. `setData` joins
 * the task's progress with its description from `AchievementCache` and passes the parts on to the
 * `show` methods. A row can be given one task after another, so these methods reuse what an
 * earlier task left behind and must set or hide whatever may differ.
 */
#include "tasks/TaskItemRender.h"

#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "tasks/TasksFind.h"
#include "utils/texts.h"

namespace {
constexpr int progressText = 3024;
}  // namespace

TaskItemRender::TaskItemRender(Ref<LayoutPack> pack, bool showsType)
    : pack_(std::move(pack)), row_(add(pack_->createSprite("spr_daily_quest_item_render"))) {
  row_->child<TextField>("title")->shrink = true;
  row_->child<Node>("tfType")->visible = showsType;
}

// With `taskId` 0 the first row that holds a task will do. Only rows that the list has at this
// moment are searched, so null can also mean that the task has no row now.
Ref<Node> TaskItemRender::buttonOf(ListWidget& list, int taskId) {
  for (const auto& row : list.itemRenders())
    if (auto task = row->data.record<DailyQuestDTO>(); task && (!taskId || task->xmlId == taskId))
      return search(row, "getRewardBtn");
  return nullptr;
}

void TaskItemRender::setData(const Value& item) {
  ListRow::setData(item);
  auto task = item.record<DailyQuestDTO>();
  auto info = task ? AchievementCache::getAchievementById(task->xmlId) : nullptr;
  // Without a task, or with one that has no description, the row is hidden and keeps its old
  // contents unseen.
  row_->visible = bool(info);
  if (!info) return;
  row_->child<TextField>("title")->text = info->title;
  row_->child<TextField>("tfType")->text = info->getTypeStr();
  // A negative count shows as 0: -1 of 5 reads "0/5" after the label.
  row_->child<TextField>("progress")->text = Quick::getLanguage(progressText) +
                                             std::to_string(std::max(0, task->currValue)) + "/" +
                                             std::to_string(info->operaterValue);
  showButton(task);
  showRewards(info->cycleReward.items);
}

void TaskItemRender::showButton(const Ref<DailyQuestDTO>& task) {
  auto button = row_->child<Button>("getRewardBtn");
  // Set on every call, even when the skin stays: the same state may now belong to another task.
  button->data = task;
  // A new skin is made only when the state differs from the one shown last, which spares the work
  // when a row is filled again.
  if (std::exchange(shownState_, task->currState) != task->currState) {
    if (task->currState == DailyQuestDTO::rewarded)
      button->setSkin(pack_->createImage("img_tongyong_anniu_2"));
    else
      button->setSkin(pack_->createButtonSkin(task->currState == DailyQuestDTO::done ? "btn_jvqing_lingjiang"
                                                                                     : "btn_jvqing_qianwang"));
  }
  // A task that is done can be collected, and one already rewarded offers nothing more. In
  // between, the button works only if there is somewhere to go for this task.
  button->setEnabled(task->currState == DailyQuestDTO::done ||
                     (task->currState != DailyQuestDTO::rewarded && TasksFind::CanGoTo(task->xmlId)));
}

// The layout has a place for the first; the others stand beside it.
void TaskItemRender::showRewards(const std::vector<Items::Item>& rewards) {
  row_->child<Node>("icon")->visible = !rewards.empty();
  if (!rewards.empty()) showIcon(rewards.front());
  auto first = row_->child<Container>("reward_0");
  // Outlives the loop, since hiding goes on where filling stopped. If a row with three rewards now
  // gets one, "reward_1" and "reward_2" are hidden and the missing "reward_3" ends the search.
  // That works because slots are made in order, without gaps.
  size_t count = 0;
  for (; count < rewards.size(); count++) {
    std::string name = "reward_" + std::to_string(count);
    auto slot = row_->findChild<Container>(name);
    // A new slot stays in the row for later tasks. With the first at x 20 and a width of 80, the
    // third stands at 20 + 2 * 80 = 180.
    if (!slot) {
      slot = row_->add(pack_->createSprite("spr_achievement_vo"));
      slot->name = name;
      slot->place(first->x + count * slot->width(), first->y);
    }
    const auto& [kind, id, number] = rewards[count];
    slot->visible = true;
    Quick::replaceIcon(*slot, id, kind);
    slot->child<TextField>("description")->text = "x" + std::to_string(number);
  }
  while (auto unused = row_->findChild("reward_" + std::to_string(count++))) unused->visible = false;
}

void TaskItemRender::showIcon(const Items::Item& reward) {
  const auto& [kind, id, number] = reward;
  auto icon = row_->child<Container>("icon");
  auto item = icon->child<Container>("item"), player = icon->child<Container>("player");
  // The layout holds a picture for a player and one for an item in the same icon; exactly one of
  // them shows, so both are set on every call.
  player->visible = kind == Quick::playerIcon;
  item->visible = !player->visible;
  if (player->visible)
    PhotoUtil::setPlayerSmallHead(PlayerStatic::getPlayerById(id), *player);
  else
    Quick::replaceIcon(*item, id);
}
