/*
 * Checks the order in which listeners are called, and what happens when they come, go or die
 * during a dispatch. Each Feature adds its letter to `calls`, so one string shows who was called
 * and when.
 */
#include <gmock/gmock.h>

#include "socket/MsgDispatcher.h"
#include "socket/Program.h"

using testing::Test;

namespace {
std::string calls;

// Shared ownership lets a dispatch keep a listener alive while it runs; a Feature on the stack has
// no such owner. The destructor changes the name, so a late call would not pass for a proper one.
struct Feature : std::enable_shared_from_this<Feature> {
  explicit Feature(char name) : name(name) {}
  ~Feature() { name = '!'; }
  void on(const Value& data) {
    calls += name;
    if (then) then(data);
  }
  void onOther() { calls += 'o'; }
  char name;
  std::function<void(const Value&)> then;
};
}  // namespace

struct MsgDispatcherTest : Test {
  Program program;
  MsgDispatcher dispatcher;
  MsgDispatcherTest() { calls.clear(); }
  void bind(Feature& feature, int priority = 0) {
    dispatcher.addMsgListener(7, handler<&Feature::on>(&feature), priority);
  }
};

TEST_F(MsgDispatcherTest, CallsByPriorityThenByAge) {
  Feature a('a'), b('b'), c('c'), d('d'), e('e');
  bind(a, 5);
  bind(b);
  bind(c);
  bind(d, 3);
  bind(e, 7);
  bind(c, 9);  // bound already: the earlier place holds
  EXPECT_TRUE(dispatcher.dispatchMsg(7, {}));
  // Priorities 7, 5, 3, then b and c at 0 in order of binding. Had the second binding of c
  // counted, c would lead with 9.
  EXPECT_EQ(calls, "eadbc");
  for (Feature* feature : {&a, &b, &c, &d, &e}) dispatcher.removeMsgListener(7, handler<&Feature::on>(feature));
  // Nothing was ever bound to 8; removing from it must do no harm.
  dispatcher.removeMsgListener(8, handler<&Feature::on>(&a));
  EXPECT_FALSE(dispatcher.dispatchMsg(7, {}));
}

TEST_F(MsgDispatcherTest, WhoeverListenedAtTheStartIsCalledAlive) {
  auto first = make<Feature>('1'), second = make<Feature>('2');
  Feature late('l'), plain('p');
  bind(*first);
  bind(*second);
  bind(plain);
  // Runs in the middle of the dispatch and drops the last outside references, including the one to
  // the Feature whose function is running.
  first->then = [&](const Value&) {
    bind(late);
    dispatcher.removeMsgListener(7, handler<&Feature::on>(second.get()));
    dispatcher.removeMsgListener(7, handler<&Feature::on>(&plain));
    second.reset();
    first.reset();
  };
  dispatcher.dispatchMsg(7, {});
  // `second` is removed and released, yet was listening when the dispatch began and can be held,
  // so it is still called; `late` has to wait for the next one.
  EXPECT_EQ(calls, "12");  // `plain` has no owner to hold it, so it may be gone
  calls.clear();
  dispatcher.dispatchMsg(7, {});  // `first` has died bound
  EXPECT_EQ(calls, "l");
}

TEST_F(MsgDispatcherTest, OneDispatchMayLeadToAnother) {
  Feature outer('1'), inner('2');
  bind(outer);
  dispatcher.addMsgListener(8, handler<&Feature::on>(&inner));
  dispatcher.addMsgListener(8, handler<&Feature::onOther>(&inner));
  outer.then = [&](const Value& data) { dispatcher.dispatchMsg(8, data); };
  inner.then = [&](const Value& data) { EXPECT_EQ(data, Value(4)); };
  dispatcher.dispatchMsg(7, 4);
  // The inner dispatch finishes both of its listeners before the outer one returns.
  EXPECT_EQ(calls, "12o");
}
