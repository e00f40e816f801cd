/*
 * Takes the server's match messages and turns them into calls on the running session, changes to
 * the shared match data, or notifications for the screens. A package, an answer to a request to
 * join or a record can begin a session; later packages of the same match go to that session's
 * loader. Handlers that need the session look it up when the message arrives, and do nothing
 * without one. The shared flag isIgnored_9002 ties two of them together: while it is set packages
 * are dropped, and the answer to the join clears it.
 */
#include "match/module/MatchProxy.h"

#include "match/models/framesText.h"
#include "match/views/Match3DView.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/PlayerStatic.h"
#include "model/Room.h"
#include "model/notifications.h"
#include "quick/matchRoad.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "utils/Log.h"

namespace match {
namespace {
// The end screen is the only way out of a match that is over. The playback may still be in its call to open it.
void leaveWithoutEndScreen() {
  auto session = MatchSession::loaded();
  if (!session) return;
  // A delay of 0 puts the leaving off until the present call has returned, so the session is not
  // taken down under the playback that is still running in it. The timer is bound to the session's
  // scope, as the callback holds a bare reference to the match.
  timers().after(0, session->scope, [&match = *session] {
    // The end screen would have set the result in showScore. It is not there, so the result is set
    // here, before the session goes.
    the<Dynamic>().result = match.goalDifference();
    match.leave();
  });
}
}  // namespace

std::vector<SocketInterest> MatchProxy::listSocketInterests() {
  // PRE_LOAD_RESOURCE and LOAD_RESOURCE both hold the playback, and RESOURCE_LOADED lets it go on.
  // Skill, incite, ware and cheer share one handler and differ just in the type that is passed on.
  return {{Cmd::MATCH_REALTIME_REC, handler<&MatchProxy::onMatchRealtimeRec>(this)},
          {Cmd::MATCH_AWARD, handler<&MatchProxy::onMatchAward>(this)},
          {Cmd::MATCH_MIDWAY, handler<&MatchProxy::onMatchMidWay>(this)},
          {Cmd::MATCH_RECORD, handler<&MatchProxy::onMatchRecord>(this)},
          {Cmd::MATCH_LOST_MATCH_REC, handler<&MatchProxy::onLostMatchRec>(this)},
          {Cmd::MATCH_WATCHING_FRIEND_MATCH, handler<&MatchProxy::onWatchingFriendMatch>(this)},
          {Cmd::MATCH_SYNCH, handler<&MatchProxy::onMatchSynch>(this)},
          {Cmd::PRE_LOAD_RESOURCE, handler<&MatchProxy::onGate<false>>(this)},
          {Cmd::LOAD_RESOURCE, handler<&MatchProxy::onGate<false>>(this)},
          {Cmd::RESOURCE_LOADED, handler<&MatchProxy::onGate<true>>(this)},
          {Cmd::USE_MATCH_SKILL, handler<&MatchProxy::onEvent<InMatchEvents::skill>>(this)},
          {Cmd::MATCH_INCITE, handler<&MatchProxy::onEvent<InMatchEvents::incite>>(this)},
          {Cmd::USE_MATCH_WARE, handler<&MatchProxy::onEvent<InMatchEvents::ware>>(this)},
          {Cmd::MATCH_ZHUWEI, handler<&MatchProxy::onEvent<InMatchEvents::cheer>>(this)},
          {Cmd::UPDATE_PLAYER, handler<&MatchProxy::onUpdatePlayer>(this)},
          {Cmd::SKIP_MATCH, handler<&MatchProxy::onSkipMatch>(this)},
          {Cmd::OTHER_SKIP_MATCH, handler<&MatchProxy::onOtherSkip>(this)},
          {Cmd::MARK_SKIP_MATCH, handler<&MatchProxy::onMarkSkip>(this)},
          {Cmd::MATCH_PICK_UP_CHEST, handler<&MatchProxy::onChests>(this)},
          {Cmd::MATCH_TALK, handler<&MatchProxy::onMatchTalk>(this)},
          {Cmd::MATCH_VIEWER_NUM_UPDATE, handler<&MatchProxy::onViewers>(this)},
          {Cmd::MATCH_ENDING_DATA, handler<&MatchProxy::onEnding>(this)},
          {Cmd::GET_QUESTION, handler<&MatchProxy::onQuestion>(this)}};
}

std::vector<NotificationInterest> MatchProxy::listNotificationInterests() {
  // OPEN_WINDOW has to be sent while a session is current, because its handler uses the session
  // directly.
  return {{NativeEvent::MATCHPROXY_MATCH_END,
           [](int kind) {
             if (auto session = MatchSession::current()) session->onServerEnd(kind);
           }},
          {MatchEvent::OPEN_WINDOW, [] { openMatch3DView(*MatchSession::current()); }},
          {ModuleManager::NOT_OPENED, [](const ModuleName& module) {
             // Without the end screen the match itself must be left. If another module does not
             // open while the end screen is up, the player goes to the main screen: so it is with
             // CupMatchGroupModule, which a cup's end screen opens after its countdown. The two
             // modules with their own way are left alone.
             if (module == "MatchEndModule") return leaveWithoutEndScreen();
             bool hasOwnWay = module == "RewardModule" || module == "MainScreenModule";
             if (!hasOwnWay && Module::IsOpenModule("MatchEndModule")) Quick::BackToMainScreen();
           }}};
}

// The answer to a request to join dies with its connection.
void MatchProxy::onRegister() {
  BaseProxy::onRegister();
  // If the flag stayed set after the connection had gone, onMatchRealtimeRec would go on dropping
  // packages, as the answer that clears it in onMatchMidWay would not come.
  the<Dynamic>().isIgnored_9002 = false;
  the<GameSocket>().listen("stopHeartBeat", scope_, [](auto&) { the<Dynamic>().isIgnored_9002 = false; });
}

void MatchProxy::onRemove() {
  BaseProxy::onRemove();
  // The session gets its packages through this proxy, so it ends with it.
  if (auto session = MatchSession::current()) session->end();
}

// Decides whether a package continues the current match, is a straggler or begins a new match. The
// order of the tests matters: a package of the current match is handed over before anything is
// asked about finished ones.
void MatchProxy::onMatchRealtimeRec(const MatchVO& match) {
  if (the<Dynamic>().isIgnored_9002) return;
  auto session = MatchSession::current();
  const PackageName package = packageName(match.matchPath);
  if (session && session->packages.matchId() == package.matchId) return session->packages.LoadGame(match.matchPath);
  // Example: match 70 is over and its package 3 comes late. It is dropped, or it would open the
  // match again in the middle. Package 1 with the id 70 passes and starts a session.
  if (package.index > 1 && MatchSession::isOver(package.matchId)) return;  // the first always begins a match
  Quick::hideBusy();  // of a spectator who has waited for the line-ups
  MatchSession::start(match);
}

void MatchProxy::onMatchAward() {
  if (auto session = MatchSession::current()) session->isRewarded = true;
}

// [server frame, path, match id, all-out attacks used, frames until the next]
void MatchProxy::onMatchMidWay(const Value& joined) {
  // Reads the flag and clears it in one step, before any return, so that packages are heard again
  // whatever the answer says.
  bool isAwaited = std::exchange(the<Dynamic>().isIgnored_9002, false);
  if (!isAwaited && Quick::isInRoom()) return;  // his own match has come before the one that he wanted to watch
  // An empty path means that there is no match to join. The waiting sign has to go here, since no
  // session will start.
  if (joined[1].toText().empty() || joined[1].isNull()) {
    Quick::hideWaiting();
    return Quick::missMatch();
  }
  MatchVO match;
  // The server counts in its own frames, so the number is converted first and then set back by
  // one: if getRealFrames gives 500, playFrame is 499.
  match.playFrame = getRealFrames(joined[0].toInt()) - 1;
  match.matchPath = joined[1].toText();
  match.id = joined[2].toInt64();
  // Both skill values are stored before the start, so that they are in place for whatever the new
  // session reads.
  the<CurrentMatch>().skillUseTime = joined[3].toInt();
  the<CurrentMatch>().skillCoolTime = joined[4].toInt();
  MatchSession::start(match);
}

void MatchProxy::onMatchRecord(const MatchVO& match) {
  // Done before the record is handed on. For any other kind of path the match type stays as it
  // was.
  if (isPackagePath(match.matchPath)) the<CurrentMatch>().matchType = nullptr;  // it leads back to no competition
  MatchSession::onMatchRecord(match);
}

// true: there is no such package; or [path, whether it opens the window]
void MatchProxy::onLostMatchRec(const Value& answer) {
  auto session = MatchSession::current();
  if (!session) return;
  // A list means that the package was found, so its path is loaded like that of any other package.
  // The test comes first because what follows reads the answer as a bare yes or no.
  if (answer.is<Ref<List>>()) return session->packages.LoadGame(answer[0].toText());
  // The refusal names no package: it may be a late one, for the last match or for a package that has come since.
  if (!answer.toBool() || !session->packages.missesPackage()) return;
  // The session still misses a package and the server has none to give, so the match is left.
  Quick::logs("未取到丢失数据");
  session->leave();
}

// Late, it doesn't take him out of a match of his own.
void MatchProxy::onWatchingFriendMatch(const Ref<MatchBasisInfoVO>& room) {
  if (!room || !room->isViewer || Quick::isInRoom()) return;
  // The room is stored before the branch, so both ways on find it.
  the<Room>().matchBasisInfo = room;
  the<CurrentMatch>().matchType = nullptr;  // his own last one says nothing of the way back
  // A running match is joined in the middle. Otherwise he waits for the line-ups, and
  // onMatchRealtimeRec takes the busy sign away when the first package comes.
  if (room->matchState == MatchBasisInfoVO::PLAYING) return Quick::joinRunningMatch(room->matchId);
  Quick::waitForLineups();
}

void MatchProxy::onMatchSynch(const Value& progress) {
  if (auto session = MatchSession::current()) session->synch.onMatchSynch(progress);
}

// The state is a template argument because the table of interests takes a member function and has
// no place for a further value. onEvent gets its type in the same way.
template <bool isPlay>
void MatchProxy::onGate() {
  if (auto session = MatchSession::current()) session->playback.isPlay = isPlay;
}

template <InMatchEvents::Type type>
void MatchProxy::onEvent(const Ref<MatchExtraDataVO>& event) {
  if (auto session = MatchSession::current()) session->events.onAnswer(type, event);
}

namespace {
// Changes the man on the pitch, after onUpdatePlayer has changed the team. The outgoing player is
// looked for in the playback's line-up; the looks of the new one come from PlayerStatic. Before
// the playback has started, or for an unknown player, nothing is shown.
void showSubstitution(MatchSession& session, const MatchPlayerVO& in, const MatchPlayerVO& out) {
  const MatchPlayersInfo* list = session.playback.started() ? session.playback.players() : nullptr;
  auto player = PlayerStatic::getPlayerById(in.playerXmlId);
  if (!list || !player) return;
  int side = session.header().getTypeByRoleId(out.roleId);  // both may field the same man
  // Objects count from 1 and the list from 0, so object 12 is players[11]. If the same man is
  // object 4 at home and object 15 away, and the one going off has side 2, object 4 is passed over
  // and object 15 is replaced.
  for (int object = 1; object <= playerCount; object++)
    if (list->players[object - 1].XmlPlayerId == out.playerXmlId && side == (isHome(object) ? 1 : 2))
      return session.window->substitute(object, {.XmlPlayerId = player->id,
                                                 .No = player->number,
                                                 .Name = player->name,
                                                 .Face = player->threeDFace,
                                                 .SkinColor = player->skinColor,
                                                 .HairStyle = player->hairStyle,
                                                 .HairColor = player->hairColor,
                                                 .PlayerQuality = player->quality});
}
}  // namespace

// [who comes on, who goes off]
void MatchProxy::onUpdatePlayer(const Value& pair) {
  // Updates the shared team first and the window second, so the line-up is right even when no
  // session is running.
  auto in = pair[0].record<MatchPlayerVO>(), out = pair[1].record<MatchPlayerVO>();
  if (!in || !out) return;
  Quick::logs(std::to_string(in->playerXmlId) + " 替换 " + std::to_string(out->playerXmlId));
  for (const auto& team : {the<CurrentMatch>().homeTeamVO, the<CurrentMatch>().awayTeamVO}) {
    if (!team || team->roleId != out->roleId) continue;
    // Slots may be null, hence the test before the id. The new player takes over the slot of the
    // old one, which keeps the order of the team.
    auto starter = std::ranges::find_if(
        team->mainPlayerVos, [&](const auto& player) { return player && player->playerXmlId == out->playerXmlId; });
    // A repeated message ends here and doesn't reach the window a second time.
    if (starter == team->mainPlayerVos.end()) return;  // he has gone off already
    *starter = in;
    break;
  }
  if (auto session = MatchSession::current()) showSubstitution(*session, *in, *out);
}

void MatchProxy::onSkipMatch() {
  Quick::hideWaiting();
  auto session = MatchSession::loaded();
  if (!session) return;
  // Skipping counts as giving up just when he plays himself, in an ALLSTARTS_MATCH, against an
  // opponent who has not left. A spectator of the same match has no side, so for him the playback
  // is merely skipped.
  bool givenUp =
      session->side() && session->header().matchType == MatchTypeVO::ALLSTARTS_MATCH && !session->opponentLeft;
  if (!givenUp) {
    session->playback.isSkip = true;
    return;
  }
  // Marked before leaving, so that later packages of this match are turned away in
  // onMatchRealtimeRec and don't start it again.
  session->markOver();
  session->leave();
}

void MatchProxy::onOtherSkip() {
  Quick::logs("...................对方跳过比赛");
  // Set before the notification, so that its hearers find it. It also changes what onSkipMatch
  // does: with the opponent gone, a skip is no longer giving up.
  if (auto session = MatchSession::current()) session->opponentLeft = true;
  Module::SendNotification(MatchEvent::OTHER_SKIP);
}

void MatchProxy::onMarkSkip(const Value& mark) {
  Quick::logs("标识跳过比赛: " + mark.toText());
  // Parsing may stop before all goals are known, which is why the end screen calls
  // goOnParsePackage before it lists them.
  if (auto session = MatchSession::current()) session->packages.stopParse = true;
}

void MatchProxy::onChests() { Quick::hideWaiting(); }  // nothing shows them

// [text, side]
void MatchProxy::onMatchTalk(const Value& line) {
  auto session = MatchSession::current();
  // A line whose first element is not text is dropped.
  if (session && line[0].is<std::string>()) session->onMatchTalk(line[0].toText(), line[1].toInt());
}

void MatchProxy::onViewers(const Value& count) {
  // Null is dropped, but a count of 0 is passed on.
  if (!count.isNull()) Module::SendNotification(MatchEvent::VIEWER_NUM_UPDATE, count);
}

void MatchProxy::onEnding(const MatchEndingVO& ending) {
  Quick::logs("收到比赛结束统计数据, matchId: " + std::to_string(ending.id));
  auto session = MatchSession::loaded();
  // An ending without an id is taken for the loaded session. Example: with session 70, endings
  // with id 70 or 0 are used and one with 71 is dropped.
  if (!session || (ending.id && ending.id != session->id())) return;
  MatchVSInfo& header = session->header();
  header.hostScore = ending.hostScore;
  header.awayScore = ending.awayScore;
  // A totalFrame other than 0 is the sign for the end screen that the server's figures are there.
  // Until then it shows the length and the statistics from the match data.
  header.totalFrame = ending.totalFrame;
  header.statisticsData = ending.statisticsData;
  // Sent last, since an end screen that is already open reads the header again at once.
  Module::SendNotification(MatchEvent::ENDING);
}

void MatchProxy::onQuestion(const Value& question) { Module::SendNotification(MatchEvent::SHOW_QUESTION, question); }

}  // namespace match
