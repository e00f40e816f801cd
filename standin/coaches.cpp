/*
 * Builds the main coach and the trainers from the account's role level, so a role must exist
 * before either is asked for; both answers read the same `Coaches`.
 */
#include "model/Cmd.h"
#include "model/table/TrainerInfo.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/MyTrainerVO.h"
#include "standin/Answers.h"

namespace {
struct Coaches {
  Ref<MainCoachVO> main = make<MainCoachVO>();
  std::vector<Ref<MyTrainerVO>> trainers;

  explicit Coaches(Account& account) {
    int level = account.role->roleLevel;
    main->freeValue = 2 * level;
    if (level > 1) main->addForward = main->addMidfield = main->addBack = main->addGoal = level / 2;
    for (const auto& row : rows<TrainerInfo>()) {
      if (row->needLevel > level) continue;
      auto trainer = trainers.emplace_back(make<MyTrainerVO>());
      trainer->xmlId = row->id;
      // At level 10, a trainer needing 4 gets 6 and one needing 10 gets 1.
      trainer->level = std::max(1, level - row->needLevel);
      // The new trainer is already counted, so the first three get it.
      trainer->status = trainers.size() <= 3;
    }
  }
};

const Answers answers{
    {Cmd::GET_MAIN_COACH, [](const Value&, Account& account) { return account.get<Coaches>().main; }},
    {2320, [](const Value&, Account& account) { return listOf(account.get<Coaches>().trainers); }},
};
}  // namespace
