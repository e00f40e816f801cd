#pragma once
#include <map>

#include "model/Attributes.h"
#include "model/table/Table.h"

// What one more star brings a player of a type, and what it costs.
struct PlayerStarLevelUpInfo : Attributes {
  static constexpr TableForm table{"playerStarLevelUpInfo", "playerStarLevelUp", Form::lenient};
  int id = 0;
  int type = 0;  // `PlayerVO::playerType`
  int starLevel = 0, stars = 0;
  int costNumber = 0, costGold = 0;  // cards and gold for the next one
  int returnNumber = 0;
  int successProbability = 0;  // per cent
  Fields fields() const override {
    FIELDS(id, type, starLevel, stars, costNumber, costGold, shoot, heading, dribbling, pass, steals, intercept, save,
           aerial, returnNumber, successProbability);
  }

  std::pair<std::string, int> getAddProperty() const;  // the first gain with its label; empty when there is none
};

// The rows of a player's type by their star levels, and in each the rows of its stars.
namespace PlayerStarLevelUpInfoStatic {
using Stars = std::vector<Ref<PlayerStarLevelUpInfo>>;
const std::map<int, Stars>& groupsOf(int type);
Ref<PlayerStarLevelUpInfo> getPlayerStarUpInfoByPlayerTypeStarLevelStarNum(int type, int starLevel, int stars);

// The next stars within a star level, as many as there are cards for, and what they take together.
struct Steps {
  int count = 0, cards = 0, gold = 0;
};
Steps affordable(int type, int starLevel, int stars, int cards);
}  // namespace PlayerStarLevelUpInfoStatic
