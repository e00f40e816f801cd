/*
 * Runs the Launcher and UnCompress against a web server of the test's own and checks which version
 * the game then starts with. offer puts a version, its file list and the files on the server;
 * begin starts a launcher afresh, and run also agrees to the update if it is asked and waits for
 * the end. offline then starts once more without a host and sums up the version and the three
 * files in one string, so a mixed set shows at once. Downloads gather in "fetching" and take
 * effect in "assets", both inside updates.
 */
#include "codec/VersionFile.h"
#include "codec/ZipFile.h"
#include "display/TextField.h"
#include "launcher/Launcher.h"
#include "load/LoadTest.h"
#include "quick/LauncherParts.h"
#include "standin/StandIn.h"
#include "utils/Constants.h"

using testing::ElementsAre;

namespace {
// Lives outside the fixture because the page handler is a constant of the namespace and can't
// reach a test's members.
struct Stalled {
  int requests = 0;
};
const Web::Pages stalling{{"/client/stalls/", [](const Web::Request&, StandIn&) {
                             // No reply is given, so the request stays open.
                             the<Stalled>().requests++;
                             return std::optional<Web::Reply>();
                           }}};
}  // namespace

// The installation is version 1.05 with the launcher's real screens, and three files that say "old".
struct UpdateTest : LoadTest {
  static constexpr const char* mainBase = "/client/football/";
  const std::vector<std::string> content{"a.txt", "ui/b c.txt", "ui/deep/c.txt"};
  StandIn servers;
  std::optional<Launcher> launcher;
  bool started = false;

  UpdateTest() {
    for (std::string pack : {"Loading.bxa", "Infomation.bxa"}) install(pack, files::read(PACKAGE "/assets/" + pack));
    install("version.dat", VersionFile{105, ""}.header());
    for (auto& path : content) install(path, {'o', 'l', 'd'});
    files::createFolder(root + "/home");
    the<Settings>().updateHost = text::replaceFirst(servers.web.address(), "http://", "");
  }

  void put(const std::string& path, std::string_view file) {
    // The handler keeps its own copy, since the view may end long before the page is asked for.
    servers.web.put(path, [held = std::string(file)] { return held; });
  }
  void offer(int version, const std::string& set = "assets/", const std::string& base = mainBase) {
    // The list mixes the spellings an entry may have: backslashes for slashes, and a tail from the
    // question mark on that isn't part of the path.
    VersionFile list{version, "today", {"version.dat?1&2", "a.txt", "ui\\b c.txt?1&2", "ui/deep/c.txt?"}};
    put(base + "update.dat", text::view(list.header()));
    put(base + set + "update.dat", text::view(list.list()));
    put(base + set + "version.dat", text::view(list.header()));
    for (auto& path : content) put(base + set + path, "new");
  }

  void begin() {
    // The old launcher goes and its work settles before the parts are cleared, so nothing of the
    // old start reaches the new one and asks looks at the new dialog.
    launcher.reset();
    settle();
    engine.overlay->removeAll(true);
    the<LauncherParts>() = {};
    started = false;
    launcher.emplace().start([this] { started = true; });
    settle();
  }
  bool asks() { return the<LauncherParts>().alertUI->visible; }
  void agree() { the<LauncherParts>().alertUI->child<Node>("btnOk")->send(Event::triggered, {}, true); }
  void run() {
    begin();
    if (asks()) agree();
    for (int i = 0; i < 3; i++) settle();
  }
  static std::string bar(const char* field) { return the<LauncherParts>().barUI->child<TextField>(field)->text; }

  // What a game gets that starts without a network: "1.05 old old old".
  std::string offline() {
    // Takes the host away for one run and puts it back, so a test can go on with the server
    // afterwards.
    std::string host = std::exchange(the<Settings>().updateHost, "");
    run();
    the<Settings>().updateHost = host;
    std::string found = started ? the<Constants>().version : "no start";
    for (auto& path : content) found += " " + files::readText(UpdateFolder::ofProgram().find("assets/" + path));
    return found;
  }
  const std::string allOld = "1.05 old old old", allNew = "1.06 new new new";
  std::string updates = root + "/home/football";
};

