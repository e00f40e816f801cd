/*
 * Logs a test client in to a server object within the same test and checks what both sides hold
 * afterwards: team, purse, registration and squad. Tests send commands through the fixture, which
 * stores the replies per command number, and then compare them with the client's models or the
 * server's account. Listeners for messages that the login itself brings must be in place before
 * logging in.
 */
#include "model/Bag.h"
#include "model/Lineup.h"
#include "model/PlayerStatic.h"
#include "model/table/ItemVO.h"
#include "model/wire/RoleDTO.h"
#include "socket/ConnectionTest.h"
#include "standin/Answers.h"

using testing::ElementsAre;
using testing::Gt;
using testing::SizeIs;

// What everyone stands on who builds or tests a screen.
struct StandInTest : ConnectionTest {
  std::map<int, Listener> listeners;
  // Returns the oldest reply in the listener and empties it. Replies that came before the call are
  // not dropped first, so a test which has already heard this command must clear the listener or
  // it gets the stale one. An empty Value means that nothing came back within the 0.1 run.
  Value ask(int command, const Value& data = {}) {
    Listener& listener = hear(command);
    EXPECT_TRUE(login.game.sendDataWithSequence(command, data));
    run(0.1);
    EXPECT_FALSE(login.info.commandMap) << command;
    return listener.heard.empty() ? Value() : std::exchange(listener.heard, {}).front();
  }
  // A std::map keeps its elements where they are when others are added, so the pointer given to
  // the client and the references held by tests stay valid.
  Listener& hear(int command) {
    Listener& listener = listeners[command];
    login.game.addMsgListener(command, handler<&Listener::on>(&listener));
    return listener;
  }
};

TEST_F(StandInTest, AReadyCoachHasATeamThatTheTablesKnow) {
  Listener &role = hear(1002), &bag = hear(2001), &phrases = hear(3300);
  logIn("demo");
  ASSERT_THAT(role.heard, ElementsAre(SizeIs(10)));
  ASSERT_THAT(bag.heard, SizeIs(1));
  EXPECT_THAT(phrases.heard, ElementsAre(SizeIs(8)));
  for (const Value& stack : bag.heard[0].items())
    EXPECT_TRUE(rowBy<&ItemVO::id>(stack.record<MyBagDTO>()->itemXmlId)) << stack.record<MyBagDTO>()->itemXmlId;

  Value lineup = ask(Cmd::GET_CURR_TEAM_FORMATION_INFO);
  the<Lineup>().read(lineup);
  EXPECT_THAT(*the<Lineup>().mainPlayers, SizeIs(11));
  EXPECT_THAT(the<Lineup>().getFightStrength(), Gt(1000));
  int warTeam = the<Manager>().manager()->warTeamId;
  size_t team = ask(Cmd::GET_MY_PLAYER_BY_TEAM, warTeam).size();
  // The team holds the eleven starters, six more, and whoever is in group 2 of the line-up.
  EXPECT_EQ(team, 11 + 6 + lineup[2].size());
  EXPECT_THAT(ask(Cmd::GET_MAIN_STATE), SizeIs(11));
}

