/*
 * Sorts the table's trainers into working and others by the server's records, and sums the bonuses
 * of the combinations that the working ones complete. The trainer objects are the table's shared
 * rows, so each update resets them before it copies the new state.
 */
#include "model/Trainers.h"

#include "base/Number.h"
#include "base/Text.h"

namespace {
void take(const MyTrainerVO& record, TrainerInfo& trainer) {
  trainer.level = record.level;
  trainer.exp = record.exp;
  trainer.status = record.status;
}
}  // namespace

void Trainers::update(const std::vector<Ref<MyTrainerVO>>& trainers) {
  isUnconfirmed = false;
  working_.clear();
  others_.clear();
  for (const auto& row : rows<TrainerInfo>()) {
    // Without this, a trainer missing from the records would keep the level and status of an
    // earlier update.
    row->resetAccount();
    for (const auto& mine : trainers)
      if (mine && mine->xmlId == row->id) take(*mine, *row);
    (row->status ? working_ : others_).push_back(row);
  }
  std::vector<int> ids;
  // Just the first three working trainers, in table order, count for combinations.
  for (size_t i = 0; i < working_.size() && i < 3; i++) ids.push_back(working_[i]->id);
  letWork(ids);
}

void Trainers::letWork(const std::vector<int>& trainerIds) { combos_ = combosOf(trainerIds); }

Ref<TrainerInfo> Trainers::recruit(const MyTrainerVO& record) {
  for (const auto& trainer : others_)
    if (trainer->id == record.xmlId) {
      // He changes in place and stays in `others_` until the next update sorts the lists anew.
      take(record, *trainer);
      return trainer;
    }
  return nullptr;
}

std::vector<Ref<TrainerComboInfo>> Trainers::combosOf(const std::vector<int>& trainerIds) {
  std::vector<Ref<TrainerComboInfo>> combos;
  for (const auto& combo : rows<TrainerComboInfo>()) {
    auto members = text::split(combo->trainerIds, ";");
    // Every member has to be there: "1;2" is complete for 1, 2 and 3, but not for 1 and 3.
    bool complete = std::all_of(members.begin(), members.end(), [&](const std::string& id) {
      return std::find(trainerIds.begin(), trainerIds.end(), number::toInt(id)) != trainerIds.end();
    });
    if (complete) combos.push_back(combo);
  }
  return combos;
}

int Trainers::bonus(int attribute) const {
  int bonus = 0;
  for (const auto& combo : combos_) bonus += combo->getKkillValue(attribute);
  return bonus;
}
