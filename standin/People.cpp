/*
 * Builds thirty people from a list of names, with all else computed from the place in it, so that
 * each run has the same ones.
 */
#include "standin/People.h"

#include <algorithm>

namespace {
constexpr const char* names[] = {"顾长风", "许南山", "沈之行", "叶知远", "苏清越", "周子墨", "顾北川", "陈一鸣",
                                 "韩江雪", "陆星野", "江望舒", "唐北辰", "程立夏", "苏临川", "白行简", "秦观海",
                                 "魏无双", "罗天成", "方知远", "何以安", "孟浩天", "田秋实", "梁栋",   "贺新凉",
                                 "宋清越", "陆远舟", "方既明", "傅青山", "温如玉", "谢晚晴"};

std::vector<Person> make() {
  std::vector<Person> all;
  for (const char* name : names) {
    int place = static_cast<int>(all.size()) + 1;
    // Place 1 has level 29, place 11 has 9, place 12 has 7 and place 30 has 1; a 33rd name would
    // get level 0.
    int level = place < 12 ? 31 - 2 * place : 11 - place / 3;
    all.push_back({20000 + place, name, std::to_string(1000 + (place * 5 + 5) % 12), level,
                   3900 + 250 * level - 7 * place - 200 * std::max(0, 6 - level), 1001 + place * 5 % 13, place % 4});
  }
  return all;
}
}  // namespace

const std::vector<Person>& people() {
  // Built once and constant, so pointers from `findPerson` stay valid.
  static const std::vector<Person> all = make();
  return all;
}

const Person* findPerson(int64_t id) {
  for (const Person& person : people())
    if (person.id == id) return &person;
  return nullptr;
}
