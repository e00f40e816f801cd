#pragma once
#include "model/wire/DailyQuestDTO.h"

class Account;

// What a manager has to do and how far he is: `account.get<Tasks>().advance(Tasks::goals, Tasks::signIn)`.
struct Tasks {
  enum Type { goals = 1, achievements, records, plot };
  // As "achievementInfo" counts them, each type in its own way: a match is a goal when it is played, and an achievement
  // when it is won; so is a search, when somebody is recruited.
  enum Operation {
    winAllStars = 2100,
    winCup = 2600,
    training = 5600,
    search = 8400,
    friends = 9000,
    match = 9200,
    eliteMatch = 9300,
    winLeague = 10000,
    signIn = 10010,
    beat = 10070,
    beatElite = 10080
  };

  DailyQuestDTO::List all;

  explicit Tasks(Account& account);
  DailyQuestDTO::List of(Type type) const;                         // what the plot has rewarded is over
  void advance(Type type, Operation operation, int opponent = 0);  // it has been done once more
  void reach(int id, int value);                                   // he has so much of what that task asks for
};
