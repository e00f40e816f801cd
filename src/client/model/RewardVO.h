#pragma once
#include "model/table/ItemVO.h"

// An item that a match has earned, and how many.
struct RewardItemVO : Record {
  int id = 0, itemId = 0, num = 0, percentValue = 0;
  Fields fields() const override { FIELDS(id, itemId, num, percentValue); }

  Ref<ItemVO> cfg() const { return rowBy<&ItemVO::id>(itemId); }  // null when nobody knows it
};

// The main coach, or one of the trainers, before and after.
struct RewardCoachVO : Record {
  int trainerXmlId = 0, oldLevel = 0, newLevel = 0, oldExp = 0, newExp = 0;
  Fields fields() const override { FIELDS(trainerXmlId, oldLevel, newLevel, oldExp, newExp); }
};

// What a match has earned the manager.
struct RewardVO : Record {
  enum Type { cards = 1, list = 2 };
  static Ref<RewardVO> read(const Value& body);  // it travels as a plain object

  int type = 0, result = 0;
  int star = 0;
  int oldLevel = 0, newLevel = 0;  // his own
  int winGoals = 0;                // by how many he has won
  int oldBloodLimit = 0, newBloodLimit = 0, oldBlood = 0, newBlood = 0;
  int goldBallNum = 0;
  std::vector<Ref<RewardItemVO>> rewardItems, cardRewardItems;  // his at once; under the cards that he may turn
  Ref<RewardCoachVO> mainCoachVO;                               // never null
  std::vector<Ref<RewardCoachVO>> rewardTrainerVOs;
  Fields fields() const override {
    FIELDS(type, result, star, oldLevel, newLevel, winGoals, oldBloodLimit, newBloodLimit, oldBlood, newBlood,
           goldBallNum);
  }

  // Kept here, so that its screen can go on where another one has interrupted it.
  struct Flip {
    int card, itemId;
  };
  std::vector<Flip> flips;              // that the server has answered
  std::vector<Ref<RewardItemVO>> rest;  // what the other cards have shown, in their order
  bool isPending = true;                // he hasn't claimed it
  bool isRefused = false;               // the server didn't let him: he may leave it

  Type rewardType() const { return cardRewardItems.empty() ? list : cards; }
  bool hasItems() const { return !cardRewardItems.empty() || !rewardItems.empty(); }
};
