/*
 * Builds a match reward from the plain object that the server sends, by filling each record's
 * declared fields from the members of the same name.
 */
#include "model/RewardVO.h"

namespace {
template <class T>
Ref<T> readObject(const Value& object) {
  auto record = make<T>();
  for (const Field& field : record->fields()) field.set(*record, object.member(field.name));
  return record;
}

template <class T>
std::vector<Ref<T>> readAll(const Value& objects) {
  std::vector<Ref<T>> records;
  for (const Value& object : objects.items())
    if (!object.isNull()) records.push_back(readObject<T>(object));
  return records;
}
}  // namespace

Ref<RewardVO> RewardVO::read(const Value& body) {
  auto reward = readObject<RewardVO>(body);
  // The lists and coaches aren't among fields(), so readObject() passes over them and they are
  // read one by one.
  reward->rewardItems = readAll<RewardItemVO>(body.member("rewardItems"));
  reward->cardRewardItems = readAll<RewardItemVO>(body.member("cardRewardItems"));
  reward->mainCoachVO = readObject<RewardCoachVO>(body.member("mainCoachVO"));
  reward->rewardTrainerVOs = readAll<RewardCoachVO>(body.member("rewardTrainerVOs"));
  return reward;
}
