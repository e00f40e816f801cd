/*
 * Plays a client against a scripted server on a clock that the tests turn, and checks what goes
 * over the wire, what the screens show and what listeners hear. A test usually logs in, scripts
 * the server with silence, reply or push, acts on `game`, and lets time pass with run() or
 * settle(). sent() gives the commands since its last call and leaves out heart beats, while
 * server.sent keeps those too, so indexes into the two differ. Answers to 1901 gather in `ranks`,
 * which the fixture binds before any test body runs.
 */
#include "base/ByteWriter.h"
#include "codec/Amf3.h"
#include "model/wire/MsgPacket.h"
#include "model/wire/UserVO.h"
#include "socket/ConnectionTest.h"

using testing::AnyOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Le;
using testing::Not;
using testing::SizeIs;

struct GameSocketTest : ConnectionTest {
  GameSocket& game = login.game;
  Listener ranks;
  GameSocketTest() { game.addMsgListener(1901, handler<&Listener::on>(&ranks)); }
};

TEST_F(GameSocketTest, LogsInAndTellsNobodyTheSecrets) {
  Log::Lines lines;
  // Takes over the log from here on, so that what is checked at the end is what a collector would
  // get.
  the<Log>().handOverTo([&](Log::Lines more) { lines.insert(lines.end(), more.begin(), more.end()); });
  login.start("demo", "it's <a> secret & \"more\"");
  EXPECT_EQ(screens.tip, "连接帐号服务器...");
  run(0.15);
  EXPECT_EQ(screens.tip, "连接游戏服务器...");
  run(1);
  EXPECT_THAT(sent(), ElementsAre(1010, 1000, 1002));
  // The password travels inside an XML attribute, so quotes, brackets and ampersand must survive
  // escaping and reading back.
  EXPECT_EQ(server.sent[0].data["pwd"].toText(), "it's <a> secret & \"more\"");
  EXPECT_EQ(server.sent[1].data.record<UserVO>()->authCode, "code of demo");
  EXPECT_EQ(server.sent[2].command, Cmd::CMD_HEART_BEAT);
  EXPECT_EQ(the<Manager>().manager()->roleLevel, 10);
  EXPECT_FALSE(login.accounts.connected());

  server.account("demo").moveTo("A1");
  run(1);
  the<Log>().flush();
  EXPECT_THAT(lines, Not(IsEmpty()));
  // The apostrophe goes out as &apos;, so a logged request would show the escaped spelling; both
  // forms are searched for.
  EXPECT_THAT(lines, Each(Not(AnyOf(HasSubstr("it&apos;s"), HasSubstr("it's"), HasSubstr("code of")))));
}

TEST_F(GameSocketTest, WithoutAnAccountServerACodeOfOurOwnGoesOut) {
  the<Dynamic>().useAccountServer = false;
  // connect() is called directly, past the account step, so the port and the account have to be
  // filled in by hand.
  the<Constants>().port = server.gamePort();
  login.info.loginAccount = make<UserVO>();
  login.info.loginAccount->username = "demo";
  game.connect();
  run(1);
  ASSERT_THAT(sent(), ElementsAre(1000, 1002));
  EXPECT_EQ(server.sent[0].data.record<UserVO>()->authCode, the<Settings>().loginCode);
}

TEST_F(GameSocketTest, TheHeartBeatIsFourteenBytes) {
  // A bare TcpServer keeps the raw bytes, which the scripted server would already have decoded.
  TcpServer plain;
  Ref<TcpClient> peer;
  plain.onAccept = [&](Ref<TcpClient> client) { peer = client; };
  the<Constants>().host = "localhost";
  the<Constants>().port = plain.port();
  login.scope.end();  // nobody logs in
  game.connect();
  run(0.05);
  std::string greeting = "hvx_l7_forward\r\nHost:localhost:" + std::to_string(plain.port()) + "\r\n\r\n";
  EXPECT_EQ(std::string(peer->received.begin(), peer->received.end()), greeting);
  peer->received.clear();
  game.startHeartBeat();
  settle();
  // Three big-endian ints and a body: length 2, command 3 * 256 + 0xE9 = 1001, sequence 0, then 6,
  // 1, which is AMF3 for an empty string. That makes 12 + 2 = 14 bytes.
  EXPECT_EQ(peer->received, (Bytes{0, 0, 0, 2, 0, 0, 3, 0xE9, 0, 0, 0, 0, 6, 1}));
  EXPECT_TRUE(logged("SOCKET_SEND: 1001:null, _sequence:0 ##CMD_HEART_BEAT", Log::socket));
  run(600);
  // Exactly one more beat falls into these 600 seconds: 2 * 14 = 28.
  EXPECT_EQ(peer->received.size(), 28);
}

