/*
 * Turns a task's `operaterType` into a screen to open or a prompt that explains the obstacle.
 * `wayTo` decides without side effects from the task and the role; `GoTo` looks the task up and
 * acts on the result, while `CanGoTo` just asks whether there is a result. An empty optional means
 * no way at all, whereas a filled `prompt` means a way that is closed for now.
 */
#include "tasks/TasksFind.h"

#include "model/CurrentMatch.h"
#include "model/Manager.h"
#include "model/table/CityInfo.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

namespace {
using TasksFind::Way;

// The prompt in `toDreamCup` spells this number out, so the two must change together.
constexpr int levelOfDreamCup = 10;

Way blocked(std::string prompt) { return {.prompt = std::move(prompt)}; }

Way toAllStars() {
  auto match = MatchTypeStatic::getMatchType(MatchTypeVO::allStars);
  return {"CompeteJoinModule", {{"matchInfo", match}}, MatchTypeVO::allStars};
}

// The level is tested first: a role of level 9 outside the capital is told about the level, not
// about the server.
Way toDreamCup(const RoleVO& role) {
  if (role.roleLevel < levelOfDreamCup) return blocked("主教练等级达到10级开放梦想杯赛");
  if (!role.isInBigServer()) return blocked("请前往首都参加梦想杯赛");
  return {"CupMatchSignUpModule", {{"hide", true}}, MatchTypeVO::dreamCup};
}

// Those are played at home.
Way toCoachMatch(const RoleVO& role, const std::string& what, OpenBody body = {}) {
  if (role.isInBigServer()) return blocked("请前往" + CityInfoStatic::getServerCityName(role.atServer) + "进行" + what);
  return {"CoachMatchModule", std::move(body)};
}
}  // namespace

std::optional<Way> TasksFind::wayTo(const AchievementVO& task, const RoleVO& role, int nationId) {
  bool capital = role.isInBigServer();
  switch (task.operaterType) {
    case 2100:
    case 2101:
    case 4100:
      return capital ? toAllStars() : blocked("请前往首都进行明星大作战");
    case 2105:
      return capital ? toAllStars() : blocked("请前往首都进行明星大作战评价");
    case 2200:
    case 2500:
    case 9000:
      return Way{"FriendModule"};
    case 2600:
    case 2650:
    case 2655:
      return toDreamCup(role);
    case 3000:
    case 3100:
      // `toCoachMatch` is reached here outside the capital alone, so its prompt isn't built and
      // needs no name for the match.
      return capital ? toAllStars() : toCoachMatch(role, "");
    case 5600:
      return Way{"PlayerUpgradeModule"};
    case 8400:
      return Way{"PlayerRecruitModule"};
    case 9200:
      return toCoachMatch(role, "比赛");
    case 9300:
      return toCoachMatch(role, "比赛", {{"isBoss", true}});
    case 10000:
      return toCoachMatch(role, "比赛", {{"nationId", nationId}});
    case 10010:
      return Way{"ActivityTempletModule"};
    case 10070:
    case 10071:
      return toCoachMatch(role, "比赛", {{"nationId", task.subType}});
    case 10080:
    case 10081:
      return toCoachMatch(role, "精英赛", {{"isBoss", true}, {"nationId", task.subType}});
    default:
      return {};
  }
}

void TasksFind::GoTo(int taskId, int nationId) {
  auto task = AchievementCache::getAchievementById(taskId);
  auto way = task ? wayTo(*task, *Quick::roleVO(), nationId) : std::nullopt;
  if (!way) return;
  if (!way->prompt.empty()) return Quick::openPrompt(way->prompt);
  // The match type has to be in place before the module opens, since it is shared state and not
  // part of `body`.
  if (way->match) the<CurrentMatch>().matchType = MatchTypeStatic::getMatchType(way->match);
  Module::OpenModule(way->module, way->body);
}

bool TasksFind::CanGoTo(int taskId) {
  auto task = AchievementCache::getAchievementById(taskId);
  // A default role is enough, because a blocked way is still a way and the role decides just which
  // kind comes back.
  return task && wayTo(*task, {});
}
