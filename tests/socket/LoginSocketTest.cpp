/*
 * Covers the step before the game: one XML element goes to the account server behind a four-byte
 * length, and its answer leads on to the game server, to a refusal the screens can handle, or to
 * an alert. The tests swap in bare TcpServers where they need to write damaged or partial bytes,
 * and point login_port at them before login.start().
 */
#include "socket/ConnectionTest.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

struct LoginSocketTest : ConnectionTest {
  LoginSocket& accounts = login.accounts;
};

TEST(AccountRequests, AreOneElementWhateverIsTyped) {
  UserVO account;
  account.username = "d'Arc & <co>";
  account.password = "\"";
  EXPECT_EQ(LoginSocket::loginElement(account, 0),
            "<root cmd='1010' user='d&apos;Arc &amp; &lt;co&gt;' pwd='&quot;' type='0' channelId='null'/>");
  account.channel = "7";
  EXPECT_EQ(LoginSocket::loginElement(account, 3, true),
            "<root cmd='1010' user='d&apos;Arc &amp; &lt;co&gt;' pwd='&quot;' force='true' type='3' channelId='7'/>");
  EXPECT_EQ(LoginSocket::registerElement(account),
            "<root cmd='1008' user='d&apos;Arc &amp; &lt;co&gt;' pwd='&quot;' type='0' />");
}

TEST_F(LoginSocketTest, ARefusalLeavesTheLoginUsable) {
  server.replyAccount(1010, Value::map({{"code", 3100}, {"reason", ""}}));
  login.start("demo");
  run(1);
  ASSERT_THAT(login.accountReplies, SizeIs(1));
  EXPECT_EQ(login.accountReplies[0]["code"].toInt(), 3100);
  EXPECT_EQ(screens.tip, "");
  // Times in milliseconds do not fit into 32 bits, so they are read back as doubles.
  server.replyAccount(1010, Value::map({{"code", 2}, {"now", 1e12}, {"open", 2e12}}));
  // The second attempt uses the connection that the refusal left open.
  accounts.sendData(1010, LoginSocket::loginElement(*login.info.loginAccount, 0, true));
  settle();
  EXPECT_EQ(login.accountReplies[1]["open"].toDouble(), 2e12);
  EXPECT_EQ(server.sent.back().data["force"].toText(), "true");
}

TEST_F(LoginSocketTest, RegistersWhileThatScreenIsOpen) {
  Scope scope;
  screens.open.insert("RegisterModule");
  // With the register screen open, connecting only raises this event and no 1010 goes out; the
  // listener sends the registration.
  accounts.listen("register_connect", scope,
                  [&](auto&) { accounts.sendData(1008, LoginSocket::registerElement(*login.info.loginAccount)); });
  login.start("somebody");
  run(1);
  EXPECT_THAT(sent(), ElementsAre(1008));
  EXPECT_THAT(login.accountReplies, SizeIs(1));
}

TEST_F(LoginSocketTest, NewNamesHaveNoCoachYet) {
  login.start("newcomer");
  run(1);
  EXPECT_EQ(login.state, 2);
}

TEST_F(LoginSocketTest, WhatIsLeftOfADroppedConnectionSpoilsNothing) {
  TcpServer broken;
  Ref<TcpClient> peer;
  broken.onAccept = [&](Ref<TcpClient> client) { peer = client; };
  the<Constants>().login_port = broken.port();
  login.start("demo");
  run(1);
  // Announces 0x40 = 64 bytes and delivers 20. If these stayed in the buffer, the next
  // connection's answer would be taken for the missing rest.
  peer->write(std::string_view("\0\0\0\x40<root cmd='1010' co", 24));
  settle();
  peer->close();
  settle();
  EXPECT_THAT(screens.alerts, ElementsAre(HasSubstr("网络环境不太稳定")));
  screens.alertClosed();
  EXPECT_EQ(screens.backs, 1);
  // Back to the scripted server before the login that must succeed.
  the<Constants>().login_port = server.accountPort();
  logIn();
}

TEST_F(LoginSocketTest, AnswersComeInPiecesOrTogetherOrDamaged) {
  TcpServer plain;
  Ref<TcpClient> peer;
  plain.onAccept = [&](Ref<TcpClient> client) { peer = client; };
  the<Constants>().login_port = plain.port();
  login.start("demo");
  run(1);
  // Each element has 0x1c = 28 bytes, with its length 32, so two make 64. Single and double quotes
  // are both accepted.
  std::string_view two("\0\0\0\x1c<root cmd='1010' code='30'/>\0\0\0\x1c<root cmd=\"1010\" code=\"31\"/>", 64);
  // In steps of 10 the second length begins in the middle of a piece. Two answers come this way
  // and two from the single write below, which gives the 4.
  for (size_t at = 0; at < two.size(); at += 10) {
    peer->write(two.substr(at, 10));
    settle();
  }
  peer->write(two);
  settle();
  EXPECT_THAT(login.accountReplies, SizeIs(4));
  // After an answer the server may hang up without an alert; before one, the same close would
  // raise it.
  peer->close();  // he has his answer
  settle();
  EXPECT_THAT(screens.alerts, testing::IsEmpty());
  login.start("demo");
  run(1);
  // An element that never ends, with a correct length of 5, and a length of -1.
  for (std::string_view bad : {std::string_view("\0\0\0\x05<root", 9), std::string_view("\xFF\xFF\xFF\xFF", 4)}) {
    screens.alerts.clear();
    peer->write(bad);
    settle();
    EXPECT_THAT(screens.alerts, ElementsAre("102 无法连接到服务器！"));
    screens.alertClosed();
    login.start("demo");
    run(1);
  }
}

TEST_F(LoginSocketTest, AnAddressThatCantBeReachedIsTold) {
  server.refuse();
  login.start("demo");
  run(1);
  EXPECT_THAT(screens.alerts, ElementsAre("102 无法连接到服务器！"));
  screens.alertClosed();
  the<Constants>().login_host = "no host";
  login.start("demo");
  // This alert is there without run(): a name that can't be used fails inside start() itself.
  EXPECT_EQ(screens.alerts.back(), "105 错误：连接登录服务器");
}

TEST_F(LoginSocketTest, ASilentServerIsTold) {
  TcpServer silent;
  Ref<TcpClient> peer;
  silent.onAccept = [&](Ref<TcpClient> client) { peer = client; };
  the<Constants>().login_port = silent.port();
  login.start("demo");
  run(1);
  peer->write(std::string_view("\0\0\0\x0F<root cmd='7'/>", 19));  // no answer to anything
  // 14 s after the start the client still waits, at 16 s it has given up. The unrelated message in
  // between must not count as an answer.
  run(13);
  EXPECT_THAT(screens.alerts, testing::IsEmpty());
  EXPECT_NE(screens.tip, "");
  run(2);
  EXPECT_THAT(screens.alerts, ElementsAre("102 无法连接到服务器！"));
  EXPECT_EQ(screens.tip, "");
}