TEST_F(GameSocketTest, OneRequestAtATimeAndItsAnswerOnlyOnce) {
  logIn();
  sent();
  server.silence(1901);
  EXPECT_TRUE(game.sendDataWithSequence(1901, 7));
  EXPECT_FALSE(game.sendDataWithSequence(1902));
  run(9);
  // From now on each 1901 is answered. The first one stays unanswered, so the lock still holds and
  // only a resend can release it.
  server.reply(1901, "board");
  game.readyToReSend();
  game.readyToReSend();  // an impatient user: two answers will come
  run(1);
  ASSERT_THAT(sent(), ElementsAre(1901, 1901, 1901));
  // A resend keeps its number. That is how the second of the two answers is known as a repeat and
  // kept from the listener.
  EXPECT_EQ(server.sent.back().sequence, 2);  // the role data was 1
  EXPECT_EQ(server.sent.back().data, Value(7));
  EXPECT_THAT(ranks.heard, ElementsAre(Value("board")));

  // Asking from inside a listener must work, so the lock has to be released before the answer is
  // handed out. The two requests take the numbers 3 and 4.
  ranks.also = [&](const Value&) { EXPECT_TRUE(game.sendDataWithSequence(1903)); };
  EXPECT_TRUE(game.sendDataWithSequence(1901));
  run(1);
  EXPECT_EQ(server.sent.back().sequence, 4);
}

// With 1901 unanswered, request() keeps one further request and shows the wait, where
// sendDataWithSequence() would refuse. The cases act between the holding and the answer to 1901,
// and `goesOut` tells whether the held request outlives that.
TEST_F(GameSocketTest, OneRequestIsHeldBehindOneThatNobodyWaitsFor) {
  struct Case {
    const char* name;
    std::function<void()> meanwhile;
    bool goesOut;
  } cases[] = {
      {"nothing happens", [] {}, true},
      {"another screen closes", [&] { game.forgetHeld("other"); }, true},
      {"a message ends the wait",
       [&] {
         screens.hideWaiting();
         server.push(1901, "news");
       },
       true},
      {"its screen closes", [&] { game.forgetHeld("shop"); }, false},
      {"all is refused", [&] { game.clearSequence(); }, false},
  };
  logIn();
  // The answer takes 2000 ms: after run(1) 1901 is still open and nothing else may have left, and
  // after run(2) more, at 3 s, a held 1902 has gone out and been answered.
  server.reply(1901, "board", 2000);
  server.reply(1902, "bought");
  for (auto& [name, meanwhile, goesOut] : cases) {
    SCOPED_TRACE(name);
    sent();
    game.sendDataWithSequence(1901);
    EXPECT_TRUE(game.request(1902, 7, "shop"));
    // There is room for one held request. The second is turned down and must not replace the
    // first, which is why 7 and not 8 is looked for below.
    EXPECT_FALSE(game.request(1902, 8, "shop"));
    meanwhile();
    run(1);
    EXPECT_THAT(sent(), ElementsAre(1901));
    // Dropping the held request takes the wait down with it. In the case where a message ended the
    // wait, it has to be up again by now.
    EXPECT_EQ(screens.waiting, goesOut);
    run(2);
    EXPECT_THAT(sent(), SizeIs(goesOut ? 1 : 0));
    EXPECT_EQ(server.sent.back().data == Value(7), goesOut);
    EXPECT_FALSE(screens.waiting);
  }
}

TEST_F(GameSocketTest, WhatIsHeldLocksNoMatch) {
  logIn();
  server.silence(1901);
  game.sendDataWithSequence(1901);
  game.request(1902);
  screens.hideWaiting();  // a match does as it begins
  the<Dynamic>().inMatch = true;
  // Outside a match an incoming message brings the wait back while a request is held; here it
  // would cover the match.
  server.push(1903, "news");
  run(1);
  EXPECT_FALSE(screens.waiting);
}

