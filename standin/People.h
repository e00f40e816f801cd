#pragma once
#include <string>
#include <vector>

// The other coaches, who are met in leaderboards, in the chat and among friends.
struct Person {
  int64_t id;
  std::string name, head;  // the number of his picture
  int level, power, title, vip;
};
const std::vector<Person>& people();   // the strongest first
const Person* findPerson(int64_t id);  // null when nobody has it
