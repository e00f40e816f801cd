/*
 * Tests how layout XML becomes the records and textures of a pack, and how an output folder is
 * kept up to date. The fixture writes a snippet to a file, reads it with the real common layouts
 * and drawings, and hands back the pack or the message of the refusal. The tests then walk the
 * layout by kind, name and index. The test of Output stands apart from the fixture and runs
 * several builds over one folder, since what it checks is carried from one build to the next.
 */
#include <gmock/gmock.h>

#include "builder/Content.h"
#include "builder/Disk.h"
#include "builder/Output.h"
#include "codec/Json.h"

using testing::ElementsAre, testing::HasSubstr, testing::TempDir, testing::Test;

class PackTest : public Test {
 protected:
  PackSource read(const std::string& xml) {
    disk::write(file_, "<pack>\n" + xml + "\n</pack>\n");
    return layouts_.read(file_);
  }
  // Returns "accepted" when nothing is thrown, a text that contains none of the expected messages,
  // so a snippet that gets through fails its case. Exceptions of other types are passed on.
  std::string refusal(const std::string& xml) {
    try {
      read(xml);
    } catch (const SourceError& error) {
      return error.what();
    }
    return "accepted";
  }
  static Value layout(const PackSource& pack) { return Value(pack.layout); }

  // Tests run side by side, each in a folder of its own.
  std::filesystem::path folder_ = std::filesystem::path(TempDir()) /
                                  testing::UnitTest::GetInstance()->current_test_info()->name(),
                        file_ = folder_ / "ui" / "Sample.xml";
  // Declared before layouts_, which is built from it.
  Drawings drawings_{std::filesystem::path(CONTENT_FOLDER) / "art"};
  Layouts layouts_{std::filesystem::path(CONTENT_FOLDER) / "ui" / "common.xml", drawings_};
};

TEST_F(PackTest, childrenAreRecordsOfTheirKinds) {
  PackSource pack = read(R"(<sprite name="spr_row">
    <repeat i="1..2"><text name="tf{i}" x="{i*100}" y="8" w="90" style="title" align="right">第{i}名</text></repeat>
    <sprite name="inner" x="5" y="6"><button name="btnOk" color="green" w="160" x="1" y="2">确  定</button></sprite>
  </sprite>)");
  Value row = layout(pack).member("spr").member("spr_row");
  // The repeat gives two texts and the inner sprite is the third child. row[1] is the text for i =
  // 2, so its x is 2*100 = 200 and its name "tf2".
  ASSERT_EQ(row.size(), 3u);
  EXPECT_EQ(json::write(row[1]),
            R"(["tf","text",200,8,1,1,0,0,1,"tf2",90,42,"黑体",15922943,28,"right",false,true,"第2名"])");
  // The first field of a child's record names the entry that holds its own layout. The test
  // follows row[2][0] to the inner sprite, and below button[0] to the button's skin.
  std::string inner = row[2][0].toText();
  Value button = layout(pack).member("spr").member(inner)[0];
  EXPECT_EQ(button[1], Value("btn"));
  EXPECT_EQ(button[9], Value("btnOk"));
  Value skin = layout(pack).member("btn").member(button[0].toText());
  EXPECT_EQ(skin[0][1], Value("s9"));
  EXPECT_TRUE(pack.textures.count(skin[0][0].toText()));
  EXPECT_EQ(skin[1][18], Value("确  定"));  // the label stands where buttons look for it
}

TEST_F(PackTest, clipsGlideBetweenKeysAndHoldChildrenForSomeFrames) {
  PackSource pack = read(R"(<clip name="mc" loop="false">
    <dot name="a" pivot="center"><key at="0" x="0"/><key at="4" x="40"/></dot>
    <dot name="b" pivot="center" from="2" to="3" x="7"/>
    <label name="end" from="3"/>
  </clip>)");
  Value clip = layout(pack).member("mc").member("mc");
  Value frames = clip.member("frames");
  // The last key is at 4 and frames count from 0, which makes 5.
  ASSERT_EQ(frames.size(), 5u);
  EXPECT_EQ(frames[1].size(), 1u);
  // x glides from 0 to 40 over 4 frames, so at frame 1 it is 40 * 1/4 = 10. The other dot starts
  // at frame 2 and is not here yet.
  EXPECT_EQ(frames[1][0][2], Value(10));
  ASSERT_EQ(frames[2].size(), 2u);
  EXPECT_EQ(frames[2][1][19], Value(1));  // the second instance of the same drawing
  // Both children are the drawing dot and frame 2 shows them together, hence a count of 2 under
  // their shared name.
  EXPECT_EQ(clip.member("objCount").member(frames[2][0][0].toText()), Value::list({"img", 2}));
  EXPECT_EQ(clip.member("labels"), Value::list({Value::list({"end", 3, 3})}));
  EXPECT_EQ(clip.member("loop"), Value(false));
}

TEST_F(PackTest, refusesWhatWouldBreakInTheGame) {
  const std::pair<const char*, const char*> cases[] = {
      {"<sprite name='s'>\n<baloon/></sprite>", "ui/Sample.xml:3: there is no element or drawing 'baloon'"},
      {"<sprite name='s'><icon of='baloon'/></sprite>", "there is no 'icon-baloon'"},
      {"<sprite name='s'>\n<icon of='baloon'/></sprite>", "ui/Sample.xml:3: art/icons.xml:"},
      {"<sprite name='s'><image name='a'/>\n<dot name='a'/></sprite>",
       "ui/Sample.xml:3: there are two children named 'a'"},
      {"<sprite name='s'><button name='b'/></sprite>", "ui/Sample.xml:2: button 's.b' has no skin"},
      {"<sprite name='s'><image use='img_none'/></sprite>", "there is no image 'img_none'"},
      {"<sprite name='s'>\n\n<dot</sprite>", "ui/Sample.xml:4: "},
      {"<sprite name='s'><dot colour='red'/></sprite>", "'dot' takes no 'colour'"},
      {"<sprite name='s'><text w='{1+}'/></sprite>", "ui/Sample.xml:2: "},
      {"<sprite name='s'/><sprite name='s'/>", "there are two of the name 's'"},
  };
  for (auto& [xml, message] : cases) EXPECT_THAT(refusal(xml), HasSubstr(message)) << xml;
}

TEST(OutputTest, makesOnlyWhatChanged) {
  const std::filesystem::path folder = std::filesystem::path(TempDir()) / "output";
  // Files left by an earlier run would pass for ones already made and spoil the lists expected
  // below.
  std::filesystem::remove_all(folder);
  std::vector<std::string> made;
  // Each call plays one whole build: a new Output is told the complete set of files, and made
  // notes which makers were called. A file whose text is unchanged must not be made again, and one
  // that the set no longer names must be gone after finish().
  auto build = [&](std::map<std::string, std::string> files) {
    made.clear();
    Output output(folder);
    for (auto& [path, text] : files) {
      output.add(path, text, [&made, path, text] {
        made.push_back(path);
        return Bytes(text.begin(), text.end());
      });
    }
    output.finish();
  };
  build({{"a", "1"}});
  build({{"a", "1"}, {"b/c", "2"}});
  EXPECT_THAT(made, ElementsAre("b/c"));
  build({{"a", "3"}});
  EXPECT_THAT(made, ElementsAre("a"));
  EXPECT_EQ(disk::readText(folder / "a"), "3");
  EXPECT_FALSE(std::filesystem::exists(folder / "b/c"));
}
