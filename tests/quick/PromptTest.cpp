/*
 * Opens toasts 0.3 seconds apart and checks which are still on the prompt layer, oldest first.
 */
#include "quick/QuickTest.h"
#include "quick/prompts.h"

struct PromptTest : QuickTest {
  std::vector<std::string> toasts() const {
    std::vector<std::string> texts;
    for (const auto& toast : layers().layerPrompt->children())
      texts.push_back(std::dynamic_pointer_cast<TextField>(Container::search(toast, "promptTf"))->text);
    return texts;
  }
};

TEST_F(PromptTest, ANewToastSendsTheOneBeforeItAway) {
  for (const char* text : {"一", "二", "三"}) {
    Quick::openPrompt(text);
    pass(0.3);
  }
  // At 0.9 seconds the first toast, sent away at 0.3, has gone; the second, sent away at 0.6, is
  // still leaving.
  EXPECT_THAT(toasts(), testing::ElementsAre("二", "三"));
  pass(0.5);
  EXPECT_THAT(toasts(), testing::ElementsAre("三"));
  EXPECT_NEAR(layers().layerPrompt->at(0)->y, 334, 1);
  EXPECT_TRUE(screensTakeTouch());
  pass(2);
  EXPECT_THAT(toasts(), testing::IsEmpty());
}
