#pragma once
#include <optional>

#include "model/table/AchievementVO.h"
#include "model/wire/RoleVO.h"
#include "runtime/ModuleName.h"
#include "runtime/OpenBody.h"

// Where the tasks of "achievementInfo" can be done.
namespace TasksFind {
// Opens that screen, or tells why that isn't possible on this server or at this level. `nationId` is the opponent that
// a coach match begins with; -1 and 0 are none.
void GoTo(int taskId, int nationId = -1);
bool CanGoTo(int taskId);  // whether there is a way at all, for whomever

struct Way {
  ModuleName module;
  OpenBody body;
  int match = 0;       // the "matchInfo" row that it is about
  std::string prompt;  // why there is no way for now
};
std::optional<Way> wayTo(const AchievementVO& task, const RoleVO& role, int nationId = -1);
}  // namespace TasksFind
