/*
 * Checks where TasksFind sends a user for a task. For each operation wayTo() gives a module to
 * open or a prompt to read, depending on the role's level and on the server he is on. Further
 * tests look at the opponent passed along for coach matches and at tasks that can't be gone to.
 */
#include "quick/QuickTest.h"
#include "tasks/TasksFind.h"

struct TasksFindTest : QuickTest {};

TEST_F(TasksFindTest, LeadsWhereATaskCanBeDone) {
  RoleVO role;
  role.atServer = "1";
  struct Case {
    int operation;
    const char *inCity, *inCapital;  // the module, or what the user is told
  };
  for (int level : {9, 10}) {
    role.roleLevel = level;
    // At level 9 the cup answers with the same text in both places. At level 10 the city sends the
    // user to the capital, and the capital opens the sign-up.
    const char *cup = "主教练等级达到10级开放梦想杯赛", *cupInCapital = cup;
    if (level == 10) cup = "请前往首都参加梦想杯赛", cupInCapital = "CupMatchSignUpModule";
    for (const Case& c : {Case{2100, "请前往首都进行明星大作战", "CompeteJoinModule"},
                          {2105, "请前往首都进行明星大作战评价", "CompeteJoinModule"},
                          {2500, "FriendModule", "FriendModule"},
                          {2600, cup, cupInCapital},
                          {3100, "CoachMatchModule", "CompeteJoinModule"},
                          {9200, "CoachMatchModule", "请前往上海进行比赛"},
                          {10010, "ActivityTempletModule", "ActivityTempletModule"},
                          {10081, "CoachMatchModule", "请前往上海进行精英赛"}})
      for (bool capital : {false, true}) {
        AchievementVO task;
        task.operaterType = c.operation;
        role.thisServer = capital ? "A1" : "1";
        auto way = TasksFind::wayTo(task, role);
        ASSERT_TRUE(way) << c.operation;
        // Joining both lets one column hold either; a way with a module and a prompt at once
        // fails.
        EXPECT_EQ(way->module.text() + way->prompt, capital ? c.inCapital : c.inCity) << c.operation;
      }
  }
}

TEST_F(TasksFindTest, CoachMatchesBeginWithTheOpponentOfTheTask) {
  AchievementVO task;
  task.subType = 1003;
  // Operation 10000 takes its nation from the third argument, 7, the other two from the task's
  // subType, 1003. Only 10080 sets isBoss.
  for (auto [operation, nation, elite] :
       {std::tuple{10000, Value(7), Value()}, {10070, Value(1003), Value()}, {10080, Value(1003), Value(true)}}) {
    task.operaterType = operation;
    auto way = TasksFind::wayTo(task, {}, 7);
    ASSERT_TRUE(way);
    EXPECT_EQ(way->body["nationId"], nation);
    EXPECT_EQ(way->body["isBoss"], elite);
  }
}

TEST_F(TasksFindTest, SomeTasksCanOnlyBeWaitedFor) {
  EXPECT_TRUE(TasksFind::CanGoTo(1));
  EXPECT_FALSE(TasksFind::CanGoTo(501)) << "a league's cup comes by itself";
  EXPECT_FALSE(TasksFind::CanGoTo(0)) << "there is no such task";
}
