/*
 * Builds a toast from the opening's body, lifts it into view and sends it off after a while, or
 * sooner if leave is called from outside.
 */
#include "module/prompt/PromptView.h"

#include "display/Tweens.h"
#include "quick/SharedPacks.h"
#include "runtime/Screen.h"

namespace {
constexpr double moveSeconds = 0.5, standMs = 2000, small = 0.2, leaveTo = 100;
}

PromptView::PromptView(const OpenBody& body) {
  auto panel = Quick::domainPack().createSprite("spr_prompt_ui");
  auto text = panel->child<TextField>("promptTf");
  text->markup = text->shrink = true;
  text->text = body["prompt"].toText();
  if (!body["color"].isNull()) text->format.color = body["color"].toInt();
  text->align = body["hAlign"] == Value("left") ? Align::start : Align::center;
  add(panel);
  touchable = false;
}

void PromptView::rise() {
  place(screen().cStageWidth / 2 + screen().fitOffsetX, screen().cStageHeight - 100);
  scale(small);
  alpha = small;
  tween(scope(), *this, moveSeconds).to(&Node::y, screen().cStageHeight / 2 - 50).scale(1).to(&Node::alpha, 1);
  // The time counts from the start of the rise, so after 0.5 s of moving the toast stands still
  // for about 1.5 s.
  timers().after(standMs, scope(), [this] { leave(); });
}

void PromptView::leave() {
  // The timer and an outside caller can both get here. Only the first starts the tween, so dispose
  // is called once.
  if (std::exchange(leaving_, true)) return;
  tween(scope(), *this, moveSeconds).to(&Node::y, leaveTo).scale(small).to(&Node::alpha, 0).onEnd([this] {
    dispose();
  });
}