TEST_F(UpdateTest, TheSetFitsTheDistance) {
  struct Case {
    int version;
    const char *set, *result;
  };
  // From 105 to 106 the small set is enough, while 1234 needs assets_all; the same or an older
  // version brings nothing.
  for (auto [version, set, result] : {Case{106, "assets/", "1.06 new new new"},
                                      {1234, "assets_all/", "12.34 new new new"},
                                      {105, "assets/", "1.05 old old old"},
                                      {104, "assets_all/", "1.05 old old old"}}) {
    files::remove(updates);
    offer(version, set);
    run();
    EXPECT_TRUE(started);
    EXPECT_EQ(offline(), result);
  }
}

TEST_F(UpdateTest, EachFileIsCountedWhileItComesAndWhileItIsWritten) {
  offer(106);
  std::vector<std::string> stages;
  UnCompress update(servers.web.address() + mainBase + "assets/", [&](const UpdateReport& report) {
    std::string stage =
        std::to_string(report.stage) + ":" + std::to_string(report.current) + "/" + std::to_string(report.total);
    if (stages.empty() || stages.back() != stage) stages.push_back(stage);
  });
  settle();
  // Stage 2 is the download and 3 the writing, counted over the four entries of the list; before
  // the list has come the total is 0. Repeated reports were dropped above.
  EXPECT_EQ(text::join(stages, " "), "2:0/0 2:1/4 3:1/4 2:2/4 3:2/4 2:3/4 3:3/4 2:4/4 3:4/4 4:0/0");
}

TEST_F(UpdateTest, TheFallbackServesWhenTheMainHostGivesNoVersion) {
  the<Settings>().fallbackUpdateHost = the<Settings>().updateHost;
  offer(106, "assets/", "/zantzantUpdate/");
  put(std::string(mainBase) + "update.dat", "<html>Log in to this network</html>");
  run();
  EXPECT_EQ(offline(), allNew);
}

TEST_F(UpdateTest, ASetWithoutItsVersionIsFollowedByTheNext) {
  offer(106);
  // This list leaves out version.dat: the new files take effect but the version stays 105, so the
  // next start sees 106 as newer and fetches the set again.
  put(std::string(mainBase) + "assets/update.dat", text::view(VersionFile{106, "", content}.list()));
  run();
  EXPECT_EQ(offline(), "1.05 new new new");
  offer(106);
  run();
  EXPECT_EQ(offline(), allNew);
}

TEST_F(UpdateTest, AStalledServerDelaysTheStartByThreeSeconds) {
  the<Constants>().applicationID = "stalls";
  run();
  // 2999 + 1 ms make the three seconds. The server that doesn't answer is asked once and not
  // again.
  frame(2999), settle();
  EXPECT_FALSE(started);
  frame(1), settle(), settle();
  EXPECT_TRUE(started);
  EXPECT_EQ(the<Stalled>().requests, 1);
}

TEST_F(UpdateTest, AHostileOrDamagedSetChangesNothing) {
  // Entries that lead out of the folder, have no name, use a file as a folder, aren't on the
  // server, or have damaged contents. One of them spoils the set, even with good files before and
  // after it.
  for (std::string entry :
       {"..\\..\\x", "ui/../../../x?1", "/x", "\\x", "C:\\x", "", "?1&2", "a.txt/x", "missing.txt", "Loading.bxa",
        "datas\\datas.dat", "match/dll/stadium.dl", "match/dll/hair/match_hair.xml"}) {
    offer(106);
    VersionFile list{106, "", {"version.dat", "a.txt", entry, "ui/deep/c.txt"}};
    put(std::string(mainBase) + "assets/update.dat", text::view(list.list()));
    for (std::string path : {"x", "/x", "C:/x", "", "a.txt/x", "Loading.bxa", "datas/datas.dat", "match/dll/stadium.dl",
                             "match/dll/hair/match_hair.xml"})
      put(mainBase + ("assets/" + path), "damaged");
    run();
    EXPECT_FALSE(started) << entry;
    EXPECT_EQ(bar("percentTf"), "-100%") << entry;
    EXPECT_EQ(offline(), allOld) << entry;
    EXPECT_THAT(files::list(root + "/home"), testing::IsEmpty()) << entry;
  }
}

