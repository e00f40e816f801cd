/*
 * Saves messages to files in a temporary home folder and reads them back through MessageManager.
 * The path depends on the manager who is logged in and on the other person's id, so a test has to
 * log in before it saves, loads or removes anything. Folders and manager are shared by the whole
 * process; the fixture puts the folders back when it ends.
 */
#include "device/Files.h"
#include "model/Manager.h"
#include "model/MessageManager.h"
#include "model/TestTables.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct MessagesTest : testing::Test {
  TestTables program;
  // This copy is taken before the constructor's body changes the home folder, because members are
  // initialised first.
  const Folders before = folders();
  MessagesTest() {
    // The process id keeps test programs that run at the same time out of each other's files. The
    // folder is removed first in case an earlier run with the same id left one.
    folders().home = testing::TempDir() + "messages-" + std::to_string(getpid());
    files::remove(folders().home);
    logIn(7);
  }
  ~MessagesTest() override {
    files::remove(folders().home);
    folders() = before;
  }
  static void logIn(int64_t id) {
    auto role = make<RoleVO>();
    role->id = id;
    the<Manager>().setManager(role);
  }
  std::string file(const std::string& name) { return folders().home + "/ZantFootball/message/" + name; }
};

MessageManager::Messages written(const std::vector<std::string>& texts) {
  MessageManager::Messages messages;
  for (const auto& text : texts) {
    messages.push_back(make<MailMessageVO>());
    messages.back()->messageBoby = text;
    // The time is fixed so that the file's text can be compared literally.
    messages.back()->sendTime = 1'700'000'000'000;
  }
  return messages;
}

std::vector<std::string> textsOf(const MessageManager::Messages& messages) {
  std::vector<std::string> texts;
  for (const auto& message : messages) texts.push_back(message->messageBoby);
  return texts;
}
}  // namespace

TEST_F(MessagesTest, TheFileIsThatOfOld) {
  MessageManager::saveMessage(9, written({"你好", "a/b"}), true);
  MessageManager::saveMessage(9, written({"在吗"}), false);
  // A record is the sender flag, the time and the text, joined by "/~" and closed by "/&". The
  // second save is appended to the first.
  EXPECT_EQ(files::readText(file("7/9.txt")),
            "1/~1700000000000/~你好/&1/~1700000000000/~a/b/&0/~1700000000000/~在吗/&");
  // This record has neither a text nor its closing mark, so loading must skip it and keep the
  // three before it.
  files::append(file("7/9.txt"), "1/~17000");  // the device stopped
  auto messages = MessageManager::messageLoad(9);
  ASSERT_THAT(textsOf(messages), ElementsAre("你好", "a/b", "在吗"));
  EXPECT_TRUE(messages[0]->isMySend);
  EXPECT_FALSE(messages[2]->isMySend);
  EXPECT_EQ(messages[2]->sendTime, 1'700'000'000'000);
}

TEST_F(MessagesTest, AnyTextComesBackAsItWasWritten) {
  // These texts contain the separators whole, in halves at either end, and once a complete forged
  // record. Each must remain a single message.
  const std::vector<std::string> texts{
      "", "/", "/&", "/~", "a/&1/~5/~forged", "~x", "&x", "x/0/~", "//&//~//0", "http://x/~y", "/0", "a/", "\n"};
  MessageManager::saveMessage(9, written(texts), false);
  EXPECT_EQ(textsOf(MessageManager::messageLoad(9)), texts);
}

TEST_F(MessagesTest, NobodyReadsAnothersMessages) {
  MessageManager::saveMessage(9, written({"secret"}), true);
  logIn(8);
  EXPECT_THAT(MessageManager::messageLoad(9), IsEmpty());
  // Manager 8 removes his own conversation with 9, so the file of manager 7 must survive, as the
  // next lines show.
  MessageManager::removeMessage(9);
  logIn(7);
  EXPECT_THAT(MessageManager::messageLoad(9), testing::SizeIs(1));
  EXPECT_THAT(MessageManager::messageLoad(10), IsEmpty());
  MessageManager::removeMessage(9);
  EXPECT_FALSE(files::exists(file("7/9.txt")));
  // Without a manager there is no folder to write to, so saving throws.
  the<Manager>().setManager(nullptr);
  EXPECT_THROW(MessageManager::saveMessage(9, written({"whose?"}), false), std::exception);
}
