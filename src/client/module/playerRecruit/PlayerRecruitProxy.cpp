/*
 * Keeps the last search and the talks by seat. Requests go out through the short public methods,
 * and the answers come in through the handlers bound to their commands. Handlers concerned with
 * the search or the talks update that state first and notify afterwards, so that a listener reads
 * the new one. The handlers for seen players, newcomers and level gifts leave it alone and pass on
 * to the squad or the arrivals.
 */
#include "module/playerRecruit/PlayerRecruitProxy.h"

#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/notifications.h"
#include "quick/arrivals.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

std::vector<SocketInterest> PlayerRecruitProxy::listSocketInterests() {
  return {{Cmd::GET_MY_PLAYER_SEARCH_INFO, handler<&PlayerRecruitProxy::onState>(this)},
          {Cmd::SEARCH_PLAYER, handler<&PlayerRecruitProxy::onFound>(this)},
          {Cmd::TALK_PLAYER, handler<&PlayerRecruitProxy::onTalk>(this)},
          {Cmd::GIVE_UP_PLAYER, handler<&PlayerRecruitProxy::onGivenUp>(this)},
          {Cmd::RECRUIT_PLAYER, handler<&PlayerRecruitProxy::onRecruited>(this)},
          {Cmd::ADD_TALK_PLAYER_POSITION, handler<&PlayerRecruitProxy::onPositionAdded>(this)},
          {Cmd::LOOK_NEW_WORLD_PLAYER, handler<&PlayerRecruitProxy::onSeen>(this)},
          {Cmd::GET_NEW_PLAYER_LIST, handler<&PlayerRecruitProxy::onNewcomers>(this)},
          {Cmd::SEND_COACH_LEVEL_UNLOCK_PLAYER, handler<&PlayerRecruitProxy::onLevelGift>(this)}};
}

void PlayerRecruitProxy::getPlayerSearchInfo() { fetch(Cmd::GET_MY_PLAYER_SEARCH_INFO); }
void PlayerRecruitProxy::talkPlayer(int playerId) { request(Cmd::TALK_PLAYER, playerId); }
void PlayerRecruitProxy::giveUpPlayer(int playerId) { request(Cmd::GIVE_UP_PLAYER, playerId); }
void PlayerRecruitProxy::recruitPlayer(int playerId) { request(Cmd::RECRUIT_PLAYER, playerId); }
void PlayerRecruitProxy::addTalkPosition() { request(Cmd::ADD_TALK_PLAYER_POSITION); }

void PlayerRecruitProxy::searchPlayer(Search type) {
  // Kept only when request reports success; onFound reads it to decide whether to tell the cost.
  if (request(Cmd::SEARCH_PLAYER, type)) searching_ = type;
}

void PlayerRecruitProxy::onState(const Value& searchAndTalks) {
  if (auto search = searchAndTalks[0].record<PlayerSearchVO>()) search_ = search;
  talks_.clear();
  // An entry that holds no talk still goes in, as null, so that the index stays the number of the
  // seat.
  for (const Value& talk : searchAndTalks[1].items()) talks_.push_back(talk.record<PlayerTalkVO>());
  Module::SendNotification(SEARCH_INFO);
}

void PlayerRecruitProxy::onFound(Ref<PlayerSearchVO> search) {
  if (!search) return;
  // Must be worked out before search_ is replaced: points falling from 100 to 80 mean that it was
  // paid.
  bool paid = search->searchPoint < search_->searchPoint;  // now and then a search is free
  search_ = search;
  Module::SendNotification(SEARCHED);
  // The exchange stands first so that the kind is reset after free searches too.
  if (std::exchange(searching_, 0) != normalSearch || !paid) return;
  auto row = PlayerStatic::getPlayerSearchInfoByRoleLevelAndSearchType(Quick::roleVO()->roleLevel);
  Quick::openPrompt("消耗" + std::to_string(row ? row->cost : 0) + "搜索点");
}

void PlayerRecruitProxy::onTalk(Ref<PlayerTalkVO> talk) {
  if (!talk) return;
  // The first empty seat is taken, or a new one added at the end: with A, null, C the talk goes to
  // the middle.
  auto free = std::find(talks_.begin(), talks_.end(), nullptr);
  (free == talks_.end() ? talks_.emplace_back() : *free) = talk;
  takeFromFound(talk->playerXmlId);
  Module::SendNotification(TALKING);
}

void PlayerRecruitProxy::onGivenUp(const Value& searchOrTalk) {
  // The answer is tried as both kinds, and the one that fits applies. An ended talk becomes null
  // and isn't erased, since that would shift the seats after it.
  if (auto search = searchOrTalk.record<PlayerSearchVO>()) search_ = search;
  if (auto given = searchOrTalk.record<PlayerTalkVO>()) {
    auto talk = std::find_if(talks_.begin(), talks_.end(),
                             [&](const auto& talk) { return talk && talk->playerXmlId == given->playerXmlId; });
    if (talk != talks_.end()) *talk = nullptr;
  }
  Module::SendNotification(GIVEN_UP);
}

void PlayerRecruitProxy::onRecruited(const RecruitPlayerDTO& record) {
  auto player = the<Squad>().obtain(record);
  // He may have been among the found or at the table, so both are cleared before the screen hears
  // of it.
  takeFromFound(record.xmlPlayerId);
  for (auto& talk : talks_)
    if (talk && talk->playerXmlId == record.xmlPlayerId) talk = nullptr;
  Module::SendNotification(BATCH_RECRUIT_PLAYER, player ? Value::list({player->clone()}) : Value::list({}));
}

void PlayerRecruitProxy::takeFromFound(int playerId) {
  // 0 marks an empty place. Just the first match is emptied, so the same id in a later place
  // stays.
  for (int* found : {&search_->lastPlayerXmlId1, &search_->lastPlayerXmlId2, &search_->lastPlayerXmlId3})
    if (*found == playerId) {
      *found = 0;
      return;
    }
}

void PlayerRecruitProxy::onPositionAdded(Ref<PlayerSearchVO> search) {
  if (search) search_ = search;
  Module::SendNotification(SEAT_ADDED);
}

void PlayerRecruitProxy::onSeen(const std::vector<int>& playerIds) {
  for (int id : playerIds)
    if (auto player = the<Squad>().markSeen(id))
      Module::SendNotification(NativeEvent::LOOK_RECRUIT_WORLD_PLAYER, player);
}

void PlayerRecruitProxy::onNewcomers(const std::vector<int>& playerIds) {
  for (int id : playerIds) the<Squad>().markNew(id);
}

// Players who come with the manager's new level.
void PlayerRecruitProxy::onLevelGift(const std::vector<Ref<RecruitPlayerDTO>>& records) {
  for (const auto& record : records) {
    // Null records and ids without a player are passed over; the rest of the list still counts.
    auto player = record ? PlayerStatic::getPlayerById(record->xmlPlayerId) : nullptr;
    if (!player) continue;
    player->lockedOrNot = 0;
    player->convertCardNum = record->convertCardNum;
    player->playerLevel = record->playerLevel;
    the<News>().cocahUnlockPlayerData.push_back(player->clone());
  }
  Quick::showNextArrival();
}
