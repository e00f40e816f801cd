#pragma once
#include <deque>

#include "match/controllers/InMatchEvents.h"
#include "match/controllers/MatchEvent.h"
#include "match/controllers/MatchParse.h"
#include "match/controllers/MatchSynchUtils.h"
#include "match/controllers/MatchWindow.h"
#include "match/controllers/Playback.h"
#include "model/Const.h"
#include "model/wire/MatchBasisInfoVO.h"
#include "model/wire/MatchVO.h"

namespace match {

// Everything of one match, from the word that it is on until the user has left it. One runs at a time. Its screens and
// its window keep the session that they were made for, so what is late never touches the next match.
//
// The way in: waiting screen → first package parsed → loading screen → `windowReady` → line-up reveal → match screen →
// `playback.matchRun`. It goes on when another screen takes the place of one of the first two.
class MatchSession : public std::enable_shared_from_this<MatchSession> {
 public:
  static Ref<MatchSession> current();         // null while there is none
  static Ref<MatchSession> loaded();          // the same, and null until it has its first package
  static bool isOver(int64_t matchId);        // he has seen its end or given it up: what comes late doesn't lead back
  static void start(const MatchVO& record);   // in place of the one that runs
  static void onMatchRecord(MatchVO record);  // a recording, or somebody's match that is played from its packages
  explicit MatchSession(const MatchVO& record);

  const MatchVO record;
  Scope scope;  // ends with it

 private:
  ParsedMatch parsed_;

 public:
  MatchParse packages;
  Playback playback{*this};
  InMatchEvents events{*this};
  MatchSynchUtils synch{*this};
  Ref<MatchWindow> window;  // from `windowReady` on

  bool isLock = false;        // the server has finished the match: nothing can be changed any more
  bool opponentLeft = false;  // leaving is no giving up any more
  bool isRewarded = false;    // the server has told what it earned him, and answers nothing about it any more
  struct Talk {
    std::string text;
    int side;
  };
  std::deque<Talk> matchTalkArr;  // lines that wait for a lane

  int64_t id() const { return record.id; }
  bool isRecord() const { return record.matchMode == Const::MATCH_Record; }
  bool isViewer() const;
  const MatchDataInfo& data() const { return parsed_.data; }
  MatchVSInfo& header() { return parsed_.header.value(); }  // with the first package
  const std::vector<StatisticsRow>& xmlEnding() const { return parsed_.ending; }
  int side() { return header().myRoleType(); }  // the user's: 1 home, 2 away, 0 neither
  bool isOwn(bool home) { return side() == (home ? 1 : 2); }

  std::pair<int, int> finalScore();  // home, away
  int goalDifference();              // in the user's favour; 0 for a spectator

  void loadingShown();  // the loading screen has its full time from now
  void windowReady(Ref<MatchWindow> ready);
  void onMatchTalk(const std::string& text, int side);  // dropped while the lanes are off
  void onServerEnd(int kind);
  void changeSound(int stopped, int played) const;  // either may be 0

  void markOver() const;  // `isOver` from now on; the next room is another match's
  void giveUp();          // its data doesn't come: tells the user and leaves
  void leave();           // on to the screen that follows such a match
  void end();             // from any state; its screens close

 private:
  void begin();
  void beginLoading();
  void openWindowSoon();
  void forgetRoom() const;

  TimerId busyTimer_ = 0, windowTimer_ = 0;  // the second is 0 once it has fired
  Ref<MatchBasisInfoVO> room_;               // the one that it was entered from
};

}  // namespace match
