/*
 * Feeds chat batches through the socket's dispatch and checks what the world chat keeps: its
 * lines, the news flag and the free messages left. The fixture logs in manager 7 first, since
 * whose line came last decides the flag.
 */
#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/commands/ChatCmd.h"
#include "module/chat/WorldChat.h"
#include "quick/QuickTest.h"
#include "runtime/Module.h"

struct ChatTest : QuickTest {
  static constexpr int me = 7, other = 8, system = 0;

  ChatTest() {
    auto role = make<RoleVO>();
    role->id = me;
    the<Manager>().setManager(role);
    Module::RegisterProxy("ChatModule");
  }
  // Sends one batch with a line per speaker. The texts count on across calls, so a text tells
  // which line of the whole test it was.
  void hear(std::vector<int> speakers) {
    auto lines = make<List>();
    for (int speaker : speakers) {
      auto line = make<ChatVO>();
      line->roleId = speaker;
      line->msg = std::to_string(++said);
      lines->push_back(line);
    }
    the<GameSocket>().dispatchMsg(ChatCmd::UPDATE_CHAT_MSG, lines);
  }
  int said = 0;
};

TEST_F(ChatTest, OnlyTheLastFiftyLinesStay) {
  for (int i = 0; i < 49; i++) hear({other});
  // 49 + 3 = 52 lines have come, so the first two must go and the oldest left is "3".
  hear({other, me, other});
  const auto& lines = *the<WorldChat>().lines;
  ASSERT_EQ(lines.size(), 50u);
  EXPECT_EQ(lines.front()->msg, "3");
  EXPECT_EQ(lines.back()->msg, "52");
}

TEST_F(ChatTest, WhoeverSpokeLastDecidesWhetherThereIsNews) {
  // The cases build on each other: the empty batch keeps the true that the case before it left.
  const std::pair<std::vector<int>, bool> cases[] = {
      {{other, me}, false}, {{me, other}, true}, {{}, true}, {{me}, false}, {{system}, true}};
  for (const auto& [speakers, news] : cases) {
    hear(speakers);
    EXPECT_EQ(the<WorldChat>().hasNew, news) << said;
  }
}

TEST_F(ChatTest, AnotherManagerHearsNothingOfThat) {
  hear({other});
  the<GameSocket>().dispatchMsg(Cmd::GET_TODAY_LEFT_COUNT, Value::list({5, 3}));
  EXPECT_EQ(the<WorldChat>().freeLeft, 3);
  auto next = make<RoleVO>();
  next->id = other;
  the<Manager>().setManager(next);
  EXPECT_TRUE(the<WorldChat>().lines->empty());
  EXPECT_EQ(the<WorldChat>().freeLeft, 0);
}
