/*
 * Feeds small tables as text and reads them back as records, directly through rows() or through
 * the lookups built on them. TestTables replaces the program's tables while it exists and collects
 * the errors that loading reports. Since records are made from the tables in place at that time,
 * each test creates its own TestTables before the first lookup.
 */
#include "model/ItemInfoCache.h"
#include "model/TestTables.h"
#include "model/table/ActivityVO.h"
#include "model/table/CityInfo.h"
#include "model/table/CompositionInfo.h"
#include "model/table/DiamondBuyingInfo.h"
#include "model/table/GuideCfgVO.h"
#include "model/table/StanceInfo.h"
#include "model/table/Table.h"
#include "utils/format.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {
// One record with every form, since they differ in what a row gets for a column that is missing or that nobody knows.
template <Form form>
struct Sample : Record {
  static constexpr TableForm table{"sample", "row", form};
  // The defaults differ from zero and from the empty string, so a test can tell a column that kept
  // its default from one that was set to nothing.
  int id = 7;
  std::string name = "none";
  double price = 1.5;
  Fields fields() const override { FIELDS(id, name, price); }
};

// Returns the id of the second row and the number of errors logged, the two things in which the
// forms differ.
template <Form form>
std::pair<int, size_t> second() {
  TestTables tables;
  tables.add("sample", "row", {"id='1' name='one' odd='1'", "name='two' price='2.5' later='1'"});
  auto& row = *rows<Sample<form>>().at(1);
  EXPECT_EQ(row.name, "two");
  return {row.id, tables.errors().size()};
}
}  // namespace

TEST(Tables, FormsDifferInMissingAndUnknownColumns) {
  // The second row has no id; "odd" is a column of the first row, "later" one of the second.
  EXPECT_EQ(second<Form::strict>(), std::pair(0, 1ul));
  EXPECT_EQ(second<Form::lenient>(), std::pair(0, 0ul));
  // Here each row is read by its own columns, so the missing id keeps its default 7 and both
  // unknown columns are reported.
  EXPECT_EQ(second<Form::perRow>(), std::pair(7, 2ul));
  EXPECT_EQ(second<Form::lenientPerRow>(), std::pair(7, 0ul));
  EXPECT_EQ(second<Form::fixed>(), std::pair(0, 0ul));
}

TEST(Tables, AnUnknownColumnIsLoggedOnceAndTheRowsLoad) {
  TestTables tables;
  tables.add("stanceInfo", "stance", {"id='1' name='a' new='1'", "id='2' name='b' new='1'", "id='3' name='c' new='1'"});
  EXPECT_THAT(rows<StanceInfo>(), SizeIs(3));
  // Three rows carry the unknown column, but one message per column is enough.
  EXPECT_THAT(tables.errors(), ElementsAre(HasSubstr("StanceInfo::new属性不存在")));
}

TEST(Tables, EmptyAndMissingOnes) {
  TestTables tables;
  tables.add("stanceInfo", "stance", {});
  EXPECT_THAT(rows<StanceInfo>(), IsEmpty());
  // An empty table is a valid one, a missing one throws. The failure isn't remembered, so the
  // table loads once it has been added.
  EXPECT_THROW(rows<CityInfo>(), std::exception);
  tables.add("cityInfo", "city", {"id='1' serialNumber='A1' region='A1'"});
  EXPECT_THAT(rows<CityInfo>(), SizeIs(1)) << "it is asked for again";
}

TEST(Tables, ItemsGetTheirTexts) {
  TestTables tables;
  tables.add("descriptionInfo", "description", {"id='5' description='#d和#d'"});
  tables.add("itemInfo", "item", {"id='1' icon='4' description='5' value='30'", "id='2' type='2000' description='5'"});
  // The description is the id of a text, whose first "#d" is replaced by the item's value; the
  // second stays as it is.
  EXPECT_EQ(ItemInfoCache::getItemVOById(1)->description, "30和#d");
  EXPECT_EQ(ItemInfoCache::getItemVOById(1)->iconName(), "img_jifen");
  // For an item of type 2000 the id isn't looked up and remains the text "5".
  EXPECT_EQ(ItemInfoCache::getItemVOById(2)->description, "5");
  EXPECT_EQ(ItemInfoCache::getItemVOById(3), nullptr);
}

