/*
 * Loads the list of boards and then single boards, and keeps each board at its type. connection
 * asks for the types, onTypes for a first board, and onBoard stores what arrives, selects its type
 * and announces INIT_DATA, which tells the view to draw.
 */
#include "module/rank/RankProxy.h"

#include "model/Cmd.h"
#include "model/commands/RankCmd.h"
#include "model/notifications.h"
#include "runtime/Module.h"

std::vector<SocketInterest> RankProxy::listSocketInterests() {
  return {{RankCmd::RANK_TYPES, handler<&RankProxy::onTypes>(this)},
          {RankCmd::RANK_DATA, handler<&RankProxy::onBoard>(this)}};
}

std::vector<NotificationInterest> RankProxy::listNotificationInterests() {
  return {{NativeEvent::CHANGE_SERVER, this, &RankProxy::resetRankData}};
}

void RankProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  if (!Module::IsOpenModule("RankModule")) request(RankCmd::RANK_TYPES);
}

void RankProxy::onTypes(std::vector<Ref<RankTypeVO>> types) {
  std::erase(types, nullptr);
  // The order is turned round, A, B, C to C, B, A, because the view places its tabs from right to
  // left.
  rankTypes_.assign(types.rbegin(), types.rend());
  sendData(RankCmd::RANK_DATA, Value::list({-1, -1}));  // the server chooses
}

void RankProxy::onBoard(Ref<RankDataVO> board) {
  if (auto type = board ? getRankType(board->rankType) : nullptr) {
    std::erase(board->ranks, nullptr);
    for (const auto& row : board->ranks) {
      row->rankType = board->rankType;
      // The manager's own rank is taken from his row when he is on the board, so the two numbers
      // agree.
      if (board->roleRank && row->roleId == board->roleRank->roleId) board->roleRank->rankNum = row->rankNum;
    }
    type->rankData = board;
    selectType_ = type;
  }
  // This happens for a null board too: the view then draws the rows already kept at the selected
  // type.
  isReady = true;
  Module::SendNotification(INIT_DATA);
}

Ref<RankTypeVO> RankProxy::getRankType(int type) const {
  for (const auto& rankType : rankTypes_)
    if (rankType->type == type) return rankType;
  return nullptr;
}

void RankProxy::getRankDataByType(const Ref<RankTypeVO>& type) {
  // The hour tells the server which state is held here, with -1 for a board not loaded yet. The
  // type is selected at once, since a null answer wouldn't name it.
  int hour = type->rankData ? type->rankData->updateHour : -1;
  if (request(RankCmd::RANK_DATA, Value::list({type->type, hour}))) selectType_ = type;
}

void RankProxy::resetRankData() {
  for (const auto& type : rankTypes_)
    if (type->rankData) type->rankData->updateHour = 0;
}

void RankProxy::addFriend(int64_t roleId) { sendData(Cmd::ADD_FRIEND, roleId); }