TEST_F(GameSocketTest, NoRequestIsHeldBehindAWait) {
  logIn();
  server.reply(1901, "board", 1000);
  game.request(1901);
  screens.hideWaiting();  // any system message does
  // The open request already shows a wait of its own, so a further one is refused instead of held,
  // but the hidden wait comes back until the answer arrives.
  EXPECT_FALSE(game.request(1901));
  EXPECT_TRUE(screens.waiting);
  run(2);
  EXPECT_FALSE(screens.waiting);
  game.sendDataWithSequence(1901);
  screens.showWaiting();  // a wait of the sender's own
  EXPECT_FALSE(game.request(1901));
  run(2);
  // One answer for each of the two requests that went out; the refused ones were never sent later.
  EXPECT_THAT(ranks.heard, SizeIs(2));
}

TEST_F(GameSocketTest, AnAnswerFromBeforeAResetBlocksNothing) {
  logIn();
  // Each answer needs 5 s. The first two rounds run 6 s and get theirs, the third only 1 s, so its
  // answer is still under way at the reset.
  server.reply(1901, "late", 5000);
  for (int i = 0; i < 3; i++) {
    game.sendDataWithSequence(1901);
    run(i < 2 ? 6 : 1);
  }
  game.clearSequence();
  // The new answer takes 6 s and the old one is due in 4, so the old one comes first, while the
  // new request is waiting.
  server.reply(1901, "new", 6000);
  game.sendDataWithSequence(1901);
  run(7);
  EXPECT_THAT(ranks.heard, ElementsAre(Value("late"), Value("late"), Value("late"), Value("new")));
  server.reply(1901, "new");
  for (int i = 0; i < 3; i++) {
    // Later requests must be accepted and answered as usual, which brings the count to 4 + 3 = 7.
    EXPECT_TRUE(game.sendDataWithSequence(1901));
    run(1);
  }
  EXPECT_THAT(ranks.heard, SizeIs(7));
}

TEST_F(GameSocketTest, ComesBackAfterALossAndAsksAgain) {
  logIn();
  server.silence(1901);
  game.sendDataWithSequence(1901);
  run(1);
  // Without this answer no reconnection counts as complete, so the delay goes on growing: 5, then
  // 3, 6, 9 and 12 seconds more each time.
  server.silence(Cmd::CMD_LOGIN_RECONNECT);
  for (int delay : {5, 8, 14, 23, 35}) {
    server.drop();
    settle();
    EXPECT_EQ(screens.tip, "网络已异常，" + std::to_string(delay) + " 秒后重连游戏服务器...");
    run(delay - 0.1);
    EXPECT_FALSE(game.connected()) << delay;
    // The last connection is kept, and its login request must have left before sent() is emptied
    // below; otherwise it would show up beside 1901.
    run(delay == 35 ? 0.3 : 0.15);  // lost again before it could log in
    EXPECT_TRUE(game.connected()) << delay;
  }
  sent();
  server.reply(1901, "board");
  server.push(Cmd::CMD_LOGIN_RECONNECT, 1);
  run(1);
  // The unanswered request goes out again by itself once the reconnection is confirmed; nobody
  // calls readyToReSend().
  EXPECT_THAT(sent(), ElementsAre(1901));
  EXPECT_THAT(ranks.heard, ElementsAre(Value("board")));
  server.drop();
  settle();
  // A confirmed reconnection sets the delay back to the first step.
  EXPECT_THAT(screens.tip, HasSubstr("，5 秒"));
  EXPECT_THAT(screens.alerts, IsEmpty());
}