TEST(Tables, LookupsByRangeAndByTheLaterRow) {
  TestTables tables;
  tables.add("diamondBuyingInfo", "row",
             {"id='1' type='3' minNumber='1' maxNumber='2' costDimond='10'",
              "id='2' type='3' minNumber='3' maxNumber='5' costDimond='20'"});
  // Both ends of a range belong to it: 2 is the upper end of the first row, 3 the lower end of the
  // second. Beyond the last range there is no price.
  EXPECT_EQ(DiamondBuyingInfoXml::getInfoByTypeAndTimes(3, 2)->costDimond, 10);
  EXPECT_EQ(DiamondBuyingInfoXml::getInfoByTypeAndTimes(3, 3)->costDimond, 20);
  EXPECT_EQ(DiamondBuyingInfoXml::getInfoByTypeAndTimes(3, 6), nullptr);
  EXPECT_EQ(DiamondBuyingInfoXml::getInfoByTypeAndTimes(4, 1), nullptr);
  tables.add("compositionInfo", "composition", {"id='1' itemId='9'", "id='2' itemId='9'"});
  // Two compositions make the same item, and the later row wins.
  EXPECT_EQ(ItemInfoCache::getCompositionInfoByItemId(9)->id, 2);
}

TEST(Tables, OptionsOfATutorialStep) {
  TestTables tables;
  tables.add(
      "xinshouInfo", "xinshou",
      {"id='1' scale='1' body='{changeId:1203,time:12:30,a:1:2:3,auto:2.5,maskAlpha:0.3}'", "id='2' body='auto:3}'"});
  const GuideCfgVO &step = *rows<GuideCfgVO>()[0], &bare = *rows<GuideCfgVO>()[1];
  EXPECT_EQ(step.changeId(), 1203);
  EXPECT_EQ(step.body.at("time"), "12:30");
  EXPECT_EQ(step.body.count("a"), 0u);
  // 2.5 is cut to whole seconds.
  EXPECT_EQ(step.autoSeconds(), 2);
  EXPECT_EQ(step.maskAlpha(), 0.3);
  EXPECT_FALSE(bare.scale);
  // The opening brace is missing in the second row, and the option is read all the same. What
  // isn't given falls back to a default, here 0.5 for maskAlpha().
  EXPECT_EQ(bare.autoSeconds(), 3);
  EXPECT_EQ(bare.maskAlpha(), 0.5);
}

TEST(Tables, ServersHangBelowTheirNations) {
  TestTables tables;
  // A row whose serialNumber equals its region is the nation, and the others hang below the nation
  // of their region. The first row names A9, which has no row of its own, so it appears under
  // nobody.
  tables.add("cityInfo", "city",
             {"serialNumber='1000' region='A9' city='lost'", "serialNumber='A1' region='A1' state='甲国' city='甲都'",
              "serialNumber='1001' region='A1' city='乙城'"});
  ASSERT_THAT(CityInfoStatic::serverArr(), SizeIs(1));
  // In the list a nation goes by its state, while getServerCityName() gives its city.
  EXPECT_EQ(CityInfoStatic::serverArr()[0]->name, "甲国");
  EXPECT_EQ(CityInfoStatic::serverArr()[0]->childServers.at(0), CityInfoStatic::getServerByCode("1001"));
  EXPECT_EQ(CityInfoStatic::getServerCityName("A1"), "甲都");
  // An unknown code is returned as it is, so something can still be shown; an empty one gives two
  // question marks.
  EXPECT_EQ(CityInfoStatic::getServerCityName("77"), "77");
  EXPECT_EQ(CityInfoStatic::getServerCityName(""), "??");
}

TEST(Tables, ActivitiesAreListedBetweenTheirTimes) {
  TestTables tables;
  auto row = [](int id, const std::string& start, const std::string& end) {
    return "id='" + std::to_string(id) + "' showStartTime='" + start + "' showEndTime='" + end + "'";
  };
  const std::string noon = "2026-03-07 12:00:00";
  // Both ends are exclusive: row 2 starts exactly at noon and row 3 ends then, so neither is
  // shown. Row 4 has a start that is no time and is left out too.
  tables.add("activityInfo", "activity",
             {row(1, "2026-03-07 11:59:59", "2026-03-07 12:00:01"), row(2, noon, "2026-03-08 00:00:00"),
              row(3, "2026-03-01 00:00:00", noon), row(4, "soon", "2026-03-08 00:00:00")});
  auto shown = ActivityStatic::getActivityOnShow(TimeUtil::parseString(noon));
  ASSERT_THAT(shown, SizeIs(1));
  EXPECT_EQ(shown[0]->id, 1);
}
