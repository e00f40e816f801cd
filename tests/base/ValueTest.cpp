/*
 * Checks the basic value types: text, numbers, dates, records and handlers. Much of it concerns
 * input that is malformed, out of range or of the wrong kind, and pins down whether that gives a
 * substitute, a zero, a refusal or an exception. The records and the receiver declared here are
 * small samples for those tests.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "base/Clock.h"
#include "base/Handler.h"
#include "base/Number.h"
#include "base/Record.h"
#include "base/Text.h"

using testing::ElementsAre;

TEST(Text, CountsAndCutsIn16BitUnits) {
  // The two characters of the basic plane count one each, the emoji two, as it takes a surrogate
  // pair.
  EXPECT_EQ(text::length("中a😀"), 4u);
  EXPECT_EQ(text::cut("中a😀b", 0, 3), "中a") << "half a character is none";
  EXPECT_EQ(text::cut("中文字", 1), "文字");
  // Each byte that can't be decoded becomes one replacement character, so two bytes give two. The
  // same holds for the character below that lacks its third byte.
  EXPECT_EQ(text::encode(text::decode("\xC0\x80")), "\uFFFD\uFFFD") << "a longer form than needed";
  EXPECT_EQ(text::encode(text::decode("a\xE4\xB8")), "a\uFFFD\uFFFD");
  EXPECT_THAT(text::split("a;;b", ";"), ElementsAre("a", "", "b"));
}

// Integers wrap modulo 2^32, so 4294967297 gives 1. What is too large for a double becomes
// infinite as a real and 0 as an int.
TEST(Number, ReadsAndWritesAsTheServersDo) {
  struct Case {
    const char* text;
    int asInt;
    double asReal;
  };
  for (auto [text, asInt, asReal] : {Case{"12.9", 12, 12.9},
                                     {"-3.7", -3, -3.7},
                                     {"", 0, 0},
                                     {" 7 ", 7, 7},
                                     {"4294967297", 1, 4294967297},
                                     {"1e-999", 0, 0},
                                     {"-1e999", 0, -HUGE_VAL}}) {
    EXPECT_EQ(number::toInt(text), asInt) << text;
    EXPECT_EQ(number::toReal(text), asReal) << text;
  }
  EXPECT_EQ(number::toInt("abc"), 0);
  // The whole text has to be a number; digits followed by something else are not read halfway.
  EXPECT_TRUE(std::isnan(number::toReal("12px")));
  // One below the smallest int comes round to the largest.
  EXPECT_EQ(number::wrapToInt(-2147483649.0), 2147483647);
  EXPECT_EQ(number::wrapToInt(1e300), 0);
  EXPECT_EQ(number::toText(0.1), "0.1");
  EXPECT_EQ(number::toText(1e20), "100000000000000000000");
  // A half goes towards positive infinity, so -2.5 becomes -2 and not -3.
  EXPECT_EQ(number::roundHalfUp(-2.5), -2);
}

TEST(Clock, LocalDatesRoundTrip) {
  LocalDate date{2026, 12, 26, 8, 5, 9, 250};
  LocalDate again = Clock::toLocal(Clock::toEpoch(date));
  EXPECT_EQ(again.day, 26);
  EXPECT_EQ(again.ms, 250);
  // The weekday is worked out from the date, which was given without one; 6 is Saturday.
  EXPECT_EQ(again.weekday, 6);
}

TEST(Clock, WhatIsNoTimeCountsAsZero) {
  // Too far ahead, too far back and not a number: each becomes time 0 instead of a meaningless
  // date.
  for (double time : {1e300, -1e18, number::toReal("soon")}) EXPECT_EQ(Clock::toEpoch(Clock::toLocal(time)), 0) << time;
}

namespace {
struct Inner : Record {
  int64_t id = 0;
  std::span<const Field> fields() const override {
    static constexpr Field table[] = {field<&Inner::id>("id")};
    return table;
  }
};
struct Outer : Record {
  int level = 1;
  std::string title;
  std::vector<Ref<Inner>> rows;
  std::optional<int> rank;
  std::vector<int> sizes;
  // A reader of its own, as the list arrives as one text: "3,4" becomes 3 and 4. Clearing first
  // makes a second set replace the sizes instead of adding to them.
  void readSizes(const Value& value) {
    sizes.clear();
    for (auto& part : text::split(value.toText(), ",")) sizes.push_back(number::toInt(part));
  }
  std::span<const Field> fields() const override {
    static constexpr Field table[] = {
        field<&Outer::level>("level"),
        field<&Outer::title>("title"),
        field<&Outer::rows>("rows"),
        field<&Outer::rank>("rank"),
        field<&Outer::sizes, &Outer::readSizes>("sizes"),
    };
    return table;
  }
};
}  // namespace

TEST(Record, IsFilledComparedAndCopiedByFieldName) {
  Outer outer;
  auto inner = make<Inner>();
  inner->id = 5'000'000'000;
  EXPECT_TRUE(outer.set("level", "12"));
  // The null stays in the list as an empty reference, hence the two rows counted below.
  EXPECT_TRUE(outer.set("rows", Value::list({inner, nullptr})));
  EXPECT_TRUE(outer.set("sizes", "3,4"));
  EXPECT_FALSE(outer.set("rows", "text")) << "doesn't fit";
  EXPECT_FALSE(outer.set("nonsense", 1));
  EXPECT_EQ(outer.rows.size(), 2u) << "left as it was";
  EXPECT_THAT(outer.sizes, ElementsAre(3, 4));

  Outer copy;
  copy.copyFrom(outer);
  EXPECT_EQ(copy.level, 12);
  EXPECT_EQ(copy.rows[0], inner) << "records are shared";
  EXPECT_FALSE(copy.rank);
  EXPECT_TRUE(copy.sameAs(outer));
  // A rank of 0 is not the same as no rank, which is why the field is optional.
  copy.rank = 0;
  EXPECT_FALSE(copy.sameAs(outer));
}

// One function for each kind of parameter a handler may meet: a converted list, the raw value, or
// none.
struct Receiver {
  int got = 0;
  void onRows(std::vector<Ref<Inner>> rows) { got = rows.size(); }
  void onAnything(const Value& value) { got = value.toInt(); }
  void onNothing() { got = -1; }
};

TEST(Handler, TakesWhatItsFunctionExpects) {
  Receiver receiver;
  auto rows = handler<&Receiver::onRows>(&receiver);
  rows(Value::list({make<Inner>()}));
  EXPECT_EQ(receiver.got, 1);
  // A value that can't be converted to the parameter's type throws, and the function is not
  // called.
  EXPECT_THROW(rows("not a list"), std::invalid_argument);
  handler<&Receiver::onAnything> (&receiver)(Value(7));
  EXPECT_EQ(receiver.got, 7);
  handler<&Receiver::onNothing> (&receiver)("x");
  EXPECT_EQ(receiver.got, -1);
  // Handlers are equal when receiver and function are, even if they were made separately.
  EXPECT_EQ(rows, handler<&Receiver::onRows>(&receiver));
  EXPECT_NE(rows, handler<&Receiver::onNothing>(&receiver));
}
