/*
 * Checks the readers and writers of the file and text formats: Zlib, Zip, XML, JSON, MD5, GBK and
 * pictures. Where both directions exist, the tests send data out and back; otherwise they read
 * samples or literal text. Damaged, oversized or too deeply nested input has to throw a
 * FormatError, whereas GBK text drops or replaces what it can't hold.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "base/FormatError.h"
#include "base/Record.h"
#include "base/Text.h"
#include "codec/Gbk.h"
#include "codec/Json.h"
#include "codec/Md5.h"
#include "codec/Picture.h"
#include "codec/Xml.h"
#include "codec/ZipArchive.h"
#include "codec/Zlib.h"
#include "codec/hex.h"

using testing::ElementsAre;
using testing::Pair;

namespace {
Bytes sample(const std::string& name) {
  // The path is relative to the working folder. A file that can't be opened gives no bytes, not an
  // error.
  std::ifstream file("codec/samples/" + name, std::ios::binary);
  return Bytes(std::istreambuf_iterator<char>(file), {});
}
}  // namespace

TEST(Zlib, UnfoldsWholeStreamsWithinALimit) {
  Bytes long_(100000, 'a');
  Bytes packed = zlib::deflate(long_);
  EXPECT_LT(packed.size(), 1000u);
  EXPECT_EQ(zlib::inflate(packed), long_);
  EXPECT_EQ(zlib::inflate(zlib::deflate({})), Bytes());
  EXPECT_EQ(zlib::inflate(packed, 100000), long_);
  // The limit is the largest size allowed: 100000 bytes pass at 100000 and fail at 99999.
  EXPECT_THROW(zlib::inflate(packed, 99999), FormatError);
  EXPECT_THROW(zlib::inflate(bytesOf("plain text")), FormatError);
  // Half a stream is an error; what could be unfolded so far is not returned.
  packed.resize(packed.size() / 2);
  EXPECT_THROW(zlib::inflate(packed), FormatError);
}

TEST(Zip, GivesItsEntriesInOrderAndForgetsThem) {
  std::vector<size_t> steps;
  ZipArchive archive(sample("good.zip"), [&](size_t done, size_t total) { steps.push_back(done * 100 / total); });
  EXPECT_THAT(archive.names(), ElementsAre("tipsInfo.xml", "titleInfo.xml", "7_1_1_2.txt"));
  // Progress is told once for each entry. The last one is empty, so the share stays at 100.
  EXPECT_THAT(steps, ElementsAre(3, 100, 100));
  EXPECT_EQ(text::view(archive.read("tipsInfo.xml")), "<root><tips id=\"1\"/></root>");
  EXPECT_EQ(archive.read("titleInfo.xml").size(), 763u);
  EXPECT_EQ(archive.read("7_1_1_2.txt").size(), 0u);
  EXPECT_FALSE(archive.has("TipsInfo.xml"));
  archive.remove("tipsInfo.xml");
  EXPECT_FALSE(archive.has("tipsInfo.xml"));
  EXPECT_THROW(archive.read("tipsInfo.xml"), FormatError);

  Bytes damaged = sample("good.zip");
  damaged[50] ^= 1;  // in the first entry's bytes
  // The damage shows when the archive is opened, before any entry is asked for.
  EXPECT_THROW(ZipArchive{damaged}, FormatError);
  EXPECT_THROW(ZipArchive{bytesOf("no archive")}, FormatError);
}

TEST(Xml, ReadsWhatTheServersWrite) {
  // Puts a byte order mark, a comment, both kinds of quotes and a numeric character reference into
  // one document.
  XmlElement root = xml::parse(
      "\xEF\xBB\xBF<?xml version='1.0'?><!-- x --><root cmd='1010' name=\"a &amp; b\">\n <P "
      "No='1'>王&#20116;</P><S/><P>two</P>end</root>");
  EXPECT_THAT(root.attributes, ElementsAre(Pair("cmd", "1010"), Pair("name", "a & b")));
  EXPECT_EQ(root.attribute("missing"), "");
  EXPECT_EQ(root.children.size(), 3u);
  // Two children are called P; the first one is given.
  EXPECT_EQ(root.child("P")->text, "王五");
  EXPECT_EQ(root.child("missing"), nullptr);
  // The line break and space before the first child are not part of the text.
  EXPECT_EQ(root.text, "end");

  XmlElement account{"root", "<&>", {{"user", "O'Neil & \"<b>\""}}, {}};
  std::string written = xml::write(account);
  EXPECT_EQ(written, "<root user=\"O&apos;Neil &amp; &quot;&lt;b&gt;&quot;\">&lt;&amp;&gt;</root>");
  EXPECT_EQ(xml::parse(written).attribute("user"), "O'Neil & \"<b>\"");

  std::string deep;
  for (int i = 0; i < 100000; i++) deep += "<a>";
  // With its closing tags the text is well formed, so only its depth of 100000 can be the reason
  // to refuse it.
  for (int i = 0; i < 100000; i++) deep += "</a>";
  for (std::string_view bad :
       {"", "text", "<a>", "<a b=c/>", "<a/><b/>", "<!DOCTYPE a [<!ENTITY b 'c'>]><a>&b;</a>", deep.c_str()})
    EXPECT_THROW(xml::parse(bad), FormatError) << bad.substr(0, 50);
}

namespace {
struct City : Record {
  int id = 0;
  std::string name;
  Fields fields() const override { FIELDS(id, name); }
};
}  // namespace

TEST(Json, ReadsAndWritesValuesAndRecords) {
  const char* text = R"({"a":[1,-2.5,true,null,"中\n\u0001\"\\"],"time":1735200000000,"a b":{}})";
  Value value = json::parse(text);
  // Equal text means that the members keep their order, the control character is escaped again and
  // the Chinese one stays as it is.
  EXPECT_EQ(json::write(value), text);
  EXPECT_TRUE(value["a"][0].is<int>());
  // Beyond 32 bits, so it is compared as a real.
  EXPECT_EQ(value["time"], 1735200000000.0);

  RecordTypes::add<City>("test.City", "City");
  // "$" names the type. It makes a City, which has no field "new" and so loses that member when
  // written.
  Value city = json::parse(R"({"$":"City","id":3,"name":"上海","new":1})");
  ASSERT_TRUE(city.record<City>());
  EXPECT_EQ(json::write(city), R"({"$":"City","id":3,"name":"上海"})");
  // A type that isn't registered stays a plain map and keeps its members, "$" included.
  EXPECT_EQ(json::write(json::parse(R"({"$":"Unknown","id":3})")), R"({"$":"Unknown","id":3})");

  for (std::string bad : {std::string(), std::string("{"), std::string("[1,]"), std::string(100000, '[')})
    EXPECT_THROW(json::parse(bad), FormatError) << bad.substr(0, 50);
}

TEST(Md5, IsWrittenAsHexDigits) {
  EXPECT_EQ(md5::hex(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(md5::hex("sid=abc中"), "b514cc86814dba1c17b7ab9b8d77bd98");
}

TEST(Gbk, CutNamesLoseHalfCharacters) {
  EXPECT_EQ(gbk::encode("a中文"), "a\xD6\xD0\xCE\xC4");
  // Four characters of two bytes, the "a" and one more character make 11 bytes. The twelfth is the
  // first half of the next character and is dropped.
  EXPECT_EQ(gbk::decode(gbk::encode("教练名字a很长").substr(0, 12)), "教练名字a很");
  // What GBK lacks becomes one question mark, and so does a byte that is no valid text.
  EXPECT_EQ(gbk::encode("😀é\xFF"), "?\xA8\xA6?");
  EXPECT_EQ(gbk::decode("a\xFF"), "a");
  std::string name(1000, 'x');
  EXPECT_EQ(gbk::decode(gbk::encode(name)), name);
}

TEST(Picture, PngAndJpegBecomePixels) {
  // The second pixel is half transparent; its colour has to come back unchanged, not multiplied by
  // its alpha.
  Pixels pixels{2, 1, {200, 100, 50, 255, 64, 32, 0, 128}};
  Pixels again = picture::decode(picture::encodePng(pixels));
  EXPECT_EQ(again.width, 2);
  EXPECT_EQ(again.rgba, pixels.rgba);

  for (auto name : {"good.jpg", "progressive.jpg"}) {
    Pixels photo = picture::decode(sample(name));
    ASSERT_EQ(photo.rgba.size(), 9u * 7 * 4);
    // JPEG is lossy, so colours are only held to bounds. The first byte is the red of the first
    // pixel, the fourth from the end that of the last.
    EXPECT_GT(photo.rgba[0], 200) << "red at the top";
    EXPECT_LT(photo.rgba[photo.rgba.size() - 4], 50);
    EXPECT_EQ(photo.rgba[3], 255);
  }
  // Encoding takes this width of 5000; it is the decoder that refuses it.
  EXPECT_THROW(picture::decode(picture::encodePng({5000, 1, Bytes(20000)})), FormatError) << "too wide";
  EXPECT_THROW(picture::decode(bytesOf("GIF89a")), FormatError);
  EXPECT_THROW(picture::decode(bytesOf("\xFF\xD8\xFF")), FormatError);
}
