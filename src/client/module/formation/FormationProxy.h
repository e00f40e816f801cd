#pragma once
#include <optional>

#include "model/MatchLineup.h"
#include "model/wire/MatchDataVo.h"
#include "runtime/BaseProxy.h"

// The line-up that the screen edits: before a match the room's, which it saves itself; in a match a copy of the tactics
// board's draft. Also without a screen it tells `OwnLineup` what the server says of saves and substitutions.
class FormationProxy : public BaseProxy, public MatchLineup {
 public:
  static constexpr Notification<> ROOM_READ{"FormationProxy_ROOM_READ"}, SUBSTITUTED{"FormationProxy_SUBSTITUTED"};
  FormationProxy() : BaseProxy("FormationProxy") {}

  Ref<MatchDataVo> matchData;  // the room; null while the screen is closed, and in a match
  Ref<MatchTeamVO> team;       // the own side in it; null until the server has sent it

  void takeRoom();
  void takeDraft();
  void followRoom();  // only another room, or the first team of this one, replaces what is edited
  void SaveFormation();
  void sendReady();
  void handBack();  // to the board

  void onRegister() override;
  void mediatorClose() override { matchData = nullptr; }
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onSaved(bool accepted);
  void onMemberState();
  void onNoAnswer();
  void onSubstitution(const Value& pair);

  std::optional<MatchLineup> sent_;  // before the match, until it is answered
  Scope scope_;
};
