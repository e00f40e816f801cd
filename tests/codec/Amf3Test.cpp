/*
 * Checks the AMF3 codec in both directions: exact bytes for single values, sharing within a
 * message, and records filled from typed objects. Further tests feed it broken messages and short
 * ones that would unfold to something huge, which have to end in a FormatError. Records are found
 * by the alias the fixture registers, so tests that read them build on that fixture.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "base/Errors.h"
#include "base/FormatError.h"
#include "base/Record.h"
#include "codec/Amf3.h"
#include "codec/hex.h"

using testing::ElementsAre;

namespace {
// A default level other than 0 tells a field that was never filled from one that was sent as zero.
// Friends of the same type let a record hold further records.
struct Player : Record {
  int level = 7;
  std::string name;
  double power = 0;
  int64_t money = 0;
  std::vector<Ref<Player>> friends;
  Fields fields() const override { FIELDS(level, name, power, money, friends); }
};

struct Amf3 : testing::Test {
  // The first name is the alias in messages, the second the one that appears in reports.
  Amf3() { RecordTypes::add<Player>("test.Player", "Player"); }
};

Value typed(std::string alias, std::initializer_list<std::pair<std::string, Value>> members) {
  // The alias is set on the map that the value refers to, so the returned value carries it.
  Value map = Value::map(members);
  (*map.get<Ref<Map>>())->alias = alias;
  return map;
}
}  // namespace

TEST_F(Amf3, ValuesTravelAsTheServersWriteThem) {
  struct {
    Value value;
    // Lengths are shifted left by one with the low bit set, so a text of 3 bytes starts with 07; a
    // clear bit means a reference, as in the 06 00 for a repeated "a". Integers take seven bits a
    // byte, the high bit saying that more follow: 128 is 81 00. A fourth byte gives all its eight
    // bits.
    const char* bytes;
  } cases[] = {
      {nullptr, "01"},
      {true, "03"},
      {"", "06 01"},
      {"中", "06 07 E4 B8 AD"},
      {127, "04 7F"},
      {128, "04 81 00"},
      {16384, "04 81 80 00"},
      {2097152, "04 80 C0 80 00"},
      {-1, "04 FF FF FF FF"},
      {-(1 << 28), "04 C0 80 80 00"},
      {1.0, "05 3F F0 00 00 00 00 00 00"},
      {Date{1}, "08 01 3F F0 00 00 00 00 00 00"},
      {make<Bytes>(2, 5), "0C 05 05 05"},
      {Value::list({1, nullptr, "a", "a"}), "09 09 01 04 01 01 06 03 61 06 00"},
      {Value::map({{"a", 1}, {"b", "a"}}), "0A 0B 01 03 61 04 01 03 62 06 00 01"},
      {typed("x.Y", {{"b", 2}, {"a", 2.0}}), "0A 23 07 78 2E 59 03 62 03 61 04 02 05 40 00 00 00 00 00 00 00"},
  };
  for (auto& [value, bytes] : cases) {
    EXPECT_EQ(amf3::encode(value), hex(bytes)) << bytes;
    EXPECT_EQ(amf3::decode(hex(bytes)), value) << bytes;
  }
  // 2^28 is one more than the largest signed number of 29 bits, so it travels as a real.
  EXPECT_EQ(amf3::encode(1 << 28), amf3::encode(268435456.0)) << "an int holds 29 bits";
}

TEST_F(Amf3, SharedValuesStaySharedAndClassesGoOutOnce) {
  // The first two have the same alias and members and can share a class description; the third has
  // another member and needs its own.
  Value offer = typed("x.Offer", {{"id", 1}}), other = typed("x.Offer", {{"id", 2}}),
        wider = typed("x.Offer", {{"no", 3}});
  Value sent = Value::list({offer, other, wider, offer, Value::list({offer})});
  Bytes bytes = amf3::encode(sent);
  Value got = amf3::decode(bytes);
  EXPECT_EQ(got, sent);
  // Compares the references, not the contents: the object inside the inner list must be the very
  // one at the start.
  EXPECT_EQ(*got[0].get<Ref<Map>>(), *got[4][0].get<Ref<Map>>());
  EXPECT_EQ(amf3::encode(got), bytes);
}

TEST_F(Amf3, RecordsAreFilledByName) {
  auto player = make<Player>(), other = make<Player>();
  player->name = "教练";
  player->money = 5'000'000'000;
  player->friends = {other, nullptr, other};
  auto copy = amf3::decode(amf3::encode(player)).record<Player>();
  ASSERT_TRUE(copy);
  EXPECT_TRUE(copy->sameAs(*player));
  EXPECT_EQ(copy->friends[0], copy->friends[2]);

  // The server knows more members, sends reals for ints and a text where a list should be.
  Value got = amf3::decode(amf3::encode(Value::list({
      typed("test.Player", {{"new", Value::list({"later"})}, {"level", 3e9}, {"friends", "none"}, {"name", "later"}}),
      typed("test.Player", {{"level", 2.0}}),
  })));
  auto first = got[0].record<Player>();
  ASSERT_TRUE(first);
  // 3000000000 - 4294967296 = -1294967296.
  EXPECT_EQ(first->level, -1294967296) << "modulo 2^32";
  EXPECT_EQ(first->name, "later") << "a reference to a text in a member that was skipped";
  EXPECT_TRUE(first->friends.empty());
  EXPECT_EQ(got[1].record<Player>()->level, 2);
}

TEST_F(Amf3, ArraysMayHaveGapsAndNames) {
  // One dense element, 5, comes after the named ones. The name "3" counts as an index, so 9 lands
  // there and nulls fill the gap.
  EXPECT_EQ(amf3::decode(hex("09 03 03 33 04 09 01 04 05")), Value::list({5, nullptr, nullptr, 9}));
  // The name "a" is no index, so the whole array becomes a map and the dense element gets the name
  // "0".
  EXPECT_EQ(amf3::decode(hex("09 03 03 61 04 09 01 04 05")), Value::map({{"a", 9}, {"0", 5}}));
}

TEST_F(Amf3, WhatIsNoValueIsAnError) {
  // Several of these stop too early: 06 05 announces a text of 2 bytes and brings one.
  for (auto bytes : {
           "",
           "04",
           "05 00",
           "06 05 61",
           "0D 01",
           "07 01",
           "0B 01",
           "06 00",  // refers to a text that never came
           "09 00",
           "0A 01",                    // … an object, a class
           "09 03 01 09 00",           // a list that holds itself
           "0A 0B 01 03 61 0A 00 01",  // an object that holds itself
           "09 FF FF FF FF 01",        // a long list in a short message
           "0A FF FF FF F3 01",        // a class with many members
           "0A 07 07 78 2E 59",        // an object with a format of its own
           "0A 13 01 01 01",           // a member without a name
           "09 01 0D 39 39 39 39 39 39 39 39",
       })
    EXPECT_THROW(amf3::decode(hex(bytes)), FormatError) << bytes;
}

// Each of these few bytes would fill the stack or the memory when it is read, compared, shown or freed.
TEST_F(Amf3, ShortMessagesCannotUnfoldWithoutBound) {
  Bytes deep;
  for (int i = 0; i < 200; i++) deep.insert(deep.end(), {9, 3, 1});
  EXPECT_THROW(amf3::decode(deep), FormatError);

  // 81 80 01 is 16385, that is 8192 shifted left with the low bit set.
  Bytes chain = hex("09 81 80 01 01 09 01 01");  // a list of 8192 lists, each holding the one before it
  for (int i = 1; i < 8192; i++) {
    // A list of one element, which is a reference. The outer list is object 0 and the first inner
    // one object 1, so list i + 1 refers to object i.
    chain.insert(chain.end(), {9, 3, 1, 9});
    // From 64 on the shifted index needs more than seven bits: 64 becomes 128, written 81 00.
    if (i >= 64) chain.push_back(0x80 | i >> 6);
    chain.push_back(i << 1 & 0x7F);
  }
  EXPECT_THROW(amf3::decode(chain), FormatError);

  Bytes doubling = hex("09 3F 01 09 01 01");  // 31 lists, each holding the one before it twice
  // Unfolded, the last list would hold the first one 2^30 times. The index stays below 64, so the
  // shifted reference fits in one byte.
  for (uint8_t i = 1; i < 31; i++) doubling.insert(doubling.end(), {9, 5, 1, 9, uint8_t(i * 2), 9, uint8_t(i * 2)});
  EXPECT_THROW(amf3::decode(doubling), FormatError);

  std::string text(1000, 'x');
  Value texts = Value::list({text, text, text, text, text, text, text, text, text, text});
  // The text goes out once and nine times as a reference, which keeps the message near 1000 bytes
  // though it stands for 10000 and more.
  Bytes short_ = amf3::encode(texts);
  EXPECT_LT(short_.size(), 1100u);
  EXPECT_EQ(amf3::decode(short_, 20000), texts);
  EXPECT_THROW(amf3::decode(short_, 10000), FormatError) << "a reference counts as much as what it stands for";
}

TEST_F(Amf3, WhatCannotTravelIsRefused) {
  EXPECT_THROW(amf3::encode(Value::function([](auto&) {})), std::invalid_argument);
  // An empty name marks the end of an object's members in this format, so a member can't be called
  // that.
  EXPECT_THROW(amf3::encode(Value::map({{"", 1}})), std::invalid_argument);
}

TEST_F(Amf3, AMemberOfTheWrongKindIsReportedOnce) {
  std::vector<std::string> reports;
  onError([&](const ErrorReport& report) { reports.push_back(report.message); });
  // Both objects have the same wrong member, but the second adds no report, and its level is read
  // all the same.
  auto odd = [] { return typed("test.Player", {{"friends", 5}, {"level", 3}}); };
  Value read = amf3::decode(amf3::encode(Value::list({odd(), odd()})));
  // The handler refers to a local list, so it has to go before the test ends.
  onError(nullptr);
  EXPECT_EQ(read[1].member("level"), Value(3));
  EXPECT_THAT(reports, ElementsAre("dropped Player.friends: unexpected number"));
}