TEST_F(UpdateTest, WhatComesInPlaceOfAFileIsRefused) {
  auto real = [](const std::string& path) { return files::readText(PACKAGE "/assets/" + path); };
  auto tables = [](const std::string& teams, const char* name = "teamInfo.xml") {
    return std::string(text::view(zipFile({{"itemInfo.xml", "<root/>"}, {name, teams}})));
  };
  files::write("assets/datas/datas.dat", tables("<root/>"));
  struct Case {
    std::string path, content;
    bool counts;
  };
  const std::string particles = "module/particle/weather2.pex", hair = "match/dll/hair/match_hair.png";
  // A web page is known by its beginning, after a byte order mark and blanks and in either case of
  // letters; "1-<html>;" has the tag further on and counts. The other refusals depend on the
  // format that belongs to the path.
  for (auto& [path, content, counts] : {
           Case{"face.m", "<!DOCTYPE html><title>Log in</title>", false},
           {"match/1_1_1_2.txt", "\xEF\xBB\xBF\r\n <!doctype HTML>", false},
           {particles, "\n<HTML lang='zh'></HTML>", false},
           {particles, real(particles).substr(0, real(particles).size() - 20), false},
           {particles, real(particles), true},
           {"Language.txt", "<meta http-equiv='refresh' content='0; url=/log-in'>", false},
           {"Language.txt", "", false},
           {"Language.txt", "\xEF\xBB\xBF" + std::string("1-<html>;"), true},
           {"ResourceConfig.cfg", "404 not found", false},
           {"ResourceConfig.cfg", real("ResourceConfig.cfg"), true},
           {hair, "404 not found", false},
           {hair, real(hair), true},
           {"datas/datas.dat", tables("<root><team"), false},
           {"datas/datas.dat", tables("<root/>", "other.xml"), false},
           {"datas/datas.dat", tables("<root><team/></root>"), true},
       }) {
    files::remove(updates);
    offer(106);
    put(std::string(mainBase) + "assets/update.dat", text::view(VersionFile{106, "", {"version.dat", path}}.list()));
    put(mainBase + ("assets/" + path), content);
    UnCompress update(servers.web.address() + mainBase + "assets/", [](const UpdateReport&) {});
    settle();
    EXPECT_EQ(files::exists(updates + "/assets/version.dat"), counts) << path << ": " << content.substr(0, 40);
  }
}

TEST_F(UpdateTest, ASetThatHasLostAFileIsNotPutInPlace) {
  offer(106);
  // The last file of the list is asked for when a.txt is already stored; deleting that now leaves
  // a gap that only a look at the whole set can find.
  servers.web.put(std::string(mainBase) + "assets/ui/deep/c.txt", [this] {
    files::remove(updates + "/fetching/a.txt");
    return "new";
  });
  run();
  EXPECT_EQ(bar("percentTf"), "-100%");
  EXPECT_EQ(offline(), allOld);
}

TEST_F(UpdateTest, ASecondStartLeavesTheDownloadAlone) {
  offer(106);
  Launcher second;
  bool secondStarted = false;
  // The second launcher starts while the first still waits for this reply, and both have to reach
  // the game without harm to the download.
  servers.web.put(std::string(mainBase) + "assets/ui/deep/c.txt", [&] {
    second.start([&] { secondStarted = true; });
    return "new";
  });
  run();
  EXPECT_TRUE(started && secondStarted);
  EXPECT_EQ(offline(), allNew);
}

