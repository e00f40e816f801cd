#pragma once
#include "base/Record.h"
#include "model/AccountData.h"

// What is new behind the entries of the main screen.
struct MainState : Record, AccountData {
  bool hasNewRecruitPlayers = false, hasNewDoneAchievement = false;
  bool qiandao = false;  // the sign-in
  bool richang = false;  // the daily tasks
  bool hasElite = false, hasMail = false;
  bool juqing = false;  // the story
  int pveTeamID = 0;    // the next opponent of the coach matches
  bool hasNewFriendMsg = false;
  bool hasBangzuan = false;         // today's bound diamonds haven't been claimed
  bool hasSpecialPostion = false;   // players can be developed
  Fields fields() const override {  // in the server's order
    FIELDS(hasNewRecruitPlayers, hasNewDoneAchievement, qiandao, richang, hasElite, hasMail, juqing, pveTeamID,
           hasNewFriendMsg, hasBangzuan, hasSpecialPostion);
  }

  void resetAccount() override { *this = MainState(); }
};
