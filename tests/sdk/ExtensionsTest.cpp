/*
 * Checks the code that talks to native extensions, with fakes that note each call and give the
 * same result for every function. The tests count calls to show that answers are remembered, and
 * report an event to see how a publisher's login is taken over. The singletons live in the
 * fixture's slots, so what one test sets doesn't reach the next.
 */
#include <gmock/gmock.h>

#include "base/EventLoop.h"
#include "base/Slots.h"
#include "device/DeviceTest.h"
#include "device/Extensions.h"
#include "model/Dynamic.h"
#include "sdk/Stores.h"
#include "sdk/extensions.h"
#include "socket/LastAccount.h"
#include "socket/LoginInfoCache.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/Settings.h"

using testing::ElementsAre;

struct ExtensionsTest : DeviceTest {
  Slots slots;
  std::vector<std::string> calls;

  ExtensionsTest() { the<Defined>() = Defined(Defined::android); }
  void install(const std::string& extension, Value result) {
    the<Extensions>().install(extension, [this, result](const std::string& function, const List&) {
      calls.push_back(function);
      return result;
    });
  }
};

TEST_F(ExtensionsTest, MoreThan1500MegabytesAreLargeOnAndroid) {
  // 1,536,000 kB are exactly 1500 MB and not yet large; 1,537,024 kB are 1501 MB. With 0 no
  // extension is installed.
  for (auto [kilobytes, large] : {std::pair{1'536'000, false}, {1'537'024, true}, {0, false}}) {
    // Clearing drops the remembered answer and the platform with it, so Android is set again
    // below.
    slots.clear();
    calls.clear();
    the<Defined>() = Defined(Defined::android);
    if (kilobytes) install("com.zant.ZantKit", kilobytes);
    EXPECT_EQ(AneToolUtil::isLargeMemory(), large);
    EXPECT_EQ(the<Dynamic>().isLargeMemory, large);
    AneToolUtil::isLargeMemory();
    EXPECT_EQ(calls.size(), kilobytes ? 1 : 0);
  }
}

TEST_F(ExtensionsTest, AnExtensionIsOpenedAndAskedOnce) {
  // Both utilities share one extension, so it is opened and asked once for the two, and the
  // recorder, switched off, adds no call.
  the<Settings>().vibrationExtension = the<Settings>().recorderExtension = "motor";
  install("motor", true);
  VibrateUtil::vibrate();
  VibrateUtil::vibrate();
  RecorderUtil::useExtension(false);
  EXPECT_FALSE(RecorderUtil::isEnabled() || RecorderUtil::startRecord());
  EXPECT_THAT(calls, ElementsAre("initNativeCode", "isSupported", "vibrateDevice", "vibrateDevice"));
}

TEST_F(ExtensionsTest, ThePublishersLoginIsRememberedAndNotLogged) {
  the<Stores>().init();
  // The data holds id, token and channel type, split by "#". The check at the start of each round
  // shows that the two incomplete ones left no account.
  for (const char* data : {"", "id#token", "id#token#3"}) {
    EXPECT_FALSE(the<LoginInfoCache>().loginAccount);
    the<Extensions>().report("JRLogin", {"VRTA_LOGIN_SUCC", 0, data});
    loop.turn();
  }
  EXPECT_EQ(the<Defined>().CHANNEL_TYPE, 3);
  EXPECT_EQ(LastAccount::read()->password, "token");
  EXPECT_THAT(the<Log>().channel(Log::normal), testing::Each(testing::EndsWith("code: VRTA_LOGIN_SUCC")));
}
