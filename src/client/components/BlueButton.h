#pragma once
#include "layout/nodes.h"

// A button of its own kind: however long it is pressed, it is tapped when the finger is lifted without having left it.
class BlueButton : public Container {
 public:
  explicit BlueButton(const Ref<Container>& content = nullptr);  // "_upSkin" and "_labelTextField"

  std::string text() const { return textOf("_labelTextField"); }
  void setText(const std::string& text) { setTextOf("_labelTextField", text); }

  bool enabled() const { return enabled_; }
  void setEnabled(bool enabled);
  void setDisabledSkin(Ref<Node> skin) { disabledSkin_ = std::move(skin); }
  const Ref<Container>& content() const { return content_; }

 protected:
  std::string textOf(std::string_view name) const;
  void setTextOf(std::string_view name, const std::string& text);

 private:
  void onTouch(const Touch& touch);
  void press(bool pressed);

  const Ref<Container> content_;
  Ref<Node> skin_, disabledSkin_;
  bool enabled_ = true, pressed_ = false;
};

class PlayerInfoButton : public BlueButton {
 public:
  using BlueButton::BlueButton;

  Ref<Image> photo() const { return content()->findChild<Image>("_photo"); }
  void setPhoto(const Ref<Image>& photo);  // at the place of the old one, on top
};
