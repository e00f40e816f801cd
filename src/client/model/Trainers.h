#pragma once
#include "model/AccountData.h"
#include "model/table/TrainerInfo.h"
#include "model/wire/MyTrainerVO.h"

// The manager's trainers. Three of them work, and make his players stronger.
class Trainers : public AccountData {
 public:
  void update(const std::vector<Ref<MyTrainerVO>>& trainers);  // all that he has
  void letWork(const std::vector<int>& trainerIds);            // their combinations count from now on
  Ref<TrainerInfo> recruit(const MyTrainerVO& trainer);        // null when he is none of the others
  const std::vector<Ref<TrainerInfo>>& working() const { return working_; }
  const std::vector<Ref<TrainerInfo>>& others() const { return others_; }  // resting, or not his

  static std::vector<Ref<TrainerComboInfo>> combosOf(const std::vector<int>& trainerIds);
  int bonus(int attribute) const;

  bool isUnconfirmed = false;  // who works was changed last; the server speaks only if it refuses that

  void resetAccount() override { *this = Trainers(); }

 private:
  std::vector<Ref<TrainerInfo>> working_, others_;
  std::vector<Ref<TrainerComboInfo>> combos_;
};
