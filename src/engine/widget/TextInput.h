#pragma once
#include "Skins.h"
#include "TextField.h"
#include "Widget.h"

// One line of text that the user types. Sends "change" for every new text, whoever made it; "focusIn" and "focusOut".
class TextInput : public Widget {
 public:
  TextInput();

  const Ref<Skins> skin;  // up, disabled; `down` shows while it has the focus
  TextFormat format{.size = 18}, promptFormat{.size = 18};
  std::string prompt;        // shows while there is no text
  double left = 0, top = 0;  // where the text starts; right of it the same room stays free
  bool displayAsPassword = false, isEditable = true;
  size_t maxChars = 0;  // in 16-bit units; 0 is any

  const std::string& text() const { return text_; }
  void setText(const std::string& text);
  void setFocus();
  void clearFocus();
  bool hasFocus() const;

 protected:
  void arrange() override;

 private:
  void insert(const std::string& typed);
  void onKey(int code);
  size_t letterAt(double x) const;

  std::string text_, composing_;
  size_t caret_ = 0;  // in characters
  Ref<Container> window_;
  Ref<TextField> shown_;
  Ref<Node> bar_;
};
