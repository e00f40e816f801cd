/*
 * Redeems the gift code: a wrong text or a second use gets a message back, and the first right one
 * sets the account's flag and brings 100 diamonds.
 */
#include "model/Cmd.h"
#include "model/table/ItemVO.h"
#include "standin/Answers.h"

namespace answers::codes {
constexpr const char* gift = "QIUMI2026";  // each account can use it once

struct Codes {
  bool used = false;
};

Value exchange(const Value& code, Account& account) {
  if (code.toText() != gift) return "兑换码无效";
  if (std::exchange(account.get<Codes>().used, true)) return "兑换码已经使用过了";
  account.give(ItemVO::DIAMOND, 100);
  return "兑换成功，获得100钻石";
}

const Answers answers{{Cmd::SEND_CONVERT_CODE, exchange}};
}  // namespace answers::codes
