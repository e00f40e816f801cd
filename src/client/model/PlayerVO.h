#pragma once
#include "model/Attributes.h"
#include "model/table/AttackRoutineInfo.h"
#include "model/table/PlayerSkillVO.h"

// What an account has of a player.
struct OwnedPlayer {
  int playerLevel = 1, oldPlayerLevel = 0;  // the old values are those before a recruitment
  int maxLevel = 10, oldMaxLevel = 10;
  int starLevel = 0, oldStarLevel = 0;
  int stars = 0;  // within the star level, 0 to 9
  int experience = 0;
  int addProCount = 0;     // how often the chance of the next star level has been raised
  int convertCardNum = 0;  // cards that came in his place, since the manager had him already
  int playerForce = 0;
  bool isInFormation = false, isInStorage = false;
  bool isFlashCard = false;  // his card glows
  bool isNewRecruit = false;
  std::vector<PlayerSkillVO> playerSkillVOVec;
};

// A player. All share the one object of his table row; whoever wants to show him otherwise changes a `clone()`.
struct PlayerVO : Attributes, OwnedPlayer {
  static constexpr TableForm table{"playerInfo", "player", Form::lenient};
  enum Line { POSITION_GUARD = 1, POSITION_BACK, POSITION_MIDDLE, POSITION_FORWARD };

  int id = 0;
  std::string name;
  int nationMatchID = 0;  // his national team
  int countryId = 0;      // of his flag
  int number = 0;
  std::string photoID;
  int position = 0;          // his line
  Numbers concretePosition;  // the positions 1 to 12 that he can play, his own first
  int playerType = 0;        // his style, 1 to 16
  int quality = 1;           // 1 to 7
  int speed = 0, constitution = 0, age = 0, height = 0, weight = 0;
  int description = 0;  // of a text
  int skillID = 0, skillLevel = 1;
  Numbers combo;  // the combinations that he belongs to
  int hairColor = 0, hairStyle = 0, skinColor = 0;
  std::string threeDFace, talkWords;
  int lockedOrNot = 0;  // 1: the manager doesn't have him
  Items unlock;         // what he takes to be unlocked: see `UnlockCondition`
  Fields fields() const override;

  std::string positionStr() const;
  static std::string qualityLetter(int quality);
  std::string getPlayerTypeStr() const;
  std::string descriptionStr() const;
  std::string getConcretePositionStr(bool onlyFirst = true) const;
  int getFirstPositionDigitCode() const { return concretePosition[0]; }
  int getPositionByConcretePosition() const;  // the line of that position
  int maxStarLevel() const { return std::min(quality, 5); }

  // The slots 1 to 26 of a formation: which position is played there, and in which line.
  static int GetFormationCoordPosition(int slot);
  static int getPositionCategoryByCoor(int slot);
  // "DC", "FC", …: the given position if he can play it, otherwise his own.
  std::string GetFitPositionStr(int position = -1) const;
  std::string GetFitPositionStrByFormatioinCoord(int slot) const;

  // An attribute with all that is added to it. `myTeam` is false for players of others: the manager's coaches don't
  // help them.
  int getCur(int attribute, bool myTeam = true) const;
  int getCurShoot(bool myTeam = true) const { return getCur(SHOOT, myTeam); }
  int getCurHeading(bool myTeam = true) const { return getCur(HEADING, myTeam); }
  int getCurDribbling(bool myTeam = true) const { return getCur(DRIBBLING, myTeam); }
  int getCurPass(bool myTeam = true) const { return getCur(PASS, myTeam); }
  int getCurSteals(bool myTeam = true) const { return getCur(STEALS, myTeam); }
  int getCurIntercept(bool myTeam = true) const { return getCur(INTERCEPT, myTeam); }
  int getCurSave(bool myTeam = true) const { return getCur(SAVE, myTeam); }
  int getCurAerial(bool myTeam = true) const { return getCur(AERIAL, myTeam); }

  int getMax(int attribute) const;  // what it can become

  // His strength: as such, or in a slot of a formation, which may not suit him.
  int getFightingStrength(bool myTeam = true, bool isOnFormationView = false, int slot = 0) const;
  int getMaxFightingStrength() const;

  // His strength in a phase of an attack: 1 start, 2 execution, otherwise the end.
  int getPlayerProperty(int phase, const AttackRoutineInfo& routine, bool isAttack = true) const;

  Ref<PlayerVO> clone() const { return make<PlayerVO>(*this); }
  Ref<PlayerVO> atLevel(int level) const;  // a clone, as a match shows him that lends him some levels
  Ref<PlayerVO> asNewcomer() const;        // a clone, as he joins: without what an account may have made of him
  void onLoaded();
  void resetAccount();

 private:
  int growth(int attribute, int level, int starLevel, int stars) const;

  bool lockedAtFirst_ = false;
};
