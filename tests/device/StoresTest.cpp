/*
 * Checks that settings and secrets survive from one store object to the next, and that damaged or
 * unreachable files cost no more than their own content. Most tests write through short-lived
 * stores, spoil the files under root + "/storage" directly, and then read through a new store.
 * Scopes and temporaries matter here, because the end of a store is also a moment of writing.
 */
#include <sys/stat.h>

#include "device/DeviceTest.h"
#include "device/LocalStore.h"
#include "device/SecretStore.h"

using testing::HasSubstr;
using testing::Not;
using StoresTest = DeviceTest;

TEST_F(StoresTest, SettingsOutliveTheRun) {
  {
    LocalStore store("myApp");
    store.set("musicOn", false);
    store.set("port", 9301);
    store.set("dailyTip", Value::map({{"1000", "3_7"}}));
    store.set("gone", 1);
    store.erase("gone");
    EXPECT_EQ(LocalStore("myApp").get("port"), Value(9301)) << "one name is one store";
    (**store.get("dailyTip").get<Ref<Map>>())["1003"] = "3_8";
    // The map was changed in place, without a call of set, and "1003" must still reach the file.
    store.flush();
    store.set("host", "中");  // written when the last holder goes
  }
  LocalStore store("myApp");
  EXPECT_EQ(store.get("musicOn"), Value(false));
  EXPECT_EQ(store.get("port"), Value(9301));
  EXPECT_EQ(store.get("dailyTip")["1003"], Value("3_8"));
  EXPECT_EQ(store.get("host"), Value("中"));
  EXPECT_TRUE(store.get("gone").isNull());
}

TEST_F(StoresTest, ADamagedFileIsEmptyAndANameIsNoPath) {
  {
    LocalStore store("../../a");
    store.set("x", 1);
  }
  EXPECT_FALSE(files::exists(root + "/a.json"));
  // Each slash of the name becomes %2F, so "../../a" stays one file name inside the stores folder.
  std::string file = root + "/storage/stores/..%2F..%2Fa.json";
  ASSERT_TRUE(files::exists(file));
  // Nothing, a cut-off object, a list where a map is expected, and bytes that are no JSON: each
  // must read as an empty store, without throwing.
  for (auto content : {"", "{\"x\": 1", "[1]", "\x01\x02"}) {
    files::write(file, content);
    EXPECT_TRUE(LocalStore("../../a").get("x").isNull()) << content;
  }
}

TEST_F(StoresTest, SecretsAreNeverInTheClear) {
  SecretStore().set("myApp password", "geheim中");
  SecretStore().set("token", "t0ken");
  SecretStore().erase("token");
  EXPECT_EQ(SecretStore().get("myApp password"), "geheim中");
  EXPECT_EQ(SecretStore().get("token"), "");

  for (auto& entry : std::filesystem::directory_iterator(root + "/storage")) {
    struct stat status {};
    ASSERT_EQ(stat(entry.path().c_str(), &status), 0);
    // The mask drops the file type bits and leaves the permissions: read and write for the owner
    // alone.
    EXPECT_EQ(status.st_mode & 0777, 0600u) << entry.path();
    EXPECT_THAT(files::readText(entry.path()), Not(HasSubstr("geheim")));
  }

  std::string box = root + "/storage/secrets.box";
  Bytes bytes = files::read(box);
  // One flipped bit in the last byte is enough to make the secret unreadable.
  bytes.back() ^= 1;
  files::write(box, bytes);
  EXPECT_EQ(SecretStore().get("myApp password"), "") << "what was changed from outside is not trusted";
  files::write(box, "short");
  SecretStore().set("a", "b");
  EXPECT_EQ(SecretStore().get("a"), "b");
}

TEST_F(StoresTest, AStoreThatCantBeReadOrWrittenStopsNobody) {
  files::write(root + "/storage/stores", "a file where a folder must be");
  LocalStore store("myApp");
  store.set("port", 9301);
  store.flush();
  EXPECT_EQ(store.get("port"), Value(9301)) << "for this run";

  SecretStore().set("password", "old");
  for (const char* file : {"/storage/secrets.key", "/storage/secrets.box"}) {
    // A folder under the file's name can be neither read nor written as a file. The key's folder
    // is still there in the second round.
    files::remove(root + file);
    files::createFolder(root + file);
    EXPECT_EQ(SecretStore().get("password"), "") << file;
    SecretStore().set("password", "new");
  }
}

TEST_F(StoresTest, AFileThatCantBeReadForAMomentIsntReplaced) {
  LocalStore("a").set("x", 1);
  SecretStore().set("password", "old");
  std::optional<LocalStore> store;
  std::string storage = root + "/storage", aside = root + "/aside";
  std::filesystem::rename(storage, aside);
  // A link to itself makes every path below it fail with an error other than "no such file", so
  // the stores can't take the data for missing.
  std::filesystem::create_symlink(storage, storage);
  store.emplace("a");
  EXPECT_EQ(SecretStore().get("password"), "");
  std::filesystem::remove(storage);
  std::filesystem::rename(aside, storage);

  // This store was opened while its file was unreadable and knows nothing of x. Writing its
  // content now would wipe x out.
  store->set("y", 2);
  store->flush();
  store.reset();
  EXPECT_EQ(LocalStore("a").get("x"), Value(1));
  EXPECT_EQ(SecretStore().get("password"), "old");
}

TEST_F(StoresTest, ATextThatIsNoUtf8SpoilsNoOther) {
  // The good text is stored first, so saving the bad one afterwards must leave it readable.
  for (auto [name, text] : {std::pair{"good", "中"}, {"bad", "a\xFF\xED\xA0\x80\xC0\x80\xF7\xBF\xBF\xBF"}}) {
    LocalStore("a").set(name, text);
    SecretStore().set(name, text);
  }
  EXPECT_EQ(LocalStore("a").get("good").toText(), "中");
  EXPECT_EQ(SecretStore().get("good"), "中");
}
