#pragma once
#include "layout/Button.h"
#include "layout/Drag.h"
#include "model/PlayerVO.h"
#include "model/wire/MatchPlayerVO.h"
#include "model/wire/RoleBackUpVO.h"

// A place for a player: on the pitch, on the bench, or among those who are left. It stays where it is; players change
// places by `setMember`.
class PlayerToken : public Button {
 public:
  enum Place { pitch, bench, others };
  explicit PlayerToken(Place where, Ref<Container> emptySeat = nullptr);

  const Place where;
  Point home;                  // in its parent
  std::unique_ptr<Drag> drag;  // once players may be dragged from it
  void returnHome();
  void flyFrom(Point stage);  // who has come here now is seen to come from there

  const Ref<MatchPlayerVO>& member() const { return member_; }
  void setMember(Ref<MatchPlayerVO> member);               // null: nobody
  const Ref<PlayerVO>& player() const { return player_; }  // null also for a member whom nobody knows
  int line() const { return player_ ? player_->position : -1; }
  void setSlot(int slot);  // of the formation: which position he plays there, and how strong he is in it

  void setLock(Ref<RoleBackUpVO> lock);  // of a seat on the bench
  const Ref<RoleBackUpVO>& lock() const { return lock_; }
  bool isLocked() const { return lock_ && !lock_->isUnlock; }

  void setShining(bool shining);  // it pulses
  void setChosen(bool chosen);    // it glows, and stands out a little
  void setGray();                 // for good: its player has been taken off
  bool isGray() const { return gray_; }
  void dropIn();  // it appears from above, and lights up

  void dispose() override;

 private:
  void showPlayer();
  void showSlot();
  void rename();

  const Ref<Container> face_, emptySeat_;
  Ref<Container> photo_;  // on the face, unless it flies
  Ref<MatchPlayerVO> member_;
  Ref<PlayerVO> player_;
  Ref<RoleBackUpVO> lock_;
  int slot_ = -1;
  bool gray_ = false;
  std::unique_ptr<Scope> shine_;
};

using Tokens = std::vector<Ref<PlayerToken>>;

// Row after row drops in, 0.2 s apart; `done` is called 0.2 s after the last has begun.
void dropInRows(const std::vector<Tokens>& rows, Scope& scope, std::function<void()> done);