TEST_F(GameSocketTest, WhatIsSentDuringABreakFollowsTheReconnection) {
  logIn();
  server.silence(Cmd::CMD_LOGIN_RECONNECT);
  server.drop();
  settle();
  sent();
  auto account = make<UserVO>();
  account->username = "now";
  EXPECT_TRUE(game.sendData(1903, account));
  // The record is changed after sending. What counts is its content at the time of the call, even
  // though it waits in a queue.
  account->username = "later";
  EXPECT_TRUE(game.sendDataWithSequence(1901, 7));
  // A break does not lift the rule of one open request: 1901 is still unanswered.
  EXPECT_FALSE(game.sendDataWithSequence(1902));
  run(5.5);
  EXPECT_TRUE(game.connected());
  EXPECT_TRUE(game.sendData(1904));
  EXPECT_THAT(sent(), ElementsAre(Cmd::CMD_LOGIN_RECONNECT));  // the rest waits for its answer
  server.push(Cmd::CMD_LOGIN_RECONNECT, 1);
  run(1);
  // The numbered request goes ahead of the queue although 1903 was given first; the rest keeps its
  // order.
  EXPECT_THAT(sent(), ElementsAre(1901, 1903, 1904));
  // Counted from the end, 1901, 1903 and 1904 are followed by one entry that sent() leaves out.
  EXPECT_EQ(server.sent[server.sent.size() - 4].data, Value(7));
  EXPECT_EQ(server.sent[server.sent.size() - 3].data.record<UserVO>()->username, "now");

  server.drop();
  settle();
  game.sendData(1903);
  // close() drops what is queued, so the next login must not deliver it.
  game.close();
  logIn();
  EXPECT_THAT(sent(), Not(Contains(1903)));
}

TEST_F(GameSocketTest, WhatEndsTheWaitForAReconnectEndsItForGood) {
  struct Case {
    const char* name;
    std::function<void()> act;
  } cases[] = {
      {"a refused attempt",
       [&] {
         server.refuse();
         // Just past the first delay of 5 s, so that the attempt has been made and refused.
         run(5.1);
       }},
      {"another login", [&] { game.connect(); }},
      {"closing", [&] { game.close(); }},
  };
  for (auto& [name, act] : cases) {
    SCOPED_TRACE(name);
    logIn();
    server.drop();
    settle();
    screens.alerts.clear();
    act();
    if (!screens.alerts.empty()) {
      int backs = screens.backs;
      EXPECT_FALSE(game.sendData(1001));  // nothing goes out under the dialog
      screens.alertClosed();
      EXPECT_EQ(screens.backs, backs + 1);
    }
    int type = login.info.connectType;
    // Well beyond the first delay, so a retry left over from before would have come due by now.
    run(30);
    EXPECT_EQ(login.info.connectType, type);
    EXPECT_THAT(screens.alerts, SizeIs(Le(1u)));
    game.close();
  }
}

TEST_F(GameSocketTest, AnErrorThatCantBeMendedLeadsBackToTheLogin) {
  logIn();
  server.push(Cmd::CMD_LONG_DISTANCE_LOGIN, "在别处登录");
  settle();
  game.loginError("another");  // only logged while the first is shown
  EXPECT_THAT(screens.alerts, ElementsAre("在别处登录"));
  screens.alertClosed();
  EXPECT_EQ(screens.backs, 1);
  EXPECT_FALSE(game.connected());
  // With the login screen already open, closing the dialog has nowhere to lead back to, and
  // `backs` stays at 1.
  screens.open.insert("LoginModule");
  the<Dynamic>().isLogin = false;
  logIn();
  // A drop while isLogin is false brings the dialog at once instead of the countdown to a
  // reconnection.
  the<Dynamic>().isLogin = false;
  server.drop();
  settle();
  EXPECT_THAT(screens.alerts.back(), HasSubstr("网络环境不太稳定"));
  screens.alertClosed();
  EXPECT_EQ(screens.backs, 1);
}

TEST_F(GameSocketTest, MovesToAnotherServer) {
  logIn();
  server.account("demo").moveTo("A1");
  run(1);
  EXPECT_THAT(sent(), ElementsAre(1010, 1000, 1002, 1009, 1100));
  EXPECT_EQ(the<Constants>().port, server.gamePort(1));
  EXPECT_EQ(the<Manager>().manager()->thisServer, "A1");
  // Numbering starts over with the new server; going on from the first one would give 2.
  EXPECT_EQ(server.sent.back().sequence, 1);
}

