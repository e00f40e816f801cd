#include "quick/QuickTest.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"

struct Kept : BaseMediator {
  explicit Kept(const std::string& stem) : BaseMediator(stem + "Mediator", make<OpenBody>()) {
    keepMode = true;
    inModuleManager = true;
  }
  Ref<BaseView> createView() override { return make<BaseView>(this, make<LayoutSprite>()); }
};

struct RuntimeTest : QuickTest {};

TEST_F(RuntimeTest, AKeptScreenIsHiddenByItsCloseAndComesBackAsItWas) {
  the<Facade>().add(make<Kept>("Kept"));
  auto view = Module::GetView("KeptModule");
  pass(1);
  EXPECT_TRUE(shown(*view));
  EXPECT_TRUE(Module::IsOpenModule("KeptModule"));

  Module::CloseModule("KeptModule");
  EXPECT_FALSE(shown(*view));
  EXPECT_FALSE(Module::IsOpenModule("KeptModule"));

  Module::OpenModule("KeptModule");
  pass(1);
  EXPECT_TRUE(shown(*view));
  EXPECT_EQ(Module::GetView("KeptModule"), view);
}

TEST_F(RuntimeTest, AKeptScreenThatIsClosedOnItsWayOpensAgain) {
  the<Facade>().add(make<Kept>("Kept"));
  pass(0.2);
  Module::CloseModule("KeptModule");
  Module::OpenModule("KeptModule");
  pass(1);
  EXPECT_TRUE(shown(*Module::GetView("KeptModule")));
}

TEST_F(RuntimeTest, AModuleThatNobodyKnowsLeavesTheScreenThatIsThere) {
  the<Facade>().add(make<Kept>("Kept"));
  pass(1);
  Module::OpenModule("NowhereModule");
  pass(1);
  EXPECT_TRUE(shown(*Module::GetView("KeptModule")));
  EXPECT_FALSE(Module::IsOpening());
}

struct Closer : Actor {
  Closer() : Actor("Closer") {}
  std::vector<NotificationInterest> listNotificationInterests() override {
    return {{"closing", handler<&Closer::close>(this)}};
  }
  void close() { the<Facade>().remove("Hearer"); }
};
struct Hearer : Actor {
  Hearer() : Actor("Hearer") {}
  std::vector<NotificationInterest> listNotificationInterests() override {
    return {{"closing", handler<&Hearer::hear>(this)}};
  }
  void hear() { heard = true; }
  bool heard = false;
};

TEST_F(RuntimeTest, WhoeverIsRemovedHearsNothingMore) {
  auto hearer = make<Hearer>();
  the<Facade>().add(make<Closer>());
  the<Facade>().add(hearer);
  Module::SendNotification("closing");
  EXPECT_FALSE(hearer->heard);
}

TEST_F(RuntimeTest, ClosingAllGoesOnPastAScreenThatStays) {
  for (const char* stem : {"First", "Second"}) {
    auto mediator = make<Kept>(stem);
    mediator->isCloseAllModuleWhenOpen = false;
    the<Facade>().add(mediator);
  }
  pass(1);
  Module::CloseAllModules();
  EXPECT_FALSE(Module::IsOpenModule("FirstModule"));
  EXPECT_FALSE(Module::IsOpenModule("SecondModule"));
}

TEST_F(RuntimeTest, WhoeverGoesTakesHisLockAlong) {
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
  Module::EnabledRoot(false, third);
  pass(1);
  EXPECT_FALSE(open()) << "the lock that ran out was another one";
}

TEST_F(RuntimeTest, ThePackThatWasUsedLongestAgoGoesFirst) {
  PackCache cache;
  auto pack = the<SharedPacks>().find("domainLib");
  cache.limit = 2;
  for (const char* name : {"A", "B", "A", "C"}) cache.setCache(name, pack);
  EXPECT_TRUE(cache.find("A"));
  EXPECT_FALSE(cache.find("B"));
  EXPECT_TRUE(cache.find("C"));
}
