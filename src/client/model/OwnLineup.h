#pragma once
#include <deque>
#include <optional>

#include "model/AccountData.h"
#include "model/MatchLineup.h"

// The manager's line-up in the running match: what the server has accepted, what it has still to answer, and the
// draft on the tactics board. It is read anew whenever `CurrentMatch` has another record of his side.
//
//   MatchLineup& draft = the<OwnLineup>().newDraft();            the board opens
//   draft.useAttackStyleId = 1004;                               the line-up editor writes the same draft
//   sendData(Cmd::SAVE_MATCH_DATA, the<OwnLineup>().save());     "FormationProxy" passes the answer and 1524 on
//
// The starters of the match's own record are left alone: the playback replaces them when it shows a substitution.
class OwnLineup : public AccountData {
 public:
  MatchLineup& newDraft();  // a copy of what was saved last
  MatchLineup& draft();
  const MatchLineup::Players& wentOff();  // they may not come back

  Ref<MatchTeamVO> save();     // the draft as the body of 1508, with the substitutions that are new in it
  void answer(bool accepted);  // to the oldest open save; without one, to the save that was set aside
  void setAside();  // the oldest open save counts as refused, unless it is still accepted before the next save
  bool hasOpenSave() const { return !open_.empty(); }
  // By the server. `editing` is a further copy that has to follow. False when it changes nothing here.
  bool substitute(const Ref<MatchPlayerVO>& on, const Ref<MatchPlayerVO>& off, MatchLineup& editing);

  void resetAccount() override { *this = OwnLineup(); }

 private:
  void follow();
  const MatchLineup& lastSaved() const { return open_.empty() ? accepted_ : open_.back(); }
  void takeOff(const Ref<MatchPlayerVO>& player);

  Ref<MatchTeamVO> team_;
  MatchLineup accepted_, draft_;
  std::deque<MatchLineup> open_;
  std::optional<MatchLineup> setAside_;
};
