/*
 * Covers three kinds of notice: gains that float by on the top layer, the explanation of an item,
 * and the celebration of a new title. They are queued or timed, so the tests move the clock with
 * pass() and look at the layers in between. What is only fading in doesn't count as seen yet.
 */
#include "model/CurrentMatch.h"
#include "model/Manager.h"
#include "model/table/TitleVO.h"
#include "quick/QuickTest.h"
#include "quick/details.h"
#include "quick/rewardTips.h"
#include "runtime/Module.h"

using testing::ElementsAre;

struct NoticesTest : QuickTest {
  std::vector<std::string> gains() {
    std::vector<std::string> texts;
    for (const auto& gain : layers().layerTop->children()) {
      // Tips that exist but can't be seen yet are left out, so the list is what a player could
      // read.
      auto text = std::dynamic_pointer_cast<TextField>(Container::search(gain, "tfName"));
      if (shown(*text)) texts.push_back(text->text);
    }
    return texts;
  }
};

TEST_F(NoticesTest, GainsComeOneAfterAnotherAndFourAreSeenAtMost) {
  for (int count = 1; count <= 6; count++) Quick::AddRewardTip(ItemVO::GOLD, count, true);
  EXPECT_THAT(gains(), ElementsAre());  // it is only beginning to fade in
  size_t most = 0;
  std::string last;
  // Looks every tenth of a second for three seconds, because the largest number standing together
  // lasts only for a moment.
  for (int step = 0; step < 30; step++) {
    pass(0.1);
    auto now = gains();
    size_t standing = 0;
    // Counts a tip when it is fully opaque and below 200, which leaves out those still fading.
    for (const auto& tip : layers().layerTop->children()) standing += tip->y > 200 && tip->alpha == 1;
    most = std::max(most, standing);
    if (!now.empty()) last = now.back();
  }
  EXPECT_EQ(most, 4u);
  EXPECT_EQ(last, "金币  X6");
  pass(2);
  EXPECT_EQ(layers().layerTop->count(), 0u);
}

TEST_F(NoticesTest, WhatTheAwardScreenTellsIsntToldTwice) {
  the<CurrentMatch>().rewardVO = make<RewardVO>();  // without cards
  Quick::AddRewardTip(ItemVO::GOLD, 500);
  pass(1);
  EXPECT_THAT(gains(), ElementsAre());
  the<CurrentMatch>().rewardVO = nullptr;
  Quick::AddRewardTip(ItemVO::GOLD, 500);
  pass(1);
  // A single entry shows that the first gain was dropped, not merely held back until the award was
  // gone.
  EXPECT_THAT(gains(), ElementsAre("金币  X500"));
}

TEST_F(NoticesTest, AnItemIsExplainedUntilATap) {
  Quick::showItemDetailUI(ItemVO::GOLD);
  layers().layerTip->removeAll(true);  // back to the login
  // The first explanation was removed from outside and not by a tap; it must not keep a second one
  // from opening.
  Quick::showItemDetailUI(ItemVO::GOLD);
  EXPECT_EQ(textOf("tfTitle"), "金币");
  tap(middle(*find("tfTitle")));
  EXPECT_FALSE(find("tfTitle"));
  EXPECT_TRUE(screensTakeTouch());
}

TEST_F(NoticesTest, ANewTitleIsCelebratedAndThenExplained) {
  the<Manager>().setManager(make<RoleVO>());
  auto title = rows<TitleVO>().at(0);
  Quick::showGetNewTitleUi(title->id);
  settle();
  pass(1);
  EXPECT_EQ(textOf("textTF"), title->name);
  EXPECT_FALSE(find("rewardTf"));
  // The celebration gives way to the explanation by itself, about four seconds after it began.
  pass(3);
  EXPECT_FALSE(find("textTF"));
  EXPECT_EQ(textOf("rewardTf"), title->getDescriptionStr());
  tap("lookBtn");
  EXPECT_FALSE(find("rewardTf"));
  pass(2);
  EXPECT_TRUE(Module::IsOpenModule("TitleModule"));
  EXPECT_TRUE(layers().layerUI->touchable);
}
