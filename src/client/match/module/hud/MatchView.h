#pragma once
#include "match/module/hud/Boards.h"
#include "match/module/hud/ChatLanes.h"
#include "match/module/hud/Drum.h"
#include "match/module/hud/LeaveButton.h"
#include "match/module/hud/MatchChatView.h"
#include "match/module/hud/Questions.h"
#include "match/module/hud/Skills.h"
#include "runtime/BaseMediator.h"

namespace match {

// The screen over the 3D match. It hears the match's bus and passes each event to the part that shows it; it is away
// from the end of the match until a replay or a highlight starts.
class MatchView : public BaseView {
 public:
  MatchView(BaseMediator& mediator, MatchSession& session);
  void release() override;

 private:
  void updateLayout() override;
  Ref<Container> board(const char* name) const { return ui()->child<Container>(name); }
  void showTeams();
  void addDrum();
  void wireButtons();
  void hearMatch();

  void setMatchMode(int mode);
  void hideForTutorial();
  void onPlaybackStart();
  void onMatchOver();
  void showTime(const std::string& time);
  void showScore();
  void showViewers(int side, int count);
  void lockControlBtn();

  void addGuideHooks();
  void pauseAtScore(const std::string& hook, int red, int blue, bool resumes, bool touchableThen);
  Ref<Button> offerFirstSkill();

  MatchSession& session_;
  const Ref<LayoutPack> pack_;
  const Ref<Container> top_, bottom_, scoreLine_;
  const Ref<TextField> clock_;
  const Ref<Button> controlBtn_;
  Boards boards_;
  PowerBar power_;
  MoraleBar morale_;
  Skills skills_;
  MatchChatView chat_;
  ChatLanes lanes_;
  LeaveButton leave_;
  std::optional<Questions> questions_;  // in a league match
  std::optional<Drum> drum_;            // for the spectators of any other
  int mostViewers_ = 0;
  bool anchored_ = false;
};

}  // namespace match
