/*
 * Shows won items as a small stack of tips that rise, stand for a while and fade. A tip is built
 * when it is added and waits in pending_; next() moves one at a time to shown_, and arrange()
 * shifts the whole stack. Tips leave when their time is up or when a newer one needs the room.
 * Timers that bring further tips hang on the account's scope.
 */
#include "quick/rewardTips.h"

#include <deque>

#include "display/Engine.h"
#include "model/AccountData.h"
#include "model/CurrentMatch.h"
#include "model/ItemInfoCache.h"
#include "quick/SharedPacks.h"
#include "quick/icons.h"
#include "runtime/Module.h"
#include "utils/Log.h"

namespace {
constexpr size_t mostShown = 4;
constexpr double awardDelay = 200, nextDelay = 400, standMs = 2000, moveSeconds = 0.5;
constexpr double startX = 568, startY = 584;  // on the design stage, as are the lines below

class RewardTips : public AccountData {
 public:
  void resetAccount() override;
  void add(int itemId, int count);
  void next();
  std::unique_ptr<Scope> scope = std::make_unique<Scope>();  // ends with the login

 private:
  void arrange();
  void leave(const Ref<Container>& tip);

  std::deque<Ref<Container>> pending_, shown_;  // the oldest first
  TimerId next_ = 0;
};

void RewardTips::resetAccount() {
  // Replacing the scope drops delayed awards and the timer for the next tip, so nothing of the old
  // account turns up later.
  scope = std::make_unique<Scope>();
  pending_.clear();
  shown_.clear();
}

void RewardTips::add(int itemId, int count) {
  auto item = ItemInfoCache::getItemVOById(itemId);
  if (!item) return Quick::logs("》》》》》》》》》》》》》》物品道具不存在: " + std::to_string(itemId));
  auto tip = Quick::domainPack().createSprite("spr_RewardPrompt");
  tip->touchable = false;
  Quick::replaceIcon(*tip, itemId);
  auto name = tip->child<TextField>("tfName");
  name->text = item->name + "  X" + std::to_string(count);
  name->shrink = true;
  pending_.push_back(tip);
  next();
}

void RewardTips::next() {
  // While MatchModule has a view, tips just gather. No timer is set on this way out, so the queue
  // moves again with the next add() or nextTipPop().
  if (timers().running(next_) || pending_.empty() || Module::GetView("MatchModule")) return;
  // Tips come 400 ms apart and stand for 2000, so in a long queue the fifth arrives at 1600 ms and
  // pushes the first out early.
  if (shown_.size() == mostShown) leave(shown_.front());
  auto tip = pending_.front();
  pending_.pop_front();
  shown_.push_back(tip);
  tip->alpha = tip->scaleX = 0;
  tip->place(startX - screen().offsetX, startY - screen().offsetY);
  layers().layerTop->add(tip);
  arrange();
  timers().after(standMs, tip->scope(), [this, tip = tip.get()] {
    // The tip may have been pushed out already, so it is looked up first. The loop must end with
    // leave(), which changes the deque it runs over.
    for (const auto& shown : shown_)
      if (shown.get() == tip) return leave(shown);
  });
  next_ = timers().after(nextDelay, *scope, [this] { next(); });
}

// The newest just above a line, the older ones on top of it.
void RewardTips::arrange() {
  // The line is at 384 for one tip, 434 for two and 484 from three on, less the offset. Three tips
  // of height 50 stand at 334, 384 and 434, the oldest on top.
  const double line = 334 + 50 * std::min<double>(shown_.size(), 3) - screen().offsetY;
  double height = shown_.back()->bounds().height;
  for (size_t i = 0; i < shown_.size(); i++)
    tween(shown_[i]->scope(), *shown_[i], moveSeconds)
        .to(&Node::y, line - height * (shown_.size() - i))
        .to(&Node::alpha, 1)
        .to(&Node::scaleX, 1)
        .ease(ease::backOut);
}

void RewardTips::leave(const Ref<Container>& shown) {
  // The argument may refer to an element of shown_, which the erase destroys, so a reference of
  // its own is taken first.
  auto tip = shown;
  std::erase(shown_, tip);
  tween(tip->scope(), *tip, moveSeconds).to(&Node::y, 0).to(&Node::alpha, 0).onEnd([tip = tip.get()] {
    tip->dispose();
  });
}
}  // namespace

void Quick::AddRewardTip(int itemId, int count, bool atOnce) {
  auto& tips = the<RewardTips>();
  if (atOnce) return tips.add(itemId, count);
  // The reward is looked at when the delay is over, so one that arrives meanwhile still counts. If
  // it is of the list type, no tip is raised.
  timers().after(awardDelay, *tips.scope, [=, &tips] {
    const auto& reward = the<CurrentMatch>().rewardVO;
    if (!reward || reward->rewardType() != RewardVO::list) tips.add(itemId, count);
  });
}

void Quick::nextTipPop() { the<RewardTips>().next(); }