TEST_F(UpdateTest, OnlyAStartThatHasEndedLeavesTheUpdateToTheNext) {
  auto nextIsAsked = [this] {
    Launcher next;
    next.start([] {});
    settle();
    return asks();
  };
  run();
  offer(106);
  EXPECT_FALSE(nextIsAsked()) << "while the game runs";

  begin();
  the<LauncherParts>().alertUI->child<Node>("btnCancel")->send(Event::triggered, {}, true);
  EXPECT_TRUE(nextIsAsked()) << "after a refusal";

  servers.web.remove(std::string(mainBase) + "assets/a.txt");
  run();
  EXPECT_TRUE(nextIsAsked()) << "after a failure";
}

TEST_F(UpdateTest, WhereverTheDownloadIsBrokenOffTheGameStartsWithOneWholeVersion) {
  offer(106);
  int broken = 0;
  // Breaks off after 1, 2, 3 and more reports until a download gets through whole. ASSERT_LT stops
  // an endless loop, and at least 8 breaks show that the steps in between were really met.
  for (int reports = 1;; reports++) {
    begin();
    launcher.reset();
    std::optional<UnCompress> update;
    int left = reports;
    update.emplace(servers.web.address() + mainBase + "assets/", [&](const UpdateReport&) { left--; });
    while (left > 0 && !engine.loop.idle()) frame();
    update.reset();
    std::string found = offline();
    if (found == allNew) break;
    ASSERT_EQ(found, allOld) << reports;
    ASSERT_LT(++broken, 100);
  }
  EXPECT_GE(broken, 8);
}

TEST_F(UpdateTest, WhereverTheMoveIsBrokenOffTheNextStartCompletesIt) {
  offer(106);
  for (size_t moved = 0; moved <= content.size(); moved++) {
    files::remove(updates);
    run();
    // Rebuilds a broken move: fetched holds the set, and the first files of it are already back in
    // assets. version.dat isn't in content, so it is still in fetched in each round.
    files::move(updates + "/assets", updates + "/fetched");
    for (size_t i = 0; i < moved; i++)
      files::move(updates + "/fetched/" + content[i], updates + "/assets/" + content[i]);
    EXPECT_EQ(offline(), allNew) << moved;
  }
}

TEST_F(UpdateTest, ASetThatCannotBeMovedInLeavesTheInstalledFiles) {
  offer(106);
  begin();
  // Written after the question and before the answer, so the move runs into it: ui/deep/c.txt has
  // no folder to go to.
  files::write(updates + "/assets/ui/deep", "a file where a folder must be");
  agree();
  settle();
  EXPECT_EQ(offline(), allOld);
}

TEST_F(UpdateTest, ANewInstallationDeletesTheDownloadsAndNothingElse) {
  offer(106);
  run();
  files::write(updates + "/notes.txt", "the user's");
  EXPECT_EQ(offline(), allNew);
  // The version is 105 as before, but the header has another text, which is enough to make it a
  // new installation.
  install("version.dat", VersionFile{105, "built later"}.header());
  EXPECT_EQ(offline(), allOld);
  EXPECT_THAT(files::list(updates), ElementsAre("notes.txt"));

  for (const char* file : {"/assets/x", "/home/assets/x", "/home/football/assets/x"}) files::write(root + file, "");
  for (const char* build : {"first", "second"}) {
    install("version.dat", VersionFile{105, build}.header());
    begin();
    EXPECT_TRUE(started && !asks()) << "a folder that isn't ours takes no update";
  }
  // Put after root + "/home/", these lead to folders that aren't the game's own: "." to
  // /home/assets, ".." to /assets. The game must start all the same, and the files there must
  // remain.
  for (const char* odd : {"", ".", "..", "a/..", "football/"}) {
    the<Constants>().applicationID = odd;
    run();
    EXPECT_TRUE(started);
  }
  for (const char* file : {"/assets/x", "/home/assets/x", "/home/football/assets/x"})
    EXPECT_TRUE(files::exists(root + file)) << file;
}
