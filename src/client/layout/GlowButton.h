#pragma once
#include "layout/Button.h"

// Turns a sprite of a finished layout into a button in its place, under its name. It glows while it is pressed.
//
//   make<GlowButton>(map->child<Container>("btnStadium"))->replaceSkinOnStage();
class GlowButton : public Button {
 public:
  explicit GlowButton(const Ref<Node>& skin = nullptr, const std::string& text = "", const std::string& textFont = "");
  void replaceSkinOnStage();

  void onTouchBegin() override;
  void onTouchEnded() override { onTouchCancelled(); }
  void onTouchCancelled() override;

 private:
  std::weak_ptr<Node> parent_;
  int index_ = 0;
};
