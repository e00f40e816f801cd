/*
 * Gathers the descriptions of the client's modules in one constant table and hands it out as a
 * span. Each row has a stem and a title; where needed, a life follows, then the function that
 * makes the proxy and the one that makes the mediator. The declarations in front of the table tie
 * it to functions defined in the modules' own sources, so no module header is included here. A new
 * module with code needs its declarations as well as its row.
 */
#include "runtime/Feature.h"

// Every module of the client. What stands here without functions isn't built yet and opens as a plain screen.
Ref<BaseProxy> createLoginProxy();
// The body holds what the module was opened with, as the members in the opening of
// CupMatchCardModule, and goes on to the mediator that is made. These declarations are written by
// hand: if a definition changes its name or parameters, the line here has to follow, or the
// program no longer links.
Ref<BaseMediator> createLoginMediator(Ref<OpenBody> body);
Ref<BaseProxy> createRegisterProxy();
Ref<BaseMediator> createRegisterMediator(Ref<OpenBody> body);
Ref<BaseProxy> createRoleCreationProxy();
Ref<BaseMediator> createRoleCreationMediator(Ref<OpenBody> body);
// No proxy function goes with this one. Its row has nullptr in the fourth place, so that the
// mediator's function comes fifth.
Ref<BaseMediator> createSystemNoticeMediator(Ref<OpenBody> body);
Ref<BaseProxy> createSystemOptionProxy();
Ref<BaseMediator> createSystemOptionMediator(Ref<OpenBody> body);
Ref<BaseProxy> createChatProxy();
Ref<BaseMediator> createChatMediator(Ref<OpenBody> body);
Ref<BaseProxy> createMailProxy();
Ref<BaseMediator> createMailMediator(Ref<OpenBody> body);
Ref<BaseProxy> createFriendProxy();
Ref<BaseMediator> createFriendMediator(Ref<OpenBody> body);
Ref<BaseProxy> createMessageProxy();
Ref<BaseMediator> createMessageMediator(Ref<OpenBody> body);
Ref<BaseProxy> createRankProxy();
Ref<BaseMediator> createRankMediator(Ref<OpenBody> body);
// Has no proxy either, but its row asks for wholeRun, where the notice and the prompt have
// fromOpening. The life is chosen apart from whether there is a proxy.
Ref<BaseMediator> createLogMediator(Ref<OpenBody> body);
Ref<BaseMediator> createPromptMediator(Ref<OpenBody> body);
// Defined in DemoMediator.cpp, which has no header; this declaration is what makes the function
// known to the table.
Ref<BaseMediator> createDemoMediator(Ref<OpenBody> body);
Ref<BaseProxy> createShareSceneProxy();
Ref<BaseMediator> createShareSceneMediator(Ref<OpenBody> body);
Ref<BaseProxy> createMainScreenProxy();
// Opened by name from other modules: the cup's room proxy goes to MainScreenModule when leaving
// gets no answer or no match type is known. A changed stem would have to be changed there too.
Ref<BaseMediator> createMainScreenMediator(Ref<OpenBody> body);
// This one and the room have a proxy but no mediator. Their rows end after the fourth value, which
// leaves the mediator's function empty.
Ref<BaseProxy> createShareProxy();
Ref<BaseProxy> createRoomProxy();
Ref<BaseProxy> createRoleInfoProxy();
Ref<BaseMediator> createRoleInfoMediator(Ref<OpenBody> body);
Ref<BaseProxy> createCoachProxy();
Ref<BaseMediator> createCoachMediator(Ref<OpenBody> body);
Ref<BaseProxy> createRoleDetailProxy();
Ref<BaseMediator> createRoleDetailMediator(Ref<OpenBody> body);
Ref<BaseProxy> createBagProxy();
Ref<BaseMediator> createBagMediator(Ref<OpenBody> body);
Ref<BaseProxy> createBuyEconomyProxy();
Ref<BaseMediator> createBuyEconomyMediator(Ref<OpenBody> body);
// The shop, like the log, has a mediator alone and the life wholeRun.
Ref<BaseMediator> createShopMediator(Ref<OpenBody> body);
Ref<BaseProxy> createVipDetailProxy();
Ref<BaseMediator> createVipDetailMediator(Ref<OpenBody> body);
Ref<BaseProxy> createPlayerProxy();
Ref<BaseMediator> createPlayerMediator(Ref<OpenBody> body);
Ref<BaseProxy> createNationProxy();
Ref<BaseMediator> createNationMediator(Ref<OpenBody> body);
// The spelling is part of the name that the linker looks for and also stands in the row's stem. It
// can only be changed together with the definition and with whatever opens the module by name.
Ref<BaseMediator> createTeamReplaseMediator(Ref<OpenBody> body);
Ref<BaseProxy> createNationFormationProxy();
Ref<BaseMediator> createNationFormationMediator(Ref<OpenBody> body);
// Mediator only, as is the comparison of players below; recruiting, between the two, has both
// functions.
Ref<BaseMediator> createPlayerDetailMediator(Ref<OpenBody> body);
Ref<BaseProxy> createPlayerRecruitProxy();
Ref<BaseMediator> createPlayerRecruitMediator(Ref<OpenBody> body);
Ref<BaseMediator> createPlayerCompareMediator(Ref<OpenBody> body);
Ref<BaseProxy> createAchievementProxy();
Ref<BaseMediator> createAchievementMediator(Ref<OpenBody> body);
Ref<BaseMediator> createTitleMediator(Ref<OpenBody> body);
// Here too the stem in the table is spelled as in the function names, so a search for one finds
// the other.
Ref<BaseProxy> createActivityTempletProxy();
Ref<BaseMediator> createActivityTempletMediator(Ref<OpenBody> body);
Ref<BaseProxy> createDailyTasksProxy();
Ref<BaseMediator> createDailyTasksMediator(Ref<OpenBody> body);
// This and the trade have no proxy function, so nullptr stands before their mediators in the
// table.
Ref<BaseMediator> createUnlockMediator(Ref<OpenBody> body);
Ref<BaseMediator> createTradeMediator(Ref<OpenBody> body);
Ref<BaseProxy> createPlayerUpgradeProxy();
Ref<BaseMediator> createPlayerUpgradeMediator(Ref<OpenBody> body);

