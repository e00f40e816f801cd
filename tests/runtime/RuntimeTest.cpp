/*
 * Tests how modules open, close and come back, and how notifications, touch locks and the pack
 * cache behave along the way. Most tests add a Kept mediator to the Facade, which is enough to
 * open its screen, let time pass for the opening, and then ask Module for its state. The timing
 * matters in several of them, as a close or an open has to fall into a change that is still under
 * way.
 */
#include "quick/QuickTest.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"

// The smallest screen that is kept after its close. Its view is an empty container, so no layout
// is needed, and the stem "Bag" answers to the name "BagModule".
struct Kept : BaseMediator {
  explicit Kept(const std::string& stem) : BaseMediator({.stem = stem, .keepMode = true}, nullptr) {}
  Ref<BaseView> createView() override { return make<BaseView>(this, make<Container>()); }
};

struct RuntimeTest : QuickTest {};

TEST_F(RuntimeTest, AKeptScreenIsHiddenByItsCloseAndComesBackAsItWas) {
  the<Facade>().add(make<Kept>("Bag"));
  auto view = Module::GetView("BagModule");
  pass(1);
  EXPECT_TRUE(shown(*view));
  EXPECT_TRUE(Module::IsOpenModule("BagModule"));

  Module::CloseModule("BagModule");
  // No time has passed since the close: the view is hidden at once, yet it lives on and is the
  // same object after the next opening.
  EXPECT_FALSE(shown(*view));
  EXPECT_FALSE(Module::IsOpenModule("BagModule"));

  Module::OpenModule("BagModule");
  pass(1);
  EXPECT_TRUE(shown(*view));
  EXPECT_EQ(Module::GetView("BagModule"), view);
}

TEST_F(RuntimeTest, AKeptScreenThatIsClosedOnItsWayOpensAgain) {
  the<Facade>().add(make<Kept>("Bag"));
  pass(0.2);
  Module::CloseModule("BagModule");
  // No frame runs between the close and this open, so nothing left over from the close may hide
  // the screen later.
  Module::OpenModule("BagModule");
  pass(1);
  EXPECT_TRUE(shown(*Module::GetView("BagModule")));
}

TEST_F(RuntimeTest, AScreenThatOpensAgainAsItsFadeEndsStays) {
  Module::RegisterProxy("BagModule");
  the<Facade>().add(make<Kept>("Bag"));
  auto view = Module::GetView("BagModule");
  pass(1);
  view->hideByAnimation();
  // Half a second into the hiding the module is opened again, and the end of the fade must not
  // hide the view after that.
  timers().after(500, scope, [] { Module::OpenModule("BagModule"); });
  pass(1);
  EXPECT_TRUE(shown(*view));
}

TEST_F(RuntimeTest, AModuleThatNobodyKnowsLeavesTheScreenThatIsThere) {
  the<Facade>().add(make<Kept>("Bag"));
  pass(1);
  Module::OpenModule(std::string("NowhereModule"));
  pass(1);
  EXPECT_TRUE(shown(*Module::GetView("BagModule")));
  EXPECT_FALSE(Module::IsOpening());
}

TEST_F(RuntimeTest, AModuleIsStillOpeningWhenAnotherHasOpened) {
  Module::OpenModule("SystemNoticeModule");
  the<Facade>().add(make<Kept>("Bag"));
  // Bag was added second, but the notice is still on its way, so the state may not be cleared by
  // whichever module finishes first.
  EXPECT_TRUE(Module::IsOpening());
  pass(1);
  EXPECT_TRUE(Module::IsOpenModule("SystemNoticeModule"));
  EXPECT_FALSE(Module::IsOpening());
}

constexpr Notification<> closing{"closing"};

struct Closer : Actor {
  Closer() : Actor("Closer") {}
  std::vector<NotificationInterest> listNotificationInterests() override { return {{closing, this, &Closer::close}}; }
  void close() { the<Facade>().remove("Hearer"); }
};
struct Hearer : Actor {
  Hearer() : Actor("Hearer") {}
  std::vector<NotificationInterest> listNotificationInterests() override { return {{closing, this, &Hearer::hear}}; }
  void hear() { heard = true; }
  bool heard = false;
};

TEST_F(RuntimeTest, WhoeverIsRemovedHearsNothingMore) {
  auto hearer = make<Hearer>();
  // Added before the Hearer so that it is called first; the other way round the Hearer would have
  // heard before its removal. The test holds its own reference to read the flag afterwards.
  the<Facade>().add(make<Closer>());
  the<Facade>().add(hearer);
  Module::SendNotification(closing);
  EXPECT_FALSE(hearer->heard);
}

TEST_F(RuntimeTest, AListenerThatThrowsDoesNotSilenceTheOthers) {
  Scope scope;
  bool heard = false;
  Module::Listen(scope, {closing, [] { throw std::runtime_error("broken"); }});
  Module::Listen(scope, {closing, [&] { heard = true; }});
  Module::SendNotification(closing);
  EXPECT_TRUE(heard);
}

TEST_F(RuntimeTest, EveryModuleIsDeclaredOnce) {
  // A count of 0 means a stem without a feature, 2 a duplicate; both fail.
  for (std::string_view stem : moduleStems) EXPECT_EQ(std::ranges::count(features(), stem, &Feature::stem), 1) << stem;
}

TEST_F(RuntimeTest, ClosingAllGoesOnPastAScreenThatStays) {
  for (const char* stem : {"Bag", "Mail"}) {
    auto mediator = make<Kept>(stem);
    // Both screens have to be open together, so the opening of one must not close the other.
    mediator->isCloseAllModuleWhenOpen = false;
    the<Facade>().add(mediator);
  }
  pass(1);
  // A kept screen isn't removed by its close, so the walk has to move on to the next one instead
  // of meeting the same one again.
  Module::CloseAllModules();
  EXPECT_FALSE(Module::IsOpenModule("BagModule"));
  EXPECT_FALSE(Module::IsOpenModule("MailModule"));
}

TEST_F(RuntimeTest, WhoeverGoesTakesHisLockAlong) {
  // The root takes touches only when no lock is left; each scope holds its own.
  auto open = [] { return layers().layerRoot->touchable; };
  Scope first, second;
  Module::EnabledRoot(false, first);
  Module::EnabledRoot(false, second);
  first.end();
  EXPECT_FALSE(open());
  second.end();
  EXPECT_TRUE(open());

  Scope third;
  Module::EnabledRoot(false, third);
  Module::EnabledRootFalseWithTime(500);
  Module::EnabledRoot();  // from anywhere: ends all
  EXPECT_TRUE(open());
  // The 500 ms of the timed lock would run out during the pass below. That lock was ended above,
  // so its time must not open this one.
  Module::EnabledRoot(false, third);
  pass(1);
  EXPECT_FALSE(open()) << "the lock that ran out was another one";
}

TEST_F(RuntimeTest, ThePackThatWasUsedLongestAgoGoesFirst) {
  PackCache cache;
  auto pack = the<SharedPacks>().find("domainLib");
  cache.limit = 2;
  // With room for two, setting A again makes B the oldest, so C pushes out B. One pack serves for
  // all names, as only the names count here.
  for (std::string name : {"A", "B", "A", "C"}) cache.setCache(name, pack);
  EXPECT_TRUE(cache.find(std::string("A")));
  EXPECT_FALSE(cache.find(std::string("B")));
  EXPECT_TRUE(cache.find(std::string("C")));
}
