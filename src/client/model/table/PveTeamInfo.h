#pragma once
#include "model/table/Compound.h"
#include "model/table/Table.h"

struct PlayerVO;

// An opponent on the road of coach matches.
struct PveTeamInfo : Record {
  static constexpr TableForm table{"pveTeamInfo", "pveTeam", Form::lenientPerRow};
  int id = 0;
  std::string name, leagueName;
  int beforeID = 0;  // the tutorial that runs before its first match; 999 none
  int teamForce = 0;
  int type = 0;  // the number of its league's map, 1 to 21
  int order = 0, elite = 0;
  int battleTimes = 0;  // a day
  int needStar = 0;
  int defaultFormationXmlId = 0, defaultRoutineXmlId = 0, defaultStanceXmlId = 0, defaultHighDefensive = 0;
  std::string emblem, description;
  int onceAward = 0;  // the library of what the first win brings
  std::string awardDescription, moreDescription;
  Numbers players;
  Numbers position;  // x and y of its marker on the map
  Fields fields() const override {
    FIELDS(id, name, leagueName, beforeID, teamForce, type, order, elite, battleTimes, needStar, defaultFormationXmlId,
           defaultRoutineXmlId, defaultStanceXmlId, defaultHighDefensive, emblem, description, onceAward,
           awardDescription, moreDescription, players, position);
  }

  std::vector<Ref<PlayerVO>> teamPlayer() const;  // copies, without the manager's own training
};
