#pragma once
#include "model/EditedLineup.h"
#include "model/wire/MatchPlayerVO.h"
#include "model/wire/RoleBackUpVO.h"
#include "runtime/BaseProxy.h"

// The line-up as the server gave it, and what the manager makes of it. It lasts as long as the screen.
class NationFormationProxy : public BaseProxy, public EditedLineup {
 public:
  static constexpr Notification<> UPDATE_DATA{"FormationProxy_UPDATE_DATA"};
  static constexpr Notification<Ref<RoleBackUpVO>> UNLOCK{"NationFormationProxy_UNLOCK"};
  NationFormationProxy() : BaseProxy("NationFormationProxy") {}

  using Members = std::vector<Ref<MatchPlayerVO>>;  // null: an empty seat
  std::optional<Members> starters;                  // none before the server has told
  Members bench, others;
  std::vector<Ref<RoleBackUpVO>> seats;  // of the bench
  std::vector<int> formationIds;         // all that there are, the current one first
  int totalForce = 0;
  bool isHidden = false;  // another screen lies over the editor, perhaps one that edits the same line-up

  void propose();  // the server chooses the players for the formation
  void discard();  // the screen is left without saving
  void hide();     // for another screen
  void unlockSeat(const RoleBackUpVO& seat);
  void save(const Members& starters, const Members& bench);

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onLineup(const Value& reply);
  void onSeat(const Value& reply);

  struct Saved {  // as the server has it
    Members starters, bench;
    int formationId = 0, stanceId = 0;
  };
  std::optional<Saved> saved_;
  bool proposing_ = false, showsProposal_ = false;
};