TEST_F(StandInTest, WhatIsSpentIsGoneAndWhatIsRefusedBlocksNothing) {
  Listener &shortage = hear(Cmd::DIAMOND_NOT_ENOUGH), &refusal = hear(Cmd::SYSTEM_MSG_AUTO_DISAPPEAR);
  logIn("demo");
  Account& account = server.account("demo");
  double before = the<Manager>().manager()->bindingDiamond();
  // The gift can be taken once: the second request answers false, and the balance below has risen
  // by 20, not 40.
  EXPECT_EQ(ask(Cmd::GET_BINDING_DIAMOND), Value(true));
  EXPECT_EQ(ask(Cmd::GET_BINDING_DIAMOND), Value(false));
  account.pay(ItemVO::GOLD, 800);
  run(0.1);
  EXPECT_EQ(the<Manager>().manager()->bindingDiamond(), before + 20);
  EXPECT_EQ(the<Manager>().manager()->gold(), 256'000);

  // Asks for more than the account holds, so the handler's true does not arrive as an answer.
  // Diamonds and other items are refused through different messages, one for each pass of the
  // loop.
  static const Answers prices{{4711, [](const Value& item, Account& account) {
                                 account.pay(item.toInt(), 1'000'000);
                                 return true;
                               }}};
  for (int item : {ItemVO::DIAMOND, 76001}) EXPECT_EQ(ask(4711, item), Value());
  EXPECT_THAT(shortage.heard, SizeIs(1));
  EXPECT_THAT(refusal.heard, ElementsAre(Value("能量饮料不足")));
}

TEST_F(StandInTest, WhoeverHasRegisteredCreatesHisCoach) {
  Scope scope;
  screens.open.insert("RegisterModule");
  login.accounts.listen("register_connect", scope, [&](auto&) {
    login.accounts.sendData(1008, LoginSocket::registerElement(*login.info.loginAccount));
  });
  login.start("somebody");
  run(1);
  screens.open.clear();
  login.accounts.disconnect();
  login.start("somebody");
  run(1);
  // State 2 holds while the account has no coach and becomes 1 after one is created.
  EXPECT_EQ(login.state, 2);
  auto wish = make<RoleDTO>();
  // The wish still lacks a name here; the same object is completed and sent again.
  EXPECT_EQ(ask(Cmd::CMD_REGISTER_ROLE, wish), Value("请输入教练名字"));
  wish->roleName = "周子墨";
  wish->headImg = 1003;
  ask(Cmd::CMD_REGISTER_ROLE, wish);
  run(1);
  EXPECT_EQ(login.state, 1);
  EXPECT_EQ(the<Manager>().manager()->roleName, "周子墨");
}

TEST_F(StandInTest, TheSquadStaysAsItWasLeft) {
  auto idOf = [](const Value& player) { return player.member("xmlPlayerId").toInt(); };
  Listener& lineups = hear(Cmd::GET_CURR_TEAM_FORMATION_INFO);
  logIn("demo");
  ask(Cmd::DEFAULT_CURR_TEAM_FORMATION_INFO, Value::list({102, 1021}));
  ASSERT_THAT(lineups.heard, SizeIs(1)) << "it is a line-up as any other";
  auto ids = make<List>();
  for (int group : {0, 1})
    for (const Value& player : lineups.heard[0][group].items()) ids->push_back(idOf(player));
  ASSERT_THAT(*ids, SizeIs(19));
  login.game.sendData(Cmd::SAVE_CURR_TEAM_FORMATION_INFO, Value::list({ids, 102, 1021}));
  // The earlier default line-up came in under this command too, and ask would return it instead of
  // the saved one.
  lineups.heard.clear();
  Value kept = ask(Cmd::GET_CURR_TEAM_FORMATION_INFO);
  EXPECT_EQ(kept[3], Value(102));
  EXPECT_EQ(idOf(kept[0][10]), (*ids)[10].toInt());

  int resting = idOf(kept[2][0]), leaving = idOf(kept[2][1]);
  size_t team = ask(Cmd::GET_MY_PLAYER_BY_TEAM, 901017).size(), reserve = ask(Cmd::GET_MY_PLAYER_STORAGE).size();
  ask(Cmd::PLAYER_MOVE_TO_STORAGE, Value::list({resting, true}));
  ask(Cmd::DISMISSAL_PLAYER, Value::list({leaving, false}));
  // One player went to the reserve and one was dismissed: the team loses two, the reserve gains
  // one, and fetching the first back leaves the team one short.
  EXPECT_EQ(ask(Cmd::GET_MY_PLAYER_BY_TEAM, 901017).size(), team - 2);
  EXPECT_EQ(ask(Cmd::GET_MY_PLAYER_STORAGE).size(), reserve + 1);
  ask(Cmd::PLAYER_OUT_STORAGE, resting);
  EXPECT_EQ(ask(Cmd::GET_MY_PLAYER_BY_TEAM, 901017).size(), team - 1);
}
