#pragma once
#include <array>
#include <optional>

#include "match/models/boardLayout.h"
#include "model/PlayerVO.h"
#include "model/table/AttackRoutineInfo.h"

// What an attack routine is worth against a line-up, stage by stage. It is a preview: the server computes the match.
namespace match {
enum AttackStage { startStage, executeStage, endStage };

// A side on the board; all in slot order.
struct JudgedTeam {
  std::vector<Ref<PlayerVO>> players;  // null has no strength
  std::vector<int> codes;              // of the positions: 1 is the goalkeeper's, 22 to 26 are in front
  BoardPoints points;
  bool highLine = false;
};

// One side's part in a stage.
struct Contender {
  int slot = -1;  // none
  int strength = 0, speed = 0;
  int count = 0;  // attackers who could carry the stage, or defenders within reach
};

// From the attacking side's point of view, but for its words.
struct Verdict {
  enum Level { suppressed, open, win, completeWin } level = open;
  const char *attackText = "", *defenceText = "";  // for the coach who attacks, and for the one who defends
  std::optional<double> margin = {};               // of a contest of strengths, as a fraction

  bool favoursAttack() const { return level == open ? margin >= 0 : level != suppressed; }
  std::string text(bool coachAttacks) const;  // "完胜25%"
};

struct Judgement {
  struct Stage {
    Contender attacker, defender;
    bool defended = false;  // the routine has defenders look for the attacker
    Verdict verdict;
  };
  std::array<Stage, 3> stages;
  bool isLongPass = false;
  int bonus = 0;  // per cent of the attacking side's power
};

// None when a stage has no attacker, or a side lacks places.
std::optional<Judgement> judge(const AttackRoutineInfo& routine, const JudgedTeam& attack, const JudgedTeam& defence);

Verdict judgeStage(int judgeType, const Contender& attacker, const Contender& defender, bool defendsHigh);
int bonusOf(Verdict::Level start, Verdict::Level execute, Verdict::Level end);

// The power of the attacking side. The opponent is shown with the full bonus, and loses what he doesn't earn of it.
int shownPower(double base, bool coachAttacks);
int powerChange(double base, int bonus, bool coachAttacks);  // the coach's gain, or the opponent's loss
}  // namespace match