// The table is built in, not filled by registration at run time, so it can be read at any time,
// even while other static objects are still being set up.
std::span<const Feature> features() {
  // Short names for the lives, to keep each row on one line. They are constants because the
  // constexpr table below is made from them.
  static constexpr Feature::Life fromOpening = Feature::fromOpening, eachLogin = Feature::eachLogin,
                                 wholeRun = Feature::wholeRun;
  // The values go by position. A row may stop early, and the fields left out take their defaults,
  // but none can be skipped in the middle: a mediator without a proxy needs the nullptr. The two
  // kinds of function differ in type, so a swapped pair doesn't compile. The stem is the common
  // part of a module's names: CupMatchRoom is opened as CupMatchRoomModule.
  static constexpr Feature all[] = {
      // Without screens of their own
      {"Share", "系统消息", eachLogin, createShareProxy},
      {"Room", "比赛房间", eachLogin, createRoomProxy},

      // The frame of all screens
      {"Login", "登录", eachLogin, createLoginProxy, createLoginMediator},
      {"Register", "注册", fromOpening, createRegisterProxy, createRegisterMediator},
      {"RoleCreation", "创建教练", fromOpening, createRoleCreationProxy, createRoleCreationMediator},
      {"MainScreen", "主界面", eachLogin, createMainScreenProxy, createMainScreenMediator},
      {"ShareScene", "场景", fromOpening, createShareSceneProxy, createShareSceneMediator},
      {"Prompt", "提示", fromOpening, nullptr, createPromptMediator},
      {"SystemNotice", "系统公告", fromOpening, nullptr, createSystemNoticeMediator},
      {"SystemOption", "系统设置", wholeRun, createSystemOptionProxy, createSystemOptionMediator},
      {"Log", "日志", wholeRun, nullptr, createLogMediator},
      {"Guide", "教学"},

      // Matches
      {"Match", "比赛", wholeRun},
      {"MatchApproach", "比赛入场"},
      {"MatchEnd", "比赛结束"},
      {"MatchMapping", "匹配对手", eachLogin},
      {"MatchRule", "赛事规则", wholeRun},
      {"MatchGuess", "竞猜", eachLogin},
      {"MatchGuessResult", "竞猜结果", wholeRun},
      {"MatchTactics", "战术板"},
      {"MatchLoading", "比赛加载"},
      {"MatchWaiting", "等待比赛"},
      {"MatchAdditional", "比赛信息"},
      {"FormationAnimation", "发牌"},

      // Players, national teams, coaches and tactics
      {"Player", "球员", eachLogin, createPlayerProxy, createPlayerMediator},
      {"PlayerDetail", "球员详情", fromOpening, nullptr, createPlayerDetailMediator},
      {"PlayerRecruit", "球员招募", eachLogin, createPlayerRecruitProxy, createPlayerRecruitMediator},
      {"PlayerCompare", "球员对比", fromOpening, nullptr, createPlayerCompareMediator},
      {"PlayerUpgrade", "球员升级", eachLogin, createPlayerUpgradeProxy, createPlayerUpgradeMediator},
      {"PlayerFan", "球迷"},
      {"PlayerFire", "解雇球员"},
      {"PlayerBook", "球员图鉴"},
      {"Nation", "国家队", eachLogin, createNationProxy, createNationMediator},
      {"NationFormation", "国家队阵容", fromOpening, createNationFormationProxy, createNationFormationMediator},
      {"NationCustom", "自定义国家队"},
      {"Formation", "阵容", wholeRun},
      {"TeamSetting", "球队设置"},
      {"TeamShow", "球队展示", wholeRun},
      {"TeamReplase", "球队", fromOpening, nullptr, createTeamReplaseMediator},
      {"Coach", "教练", wholeRun, createCoachProxy, createCoachMediator},
      {"Tactics", "战术"},
      {"TacticsUpgrade", "战术升级"},

      // Competitions
      {"CompeteJoin", "全明星战", eachLogin},
      {"CoachMatch", "教练赛", eachLogin},
      {"CupMatchRoom", "梦幻杯", eachLogin},
      {"CupMatchGroup", "梦幻杯对阵"},
      {"CupMatchCard", "梦幻杯抽签"},
      {"CupMatchSignUp", "梦想杯报名"},
      {"WorldCupPreliminary", "世界杯预选赛"},
      {"WorldCupFinals", "世界杯"},
      {"WorldServer", "世界地图"},
      {"League", "联赛"},
      {"Audition", "海选赛"},
      {"GoldenBall", "金球兑换"},
      {"Rank", "排行榜", fromOpening, createRankProxy, createRankMediator},

      // Economy and rewards
      {"GiftBag", "礼包", eachLogin},
      {"ActivityTemplet", "活动", eachLogin, createActivityTempletProxy, createActivityTempletMediator},
      {"EventAwards", "活动奖励"},
      {"Trade", "交易市场", fromOpening, nullptr, createTradeMediator},
      {"VipDetail", "VIP特权", fromOpening, createVipDetailProxy, createVipDetailMediator},
      {"Unlock", "解锁", fromOpening, nullptr, createUnlockMediator},
      {"ShengWangUnlock", "声望解锁", eachLogin},
      {"Reward", "比赛奖励", wholeRun},
      {"Achievement", "成就", eachLogin, createAchievementProxy, createAchievementMediator},
      {"DailyTasks", "每日任务", wholeRun, createDailyTasksProxy, createDailyTasksMediator},
      {"BuyEconomy", "购买", eachLogin, createBuyEconomyProxy, createBuyEconomyMediator},
      {"Shop", "商城", wholeRun, nullptr, createShopMediator},
      {"Bag", "背包", eachLogin, createBagProxy, createBagMediator},
      {"Title", "称号", fromOpening, nullptr, createTitleMediator},

      // People
      {"RoleInfo", "经理信息", wholeRun, createRoleInfoProxy, createRoleInfoMediator},
      {"RoleDetail", "经理详情", eachLogin, createRoleDetailProxy, createRoleDetailMediator},
      {"SelectFriend", "选择好友"},
      {"Friend", "好友", eachLogin, createFriendProxy, createFriendMediator},
      {"Message", "私信", eachLogin, createMessageProxy, createMessageMediator},
      {"Chat", "聊天", wholeRun, createChatProxy, createChatMediator},
      {"Mail", "邮件", eachLogin, createMailProxy, createMailMediator},

      // For those who write layouts
      {"Demo", "组件展示", fromOpening, nullptr, createDemoMediator},
  };
  // The span copies nothing. It stays valid after the return because the rows are static.
  return all;
}
