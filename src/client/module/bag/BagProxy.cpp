/*
 * Carries the bag's commands to the server and its answers into `Bag`, which the screens read. A
 * use puts up the waiting sign, and the answers for the list, a use or a change take it down.
 */
#include "module/bag/BagProxy.h"

#include "model/Bag.h"
#include "model/Cmd.h"
#include "model/notifications.h"
#include "quick/prompts.h"
#include "quick/rewardTips.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> BagProxy::listSocketInterests() {
  return {{Cmd::GET_MY_BAG_LIST, handler<&BagProxy::onList>(this)},
          {Cmd::USE_BAG_WARE, handler<&BagProxy::onUsed>(this)},
          {Cmd::UPDATE_BAG_WARE, handler<&BagProxy::onChange>(this)},
          {Cmd::COMPOSITION_WARE, handler<&BagProxy::onComposed>(this)},
          {Cmd::SELL_WARE, noted()},
          {Cmd::OPEN_BAG_WARE_LIST, noted()}};
}

void BagProxy::useWareInBag(int64_t stackId, int count) {
  Quick::showWaiting();
  sendData(Cmd::USE_BAG_WARE, Value::list({stackId, count}));
}

void BagProxy::sellWare(int itemId, int count) { request(Cmd::SELL_WARE, Value::list({itemId, count})); }

void BagProxy::compositionWare(int64_t stackId, int ruleId, bool certain, int times) {
  request(Cmd::COMPOSITION_WARE, Value::list({stackId, ruleId, certain, times}));
}

void BagProxy::onList(const std::vector<Ref<MyBagDTO>>& stacks) {
  Quick::hideWaiting();
  the<Bag>().fill(stacks);
}

// Updates the stack without a tip or a notification; those come with onChange().
void BagProxy::onUsed(const MyBagDTO& stack) {
  Quick::hideWaiting();
  the<Bag>().update(stack);
}

void BagProxy::onChange(const MyBagDTO& stack) {
  Quick::hideWaiting();
  Bag& bag = the<Bag>();
  // The growth is what the update added, so a stack that rises from 5 to 8 gives a tip for 3, and
  // one that shrinks gives none.
  int growth = bag.update(stack);
  if (growth > 0) Quick::AddRewardTip(stack.itemXmlId, growth);
  // While the bag has no cells to show, not even an empty list, nobody is told.
  if (bag.cells()) Module::SendNotification(NativeEvent::BAG_CHANGED);
}

// Zero is a failure. A success shows nothing here.
void BagProxy::onComposed(int success) {
  if (!success) Quick::openPrompt("失败");
}
