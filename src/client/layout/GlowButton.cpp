/*
 * Remembers the skin's container and index before `setSkin` takes the skin over, so that
 * `replaceSkinOnStage` can put the button there. Without a skin or a living container it does
 * nothing.
 */
#include "layout/GlowButton.h"

GlowButton::GlowButton(const Ref<Node>& skin, const std::string& text, const std::string& textFont) {
  if (!skin) return;
  if (Container* parent = skin->parent()) {
    parent_ = parent->weak_from_this();
    index_ = parent->indexOf(*skin);
  }
  name = skin->name;
  setSkin(skin);
  setTextFont(textFont);
  if (!text.empty()) setText(text);
}

void GlowButton::replaceSkinOnStage() {
  auto parent = std::dynamic_pointer_cast<Container>(parent_.lock());
  if (!parent || !skin()) return;
  // The button takes over the skin's position first; the skin then lies at its origin.
  place(skin()->x, skin()->y);
  skin()->place(0, 0);
  parent->add(shared_from_this(), index_);
}

void GlowButton::onTouchBegin() {
  skin()->filter = Filter::ofGlow(0xFFFF00, 1, 2);
  content()->filter = Filter::brightness(-0.2);
}

void GlowButton::onTouchCancelled() {
  onTouchMoved();
  skin()->filter = content()->filter = nullptr;
}
