#pragma once
#include "model/table/Table.h"

// An item. Currencies are items too.
struct ItemVO : Record {
  static constexpr TableForm table{"itemInfo", "", Form::perRow};
  static constexpr int GOLD = 1000, DIAMOND = 1001, PRESTIGE = 1002, POINTS = 1003, ACHIEVEMENT_POINTS = 1004,
                       STAMINA = 1005, BOUND_DIAMOND = 1009, RECRUIT_POINTS = 1015;
  static constexpr int MIN_QUALITY = 5, MAX_QUALITY = 7;  // of those that have a frame

  int id = 0;
  std::string name;
  int type = 0;
  int classify = 0;  // the tab of the bag that lists it: 1 forward, 2 midfielder, 3 back, 4 goalkeeper
  int subType = 0, sum = 0;
  int basePrice = 0;        // of one, on the market
  std::string icon;         // of the picture: see `iconName`
  std::string description;  // the text itself
  int value = 0;            // what it does, also named in the text
  int directUseOrNot = 0;   // 1: it can be used from the bag
  double sellCoin = 0;      // gold that the shop pays; 0: it doesn't buy it
  int level = 0;
  int isCanTrade = 0;
  int propertyLevel = 0;  // its quality
  int duration = 0;
  int libs = 0;  // the library of what is in it
  Fields fields() const override {
    FIELDS(id, name, type, classify, subType, sum, basePrice, icon, description, value, directUseOrNot, sellCoin, level,
           isCanTrade, propertyLevel, duration, libs);
  }

  std::string iconName() const;
  void onLoaded();
};
