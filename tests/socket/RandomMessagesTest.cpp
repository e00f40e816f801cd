/*
 * Feeds random frames to a logged-in client while it goes on asking, and checks that it can always
 * be brought back to work and that its memory stops growing. value() builds the data, frame()
 * wraps it, damage() spoils about half, and play() answers each batch as a user would. The test
 * function runs this in three equal parts and measures memory after the first and the last.
 */
#include <malloc.h>

#include <cstdlib>

#include "base/ByteWriter.h"
#include "codec/Amf3.h"
#include "model/wire/MsgPacket.h"
#include "model/wire/RankDataVO.h"
#include "model/wire/RankTypeVO.h"
#include "socket/ConnectionTest.h"
#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

// Messages of every shape, half of them damaged, against a client that goes on playing. FUZZ_ROUNDS=100000 makes a long
// run of it.
struct RandomMessages : ConnectionTest {
  // A fixed seed, so a failing run can be repeated with the same messages.
  std::mt19937 random{20150307};
  Listener anyone;
  int heardRanks = 0, logins = 0;
  void onRanks(std::vector<Ref<RankTypeVO>>) { heardRanks++; }
  void onBoard(Ref<RankDataVO>) { heardRanks++; }

  // Gives 0 to end - 1, so `end` must be above 0.
  int below(int end) { return static_cast<int>(random() % end); }

  Value value(int depth = 0) {
    // From depth 4 on only plain values are drawn; without that limit the nesting might not end.
    switch (below(depth > 3 ? 6 : 10)) {
      case 0:
        return {};
      case 1:
        return below(2) == 0;
      case 2:
        return static_cast<int>(random());
      case 3:
        // Scaled by 2 to the power of -1000 up to 999, which gives tiny numbers and, at the upper
        // end, infinity.
        return std::ldexp(static_cast<double>(random()), below(2000) - 1000);
      case 4:
        // One byte repeated up to 29 times; from 128 on this is no valid UTF-8.
        return std::string(below(30), static_cast<char>(below(256)));
      case 5:
        return Date{static_cast<double>(random())};
      case 6: {
        auto map = make<Map>();
        for (int i = below(5); i > 0; i--) (*map)[std::string(1, static_cast<char>('a' + i))] = value(depth + 1);
        return map;
      }
      case 7: {
        static const char* classes[] = {"RoleVO",       "PropertyUpdatePacket",
                                        "PropertyData", "RankTypeVO",
                                        "RankDataVO",   "MsgPacket",
                                        "PlayerDTO",    "MatchVO",
                                        "RoundVO",      "RankVO"};
        Ref<Record> record = RecordTypes::byClass(classes[below(std::size(classes))])->create();
        // About half of the fields get a value of any kind, whatever type the field has, and the
        // others keep their defaults.
        for (const Field& field : record->fields())
          if (below(2)) field.set(*record, value(depth + 1));
        return record;
      }
      default: {
        auto list = make<List>();
        for (int i = below(6); i > 0; i--) list->push_back(value(depth + 1));
        return list;
      }
    }
  }

  Bytes frame() {
    static const int commands[] = {1000, 1001, 1002, 1006, 1009, 1100, 1101, 1901, 1902, 1903, 4711};
    int command = below(300) ? commands[below(std::size(commands))] : 1008;  // it leads elsewhere
    auto list = make<List>();
    // One to three messages that share the command of the header.
    for (int i = below(3); i >= 0; i--) {
      auto packet = make<MsgPacket>();
      packet->commandId = command;
      packet->data = value();
      list->push_back(packet);
    }
    Bytes body = amf3::encode(list), frame;
    ByteWriter writer(frame);
    // Three quarters carry sequence 0, the rest 0 to 9, so now and then one hits the number of an
    // open request.
    for (int number : {static_cast<int>(body.size()), command, below(4) ? 0 : below(10)}) writer.writeInt(number);
    writer.writeBytes(body);
    return frame;
  }

  void damage(Bytes& frame) {
    // A shortened frame makes the client take the start of the next frame for the missing rest.
    if (below(200) == 0) frame.resize(below(static_cast<int>(frame.size())));
    for (int i = below(4); i >= 0 && frame.size() > 12; i--) {
      int first = below(200) ? 12 : 0;  // seldom the header: that mostly ends the connection
      frame[first + below(static_cast<int>(frame.size()) - first)] = static_cast<uint8_t>(random());
    }
  }

  // Asks something as a feature would, with the patience of a user; in the end it must be possible to log in again.
  void play() {
    GameSocket& game = login.game;
    if (game.connected() && game.sendDataWithSequence(1903)) run(0.1);
    // commandMap is set as long as a request is unanswered; up to four resends follow before the
    // play gives up.
    for (int i = 0; i < 4 && game.connected() && login.info.commandMap; i++) {
      game.readyToReSend();
      run(0.1);
    }
    if (login.info.commandMap) game.loginError("已到达重发上限，取消重发");
    // The callback is taken out before it is called, because closing one dialog may already put up
    // the next.
    for (int i = 0; i < 3 && screens.alertClosed; i++) std::exchange(screens.alertClosed, {})();
    if (game.connected()) return;
    the<Dynamic>().isLogin = false;
    logins++;
    logIn();
    // A fresh login must accept a request and get it answered, whatever came before. A failure
    // leaves only this method, so the caller has to look for it.
    ASSERT_TRUE(game.sendDataWithSequence(1903));
    run(0.1);
    ASSERT_FALSE(login.info.commandMap);
  }

  size_t allocated() {
    // What the test itself has recorded is thrown away first, so that only the client's memory
    // counts.
    server.sent.clear();
    anyone.heard.clear();
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
  }
};

TEST_F(RandomMessages, NeitherStopNorFillTheClient) {
  onError([](const ErrorReport&) {});
  login.game.addMsgListener(1901, handler<&RandomMessages::onRanks>(this));
  login.game.addMsgListener(1902, handler<&RandomMessages::onBoard>(this));
  login.game.addMsgListener(1903, handler<&Listener::on>(&anyone));
  logIn();
  const char* asked = std::getenv("FUZZ_ROUNDS");
  // By default 300 rounds, 100 in each part with 20 messages a round; a value that is no number
  // gives 0.
  int rounds = asked ? std::atoi(asked) : 300;
  size_t before = 0;
  for (int third = 1; third <= 3; third++) {
    for (int round = 0; round < rounds / 3; round++) {
      for (int i = 0; i < 20; i++) {
        Bytes message = frame();
        if (below(2)) damage(message);
        server.write(message);
      }
      settle();
      play();
      if (HasFatalFailure()) return;
    }
    // Measured after a part has run, so that what is allocated once and then kept does not count
    // as growth.
    if (third == 1) before = allocated();
  }
  // The other two parts together may add less than 4 MiB.
  EXPECT_LT(allocated(), before + (4 << 20));
  // Shows that some messages got through to the listeners and that some connections ended;
  // otherwise the run would have tested little.
  EXPECT_GT(heardRanks, 0);
  EXPECT_GT(logins, 0);
  onError({});
}