TEST_F(GameSocketTest, UpdatesTheManagerByFieldNames) {
  logIn();
  auto packet = make<PropertyUpdatePacket>();
  // item1000 is read back through gold(), an unknown name is passed over without a bug report, and
  // the number 3 becomes the text "3" in a text field.
  for (auto [name, value] : {std::pair{"item1000", 5000}, {"nonsense", 1}, {"roleLevel", 9}, {"thisServerName", 3}}) {
    auto change = make<PropertyData>();
    change->name = name;
    change->value = value;
    packet->propertyDatas.push_back(change);
  }
  server.push(Cmd::CMD_MANAGER_UPDATE_MANAGER, packet);
  settle();
  auto role = the<Manager>().manager();
  EXPECT_EQ(role->gold(), 5000);
  EXPECT_EQ(role->roleLevel, 9);
  EXPECT_EQ(role->thisServerName, "3");
  EXPECT_THAT(screens.bugs, IsEmpty());
}

namespace {
Value message(int command, Value data) {
  auto packet = make<MsgPacket>();
  packet->commandId = command;
  packet->data = std::move(data);
  return packet;
}
// Builds a frame as the server sends it: body length without the header, command, sequence, body.
// The command in the header is 1901 whatever the messages inside carry, so a body of 4 bytes makes
// a frame of 16.
Bytes frameOf(const Bytes& body, int sequence = 0) {
  Bytes frame;
  ByteWriter writer(frame);
  for (int number : {static_cast<int>(body.size()), 1901, sequence}) writer.writeInt(number);
  writer.writeBytes(body);
  return frame;
}
}  // namespace

TEST_F(GameSocketTest, ABrokenMessageHarmsNoOther) {
  logIn();
  Bytes good = frameOf(amf3::encode(Value::list({message(1901, "good")})));
  struct Case {
    const char* name;
    Bytes frame;
    size_t bugs;
  } cases[] = {
      {"data of another shape", frameOf(amf3::encode(Value::list({message(1101, "x"), message(1901, "skipped")}))), 1},
      {"an element that is no message", frameOf(amf3::encode(Value::list({1}))), 1},
      {"a body that ends too early", frameOf({9, 0x7F, 1, 4}), 1},
      {"no body", frameOf({}), 0},
      {"no list", frameOf(amf3::encode("text")), 0},
      {"nobody listens to the first", frameOf(amf3::encode(Value::list({message(4711, 1), message(1901, 2)}))), 0},
  };
  for (auto& [name, frame, bugs] : cases) {
    SCOPED_TRACE(name);
    ranks.heard.clear();
    screens.bugs.clear();
    screens.waitingHidden = 0;
    // Both frames go out in one write, so the end of the first must be found by its length even if
    // its body can't be read.
    Bytes both = frame;
    both.insert(both.end(), good.begin(), good.end());
    server.write(both);
    settle();
    EXPECT_EQ(screens.bugs.size(), bugs);
    // A reported frame also takes the wait down, once, since its answer will not come in any other
    // form.
    EXPECT_EQ(screens.waitingHidden, bugs);
    ASSERT_THAT(ranks.heard, Not(IsEmpty()));
    EXPECT_EQ(ranks.heard.back(), Value("good"));
    EXPECT_THAT(ranks.heard, Not(Contains(Value("skipped"))));
  }
  for (uint8_t byte : good) {  // a slow line
    server.write({&byte, 1});
    settle();
  }
  EXPECT_EQ(ranks.heard.back(), Value("good"));
  EXPECT_THAT(screens.alerts, IsEmpty());
}

TEST_F(GameSocketTest, AnAnswerThatCantBeReadIsStillAnAnswer) {
  logIn();
  server.silence(1901);
  game.sendDataWithSequence(1901);
  run(1);
  // Sequence 2 belongs to the open request, as the role data took 1. The header alone has to
  // release the lock, or the user could ask nothing more.
  server.write(frameOf({9, 0x7F, 1, 4}, 2));
  settle();
  EXPECT_TRUE(game.sendDataWithSequence(1902));
}

TEST_F(GameSocketTest, ImpossibleLengthsEndTheConnection) {
  // A negative length and one of a gigabyte: waiting for such a body would leave the client
  // hanging, so both count as a lost connection.
  for (int length : {-1, 1 << 30}) {
    screens.alerts.clear();
    logIn();
    Bytes frame;
    ByteWriter writer(frame);
    for (int number : {length, 1901, 0, 0}) writer.writeInt(number);
    server.write(frame);
    settle();
    EXPECT_THAT(screens.alerts, ElementsAre("202 无法连接到服务！"));
    EXPECT_FALSE(game.connected());
    screens.alertClosed();
  }
}
