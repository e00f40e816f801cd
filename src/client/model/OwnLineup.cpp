/*
 * Keeps the manager's side of a running match in step with the server. The draft goes out as a
 * save and joins a queue; an answer takes the oldest save from it, and an accepted one becomes the
 * accepted line-up and is written to the match record. A substitution by the server is carried
 * into the draft and the waiting saves as well. Reading, saving and answering first go through
 * follow(), because the whole state belongs to one match record.
 */
#include "model/OwnLineup.h"

#include "base/Slots.h"
#include "model/CurrentMatch.h"

void OwnLineup::follow() {
  const auto& own = the<CurrentMatch>().myTeamVO;
  if (team_ && team_ == own) return;
  team_ = own ? own : make<MatchTeamVO>();
  draft_ = accepted_ = MatchLineup(*team_, EditedLineup::inMatch);
  open_.clear();
  setAside_.reset();
}

MatchLineup& OwnLineup::newDraft() {
  follow();
  return draft_ = lastSaved();
}

MatchLineup& OwnLineup::draft() {
  follow();
  return draft_;
}

const MatchLineup::Players& OwnLineup::wentOff() {
  follow();
  return team_->downPlayerXmlVos;
}

Ref<MatchTeamVO> OwnLineup::save() {
  auto body = draft().toSave();
  // Has to come before the draft joins the queue: from then on lastSaved() is the draft itself,
  // and no substitution would be new.
  body->exchangePlayerVos = draft_.exchangesSince(lastSaved().benchPlayerIds);
  open_.push_back(draft_);
  setAside_.reset();
  return body;
}

void OwnLineup::answer(bool accepted) {
  follow();
  // Any answer uses up the save set aside, even when an open one takes its place.
  auto saved = std::exchange(setAside_, std::nullopt);
  if (!open_.empty()) {
    saved = open_.front();
    open_.pop_front();
  }
  if (!accepted || !saved) return;
  // Compares with the old bench, so it has to run before accepted_ is replaced.
  for (const auto& pair : saved->exchangesSince(accepted_.benchPlayerIds)) takeOff(pair[1]);
  accepted_ = *saved;
  accepted_.writeTactics(*team_);
  team_->benchPlayerVos = accepted_.benchPlayerIds;
}

void OwnLineup::setAside() {
  follow();
  if (open_.empty()) return;
  setAside_ = open_.front();
  open_.pop_front();
}

bool OwnLineup::substitute(const Ref<MatchPlayerVO>& on, const Ref<MatchPlayerVO>& off, MatchLineup& editing) {
  follow();
  // The playback may have heard first, and have put him among the starters of a record that is read only now.
  if (contains(accepted_.benchPlayerIds, *on))
    for (auto& starter : accepted_.mainPlayerIds)
      if (starter && starter->isSame(*on)) {
        starter = off;
        draft_ = accepted_;
      }
  if (!contains(accepted_.mainPlayerIds, *off) || !accepted_.substitute(on, off)) return false;
  takeOff(off);
  team_->benchPlayerVos = accepted_.benchPlayerIds;
  // A copy that has brought the same player on for somebody else can't be kept.
  auto adapt = [&](MatchLineup& copy) {
    if (!copy.substitute(on, off)) copy.setPlayers(accepted_.mainPlayerIds, accepted_.benchPlayerIds);
  };
  for (MatchLineup& saved : open_) adapt(saved);
  if (setAside_) adapt(*setAside_);
  adapt(draft_);
  adapt(editing);
  return true;
}

void OwnLineup::takeOff(const Ref<MatchPlayerVO>& player) {
  if (!contains(team_->downPlayerXmlVos, *player)) team_->downPlayerXmlVos.push_back(player);
}
