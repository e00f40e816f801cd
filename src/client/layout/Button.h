#pragma once
#include "base/EventLoop.h"
#include "layout/Triggered.h"
#include "layout/nodes.h"

// The button of all screens: a skin that shrinks while it is pressed, a click, and the notifications of `Triggered`.
class Button : public Container {
 public:
  explicit Button(Ref<Node> skin = nullptr, const std::string& text = "", const std::string& textFont = "");

  Triggered& tap;  // its times and its hold: `button->tap.holdPressTime = 80`
  bool canScale = true;

  bool enabled() const { return enabled_; }
  void setEnabled(bool enabled);  // disabled it is grey, or shows the skin that it has for that

  const Ref<Node>& skin() const { return skin_; }
  void setSkin(Ref<Node> skin);  // the old one and its label are disposed
  void setDisabledSkin(Ref<Node> skin) { disabledSkin_ = std::move(skin); }
  Ref<Container> skinSprite() const { return std::dynamic_pointer_cast<Container>(skin_); }
  const Ref<Container>& content() const { return content_; }  // the skin, and what lies on it

  // The label is the skin's own; one is made when a text needs it.
  const Ref<TextField>& textField() const { return label_; }
  std::string text() const { return label_ ? label_->text : ""; }
  void setText(const std::string& text);
  void setTextFont(const std::string& font);
  // For labels and countdowns that are made from now on.
  double textSize = 12;
  int textColor = 0xFFFF00;
  bool hasTextFilter = true;

  void setCoolTime(int seconds);  // disabled until it has counted down to 0

  virtual void onTouchBegin();
  virtual void onTouchMoved();  // the finger has left the button
  virtual void onTouchEnded();
  virtual void onTouchCancelled() { onTouchMoved(); }

  Rect bounds() const override;  // the skin's, pressed or not
  void dispose() override;

 private:
  Ref<TextField> makeText() const;
  void coolDown();

  const Ref<Container> content_;
  Ref<Node> skin_, disabledSkin_, shown_;
  Ref<TextField> label_, countdown_;
  std::string textFont_;
  bool enabled_ = true;
  int coolTime_ = 0;
  TimerId coolTimer_ = 0;
};
