/*
 * Keeps an account's main coach, who spreads free points over four lines, and the trainers it has
 * hired. All of it lives in Coaches, which is filled the first time from the account's level and
 * the rows of the trainer table. The answers hand out the stored objects themselves, so a change
 * made here shows in the next reply.
 */
#include <algorithm>

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/commands/CoachCmd.h"
#include "model/table/ItemVO.h"
#include "model/table/LevelInfoItemCfg.h"
#include "model/table/TrainerInfo.h"
#include "model/wire/MainCoachVO.h"
#include "model/wire/MyTrainerVO.h"
#include "standin/Answers.h"

namespace answers::coaches {
struct Coaches {
  Ref<MainCoachVO> main = make<MainCoachVO>();
  std::vector<Ref<MyTrainerVO>> trainers;
  int asked = 0;  // the trainer who named his price last
  double askedAt = 0;

  // A veteran counts as level 8: 16 free points, 4 on each line and five trainers. A beginner gets
  // twice his own level in free points, nothing on the lines and three trainers.
  explicit Coaches(Account& account) {
    int level = account.isVeteran ? 8 : account.role->roleLevel;
    main->freeValue = 2 * level;
    if (account.isVeteran) main->addForward = main->addMidfield = main->addBack = main->addGoal = level / 2;
    size_t owned = account.isVeteran ? 5 : 3;
    for (const auto& row : rows<TrainerInfo>()) {
      if (trainers.size() == owned) break;
      // The more a trainer requires, the lower he starts, but not below 1: at level 8 one who
      // needs 5 starts at 3, and one who needs 10 at 1.
      add(row->id)->level = std::max(1, level - row->needLevel);
      // The size already includes the new one, so the first three are at work and the fourth and
      // fifth are not.
      trainers.back()->status = trainers.size() <= 3;
    }
  }
  // The caller shares the object with the list and can go on changing it.
  Ref<MyTrainerVO> add(int id) {
    auto trainer = trainers.emplace_back(make<MyTrainerVO>());
    trainer->xmlId = id;
    trainer->level = 1;
    return trainer;
  }
};

// [line, points]
Value usePoints(const Value& asked, Account& account) {
  MainCoachVO& coach = *account.get<Coaches>().main;
  // In the order of the client's line numbers, which start at 1.
  int* lines[] = {&coach.addForward, &coach.addMidfield, &coach.addBack, &coach.addGoal};
  int line = asked[0].toInt(), points = asked[1].toInt();
  // Must come before the array is indexed. Negative points are turned away too, as they would move
  // points from the line back to the free ones.
  if (line < 1 || line > 4 || points < 0 || points > coach.freeValue) throw Refusal{"属性点不足"};
  // The limit goes by the account's level and holds for each line by itself.
  if (*lines[line - 1] + points > LevelInfoXml::getCfgByLevel(account.role->roleLevel)->max)
    throw Refusal{"已达到当前等级的上限"};
  coach.freeValue -= points;
  *lines[line - 1] += points;
  return account.get<Coaches>().main;
}

Value recruit(const Value& id, Account& account) {
  Coaches& coaches = account.get<Coaches>();
  auto row = rowBy<&TrainerInfo::id>(id.toInt());
  // Nobody is hired twice; this also stops a further request right after he has come.
  if (!row || std::ranges::count(coaches.trainers, row->id, &MyTrainerVO::xmlId)) throw Refusal{"不能招募这位教练"};
  // No screen says what he asks for. So he says it first, and comes when he is asked again.
  constexpr double readingMs = 1000;
  std::string price = "招募这位教练需要" + std::to_string(row->needMoney) + "金币";
  if (account.count(ItemVO::GOLD) < row->needMoney) throw Refusal{price};
  // The clock starts only when the name changes, so repeated taps don't put it off. Asking for
  // someone else in between starts it again.
  if (std::exchange(coaches.asked, row->id) != row->id) coaches.askedAt = now();
  // The pause keeps a double tap from hiring unread: asked at 0 ms, he refuses at 400 and comes at
  // 1000.
  if (now() < coaches.askedAt + readingMs) throw Refusal{price + "，再点一次即可招募"};
  account.pay(ItemVO::GOLD, row->needMoney);
  return coaches.add(row->id);
}

// The ids are the whole list of those at work. Whoever isn't named stops, an empty list stops them
// all, and unknown ids have no effect.
std::optional<Value> letWork(const Value& ids, Account& account) {
  for (const auto& trainer : account.get<Coaches>().trainers) {
    trainer->status = 0;
    for (const Value& id : ids.items()) trainer->status |= id.toInt() == trainer->xmlId;
  }
  return std::nullopt;
}

const Answers answers{
    {Cmd::GET_MAIN_COACH, [](const Value&, Account& account) { return account.get<Coaches>().main; }},
    {Cmd::USE_MAIN_COACH_FREEPOINT, usePoints},
    {Cmd::GET_MY_TRAINER_LIST, [](const Value&, Account& account) { return listOf(account.get<Coaches>().trainers); }},
    {CoachCmd::RECRUIT_TRAINER, recruit},
    {CoachCmd::UPDATE_TRAINER_STATUS, letWork},
};
}  // namespace answers::coaches
