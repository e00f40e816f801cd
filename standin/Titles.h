#pragma once
#include <map>
#include <vector>

class Account;

// Those that a manager holds: `account.get<Titles>().win(Titles::recruits, 30)`, at each recruit.
struct Titles {
  enum Id {
    training = 1002,
    recruits = 1003,
    victories = 1004,
    league = 1005,
    attack = 1007,
    dreamCup = 1011,
    allStars = 1012,
    worldCup = 1015
  };

  std::vector<int> ids;
  explicit Titles(Account& account);  // all up to the one that he wears
  void win(int id, int times = 1);    // as soon as he has done so often what it asks for

 private:
  Account& account_;
  std::map<int, int> done_;
};
