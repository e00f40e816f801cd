#include "module/nationFormation/NationFormationProxy.h"

#include "model/Cmd.h"
#include "model/Lineup.h"
#include "model/notifications.h"
#include "runtime/Module.h"

namespace {
constexpr size_t benchSeats = 8;

NationFormationProxy::Members membersOf(const Value& players) {
  NationFormationProxy::Members members;
  for (const Value& item : players.items()) {
    auto player = item.record<PlayerDTO>();
    members.push_back(player ? make<MatchPlayerVO>(player) : nullptr);
  }
  return members;
}

bool isSame(const Ref<MatchPlayerVO>& one, const Ref<MatchPlayerVO>& other) {
  return one && other ? one->playerDTO->isSame(*other->playerDTO) : one == other;
}
}  // namespace

std::vector<SocketInterest> NationFormationProxy::listSocketInterests() {
  return {{Cmd::GET_CURR_TEAM_FORMATION_INFO, handler<&NationFormationProxy::onLineup>(this)},
          {Cmd::UNLOCK_BACKUP_POSITION, handler<&NationFormationProxy::onSeat>(this)}};
}

void NationFormationProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  bool comesBack = std::exchange(isHidden, false);
  proposing_ = the<Lineup>().isProposed = false;  // a refusal says nothing of it
  // The user waits for the answer when he comes back, as it would undo what he changes meanwhile; and behind an
  // unanswered request, as the screen would stay empty otherwise.
  if (comesBack)
    request(Cmd::GET_CURR_TEAM_FORMATION_INFO);
  else if (the<LoginInfoCache>().commandMap)
    fetch(Cmd::GET_CURR_TEAM_FORMATION_INFO);
  else
    sendDataWithSequence(Cmd::GET_CURR_TEAM_FORMATION_INFO);
}

// A proposal is shown in the formation that is being edited, and counts as a change of what is saved.
void NationFormationProxy::onLineup(const Value& reply) {
  if (isHidden && starters) return;  // it is read anew when the editor comes back
  // An earlier request's answer: the own one would undo what he changes until it comes.
  if (the<GameSocket>().awaits(Cmd::GET_CURR_TEAM_FORMATION_INFO)) return;
  bool held = the<GameSocket>().holds(Cmd::DEFAULT_CURR_TEAM_FORMATION_INFO);  // then this answers an earlier request
  bool proposal = !held && std::exchange(proposing_, false);
  if (reply[0].is<Ref<List>>()) {
    starters = membersOf(reply[0]);
    bench = membersOf(reply[1]);
    bench.resize(benchSeats);
    others = membersOf(reply[2]);
    Convert<std::vector<Ref<RoleBackUpVO>>>::fromValue(reply[4], seats);
    showsProposal_ = proposal;
    useStanceId = reply[5].toInt();
    hightPostion = reply[6].toInt();
    useAttackStyleId = reply[7].toInt();
    if (!proposal) saved_ = {*starters, bench, reply[3].toInt(), useStanceId};
    if (!proposal && !held) {
      formationId = saved_->formationId;
      formationIds = formationChoice();
    }
  }
  isReady = true;
  Module::SendNotification(UPDATE_DATA);
}

void NationFormationProxy::propose() {
  if (request(Cmd::DEFAULT_CURR_TEAM_FORMATION_INFO, Value::list({formationId, useStanceId}))) proposing_ = true;
}

// All who hear 1213 have taken the proposal for the line-up, and its power has been reported.
void NationFormationProxy::discard() {
  if (!std::exchange(showsProposal_, false)) return;
  the<Lineup>().isUnconfirmed = true;
  sendData(Cmd::GET_CURR_TEAM_FORMATION_INFO);
}

void NationFormationProxy::hide() {
  isHidden = true;
  the<Lineup>().isProposed = proposing_;
}

void NationFormationProxy::unlockSeat(const RoleBackUpVO& seat) {
  if (seat.needsLevel())
    sendDataWithSequence(Cmd::UNLOCK_BACKUP_POSITION, seat.position);
  else
    request(Cmd::UNLOCK_BACKUP_POSITION, seat.position);
}

void NationFormationProxy::onSeat(const Value& reply) {
  if (auto seat = reply.record<RoleBackUpVO>()) Module::SendNotification(UNLOCK, seat);
}

void NationFormationProxy::save(const Members& nowStarting, const Members& nowOnBench) {
  if (!saved_) return;
  bool same =
      formationId == saved_->formationId && useStanceId == saved_->stanceId &&
      std::equal(nowStarting.begin(), nowStarting.end(), saved_->starters.begin(), saved_->starters.end(), isSame) &&
      std::equal(nowOnBench.begin(), nowOnBench.end(), saved_->bench.begin(), saved_->bench.end(), isSame);
  if (!same) {
    auto ids = make<List>();
    for (const auto* members : {&nowStarting, &nowOnBench})
      for (const auto& member : *members) ids->push_back(member ? member->playerXmlId : 0);
    sendData(Cmd::SAVE_CURR_TEAM_FORMATION_INFO, Value::list({ids, formationId, useStanceId}));
    saved_ = {nowStarting, nowOnBench, formationId, useStanceId};
  }

  // What the other screens know of it.
  auto& lineup = the<Lineup>();
  lineup.isUnconfirmed |= !same;
  lineup.mainPlayers = mainPlayers;
  lineup.formationId = formationId;
  lineup.stanceId = useStanceId;
  lineup.highDefensive = hightPostion;
  Module::SendNotification(NativeEvent::UPDATE_FIGHTVALUE, totalForce);
}
