/*
 * Loads the ladder of the all-star war and joins it with the matches now being played. Opening
 * asks for the ladder; its answer fills the manager's own figures and asks for the friends'
 * matches; that second answer, or a timer in its place, builds the sorted rows and announces
 * INIT_DATA. The flag awaitsLadder_ keeps an answer to an earlier opening from being joined with
 * an old ladder.
 */
#include "module/competeJoin/CompeteJoinProxy.h"

#include "base/Timers.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "model/table/MatchTypeVO.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

std::vector<SocketInterest> CompeteJoinProxy::listSocketInterests() {
  return {{Cmd::GET_COMPETE_RANK, handler<&CompeteJoinProxy::onLadder>(this)},
          {Cmd::GET_FRIEND_WAR_LIST, handler<&CompeteJoinProxy::onFriends>(this)},
          {Cmd::STAR_WAR_TYPE, handler<&CompeteJoinProxy::onLineupChosen>(this)},
          {Cmd::CLEAN_STAR_WAR_CD, handler<&CompeteJoinProxy::onCooldownEnded>(this)}};
}

void CompeteJoinProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  timers().cancel(withoutFriends_);
  awaitsLadder_ = true;
  Quick::showWaiting();
  sendData(Cmd::GET_COMPETE_RANK);
}

// [ladder, matches played, matches allowed, cool-down in ms]
void CompeteJoinProxy::onLadder(const Value& answer) {
  constexpr double waitForFriendsMs = 500;
  starRankList_.clear();
  starWarRank = nullptr;
  for (const Value& item : answer[0].items())
    if (auto entry = item.record<StarWarRankVO>()) {
      starRankList_.push_back(entry);
      if (entry->roleId == the<Dynamic>().managerId) starWarRank = entry;
    }
  matchNum = answer[1].toInt();
  totalNum = answer[2].toInt();
  // Whole seconds, rounded down: 4500 ms gives 4, and a negative time gives 0.
  cdTime = std::max(0, answer[3].toInt() / 1000);
  awaitsLadder_ = false;
  timers().cancel(withoutFriends_);
  // If the matches take longer than this, the lobby opens with nobody playing. An answer that
  // comes later still rebuilds the rows.
  withoutFriends_ = timers().after(waitForFriendsMs, scope_, [this] { onFriends({}); });
  sendData(Cmd::GET_FRIEND_WAR_LIST);
}

void CompeteJoinProxy::onFriends(std::vector<Ref<FriendWarVO>> playing) {
  if (awaitsLadder_) return;  // an earlier opening has asked
  timers().cancel(withoutFriends_);
  friendWatchingWarList.clear();
  for (const auto& entry : starRankList_) {
    auto row = friendWatchingWarList.emplace_back(make<FriendWatchingWarVO>());
    row->rank = entry;
    for (const auto& match : playing)
      if (match && match->roleId == entry->roleId) {
        row->isMatch = true;
        row->residueTime = match->residueTime;
      }
  }
  // Pairs compare isMatch first, so a player with 900 points stands before an idle one with 1500.
  // Equal pairs keep the ladder's order.
  std::ranges::stable_sort(friendWatchingWarList, std::greater(),
                           [](const auto& row) { return std::pair(row->isMatch, row->rank->eloPoint); });
  // The timer and a late answer can both get here, so the waiting sign is taken away just when
  // isReady changes.
  if (!std::exchange(isReady, true)) Quick::hideWaiting();
  Module::SendNotification(INIT_DATA);
}

void CompeteJoinProxy::onLineupChosen() { sendData(Cmd::JOIN_ROOM, MatchTypeVO::allStars); }

void CompeteJoinProxy::onCooldownEnded() {
  cdTime = 0;
  Module::SendNotification(CLEAN_CD);
}
