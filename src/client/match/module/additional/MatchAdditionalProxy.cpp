/*
 * Asks the server for the two kinds of tactical text, and keeps the last answer of each kind to
 * save a second request.
 */
#include "match/module/additional/MatchAdditionalProxy.h"

#include "match/controllers/MatchEvent.h"
#include "model/Cmd.h"

namespace match {

std::vector<SocketInterest> MatchAdditionalProxy::listSocketInterests() {
  return {{Cmd::MATCH_CHAKAN, handler<&MatchAdditionalProxy::onChakan>(this)},
          {Cmd::MATCH_TISHI, handler<&MatchAdditionalProxy::onTishi>(this)}};
}

std::vector<NotificationInterest> MatchAdditionalProxy::listNotificationInterests() {
  // A new match makes both answers stale.
  return {{MatchEvent::MATCH_START, [this] { chakanData_ = tishiData_ = Value(); }}};
}

void MatchAdditionalProxy::ask(bool chakan, int64_t matchId) {
  const Value& known = chakan ? chakanData_ : tishiData_;
  // The id is compared as well: an answer for match 70 doesn't serve match 71, and a null one
  // serves none.
  if (known.isNull() || known[0].toInt64() != matchId) sendData(chakan ? Cmd::MATCH_CHAKAN : Cmd::MATCH_TISHI, matchId);
}

}  // namespace match
