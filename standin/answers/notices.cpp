/*
 * Serves two fixed sets of texts: the marquee and the notices shown at login. Both are built anew
 * for each request and hold nothing of the account. Their times are reckoned from the moment of
 * asking, so they don't run out while clients keep asking.
 */
#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/wire/LoginNoticeVO.h"
#include "model/wire/NoticeVO.h"
#include "standin/Answers.h"

namespace answers::notices {
// In milliseconds, the unit it is added to epochNow() in.
constexpr double day = 86'400'000;

// They run over the main scene.
Value marquee(const Value&, Account&) {
  auto notices = make<List>();
  for (const char* content :
       {"恭喜教练【苏清越】率队夺得梦想杯冠军！", "新一轮联赛可以预测了，用钻石八场全中可得【神算子】称号。",
        "欢迎来到【绿茵帅旗】，祝各位教练旗开得胜！"}) {
    auto notice = make<NoticeVO>();
    // The size is read before the push, so ids run from 1 in the order of the texts.
    notice->id = notices->size() + 1;
    notice->color = "#F5B83D";
    notice->content = content;
    notice->endTime = epochNow() + day;
    notices->push_back(notice);
  }
  return notices;
}

Value list(const Value&, Account&) {
  auto notices = make<List>();
  for (auto [type, title, content] :
       {std::tuple{0, "欢迎您，教练！",
                   "新赛季已经开始，二十一个联赛的对手正在等您。\n每天登录都能领取绑定钻石和签到奖励。"},
        {1, "每日目标", "完成每日目标可以积累活跃度，打开六个活跃宝箱。"},
        {1, "招募季", "钻石搜索更容易找到A级球员，快去“招募”看看。"}}) {
    auto notice = make<LoginNoticeVO>();
    notice->id = notices->size() + 1;
    notice->type = type;
    notice->title = title;
    notice->content = content;
    notice->startTime = epochNow() - day;
    notice->endTime = epochNow() + day;
    notices->push_back(notice);
  }
  return notices;
}

const Answers answers{{Cmd::SYSTEM_NOTICE, marquee}, {Cmd::LOGIN_NOTICE, list}};
}  // namespace answers::notices
