/*
 * Marks the tutorial step with the given id as complete in the account's Progress.
 */
#include "model/Cmd.h"
#include "standin/Answers.h"
#include "standin/Progress.h"

namespace answers::guide {
Value stepDone(const Value& id, Account& account) {
  account.get<Progress>().complete(id.toInt());
  return true;
}

const Answers answers{{Cmd::END_NEWGUIDE, stepDone}};
}  // namespace answers::guide
