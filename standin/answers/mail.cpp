/*
 * Gives each account a mailbox filled from a fixed set of letters, and lets its owner list, read
 * and empty it. Mails builds the box once from the letters, and the handlers then look mails up by
 * id, since claiming removes them and shifts the positions.
 */
#include <algorithm>
#include <span>

#include "base/EventLoop.h"
#include "base/Number.h"
#include "model/Cmd.h"
#include "model/wire/MailVO.h"
#include "standin/Answers.h"

namespace answers::mail {
constexpr struct {
  const char *title, *from;
  double hoursAgo;
  bool read;
  const char *attachs, *detail;
} letters[] = {
    {"联赛支持奖励", "联赛委员会", 0.4, false, "1:1000:12000;1:50033:2;1:75001:40",
     "您支持的球队在本周联赛中升至第三名，请查收奖励。新一轮比赛已经可以预测了。"},
    {"球迷的礼物", "上海球迷会", 3, false, "1:75003:2;1:80001:1",
     "昨晚的比赛太精彩了！这是大家的一点心意，请转交给队员们。我们周六在看台上见！"},
    {"系统维护补偿", "运营团队", 11, false, "1:1001:50;1:1000:5000;1:60032:5;1:75005:1",
     "由于例行维护延长了二十分钟，给您带来不便，我们深表歉意。请查收补偿。"},
    {"梦想杯等您来报名", "赛事中心", 26, true, "",
     "梦想杯每天十点到二十三点在首都接受报名，满四位教练就开赛。十级起就能参加，请提前安排好首发阵容和替补席。"},
    {"欢迎来到球场", "足球总会", 74, true, "1:1000:2000;1:55000:10",
     "欢迎您成为一名主教练！总会为您准备了一份见面礼。在设置里输入兑换码QIUMI2026，还能领取100钻石。"},
};

// An index into letters, so a letter added before that point has to move it as well.
constexpr size_t toBeginners = 3;  // the first of those that suit who has just begun

struct Mails {
  std::vector<Ref<MailVO>> list;
  explicit Mails(Account& account) {
    for (const auto& letter : std::span(letters).subspan(account.isVeteran ? 0 : toBeginners)) {
      auto mail = list.emplace_back(make<MailVO>());
      // Counted after the mail was added, so the first one gets 701.
      mail->id = 700 + static_cast<int>(list.size());
      mail->title = letter.title;
      mail->from = letter.from;
      // A beginner's letters arrive now and unread; the ages in the table apply to veterans only.
      mail->date = epochNow() - (account.isVeteran ? letter.hoursAgo * 3'600'000 : 0);
      mail->read = account.isVeteran && letter.read;
      mail->attachs = letter.attachs;
      mail->detail = letter.detail;
    }
  }
  auto find(int id) {
    auto found = std::find_if(list.begin(), list.end(), [id](const auto& mail) { return mail->id == id; });
    return found != list.end() ? found : throw Refusal{"这封邮件已经不在了"};
  }
};

Value all(const Value&, Account& account) { return listOf(account.get<Mails>().list); }

std::optional<Value> read(const Value& id, Account& account) {
  (*account.get<Mails>().find(id.toInt()))->read = true;
  return std::nullopt;
}

Value claim(const Value& id, Account& account) {
  auto mail = account.get<Mails>().find(id.toInt());
  // The second and third parts are item and amount: 1:1000:12000 gives 12000 of item 1000.
  for (const auto& parts : (*mail)->Attachments()) account.give(number::toInt(parts[1]), number::toInt(parts[2]));
  // Only now, as mail points into this list. Once it is gone, a second claim ends in the refusal
  // of find.
  account.get<Mails>().list.erase(mail);
  return id;
}

const Answers answers{{Cmd::GET_MAIL_LIST, all}, {Cmd::READ, read}, {Cmd::GET_MAIL_AWARD, claim}};
}  // namespace answers::mail
