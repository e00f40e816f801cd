#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/wire/LoginNoticeVO.h"
#include "model/wire/NoticeVO.h"
#include "standin/Answers.h"

namespace answers::notices {
constexpr double day = 86'400'000;

// They run over the main scene.
Value marquee(const Value&, Account&) {
  auto notices = make<List>();
  for (const char* content :
       {"恭喜教练【苏清越】率队夺得梦想杯冠军！", "周末联赛竞猜已经开启，猜中八场可得【神算子】称号。",
        "欢迎来到【绿茵帅旗】，祝各位教练旗开得胜！"}) {
    auto notice = make<NoticeVO>();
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
       {std::tuple{0, "欢迎回来，教练！",
                   "新赛季已经开始，二十一个联赛的对手正在等您。\n每天登录都能领取绑定钻石和签到奖励。"},
        {1, "周末活动：训练加速", "周六和周日，球员训练获得的经验增加五成。"},
        {1, "招募季", "使用球员招募令，有机会遇见S级球星。"}}) {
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
