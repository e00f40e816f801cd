// What the start and every refresh of a squad cost.
#include <filesystem>

#include "base/EventLoop.h"
#include "bench/measure.h"
#include "model/Squad.h"
#include "tests/model/AllTables.h"
#include "utils/tables.h"

int main() {
  std::string folder = std::filesystem::absolute("content/tables");
  EventLoop loop;
  // Each run has Slots of its own that end with it, and opens the folder again. The second part
  // below does the same once more, with Slots that last until the end.
  double tables = fastest([&] {
    Slots slots;
    Quick::openTableFolder(folder);
    readAllTables();
  });
  std::printf("%.2f ms  all tables, from their files\n", tables);

  Slots slots;
  Quick::openTableFolder(folder);
  the<Squad>().achievements = {1, 2, 3, 4, 5, 6};
  for (const auto& combo : rows<ComboVO>()) the<Squad>().combos.push_back(combo->id);
  std::vector<Ref<PlayerVO>> players;
  while (players.size() < 300) {
    // A clone, so that the levels and skills set below don't change the table's row. The index
    // wraps round: with 120 rows, row 0 serves players 0, 120 and 240.
    auto player = rows<PlayerVO>()[players.size() % rows<PlayerVO>().size()]->clone();
    player->playerLevel = 40;
    player->starLevel = 4;
    for (const auto& skill :
         PlayerStatic::getPlayerSkillByPlayerConcretePositionAndStarLevel(player->getFirstPositionDigitCode(), 5)) {
      player->playerSkillVOVec.push_back(*skill);
      player->playerSkillVOVec.back().skillLevel = 5;
    }
    players.push_back(player);
  }
  int sum = 0;
  // One run asks for 300 × 8 = 2400 attributes. Their sum decides the exit code, so the compiler
  // can't leave the calls out.
  double attributes = fastest([&] {
    for (const auto& player : players)
      for (int number = 1; number <= 8; number++) sum += player->getCur(number);
  });
  std::printf("%.2f ms  all attributes of %zu players\n", attributes, players.size());
  return sum == 0;
}
