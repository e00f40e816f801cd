#pragma once
#include "display/TextField.h"
#include "widget/Skins.h"
#include "widget/Widget.h"

// A text that the user types. Sends "change" for every new text, whoever made it, "focusIn" and "focusOut".
class TextInput : public Widget {
 public:
  TextInput();

  const Ref<Skins> skin;  // up, disabled; `down` while it has the focus
  TextFormat format{.size = 18}, promptFormat{.size = 18};
  std::string prompt;        // seen while there is no text
  double left = 0, top = 0;  // where the text starts; it ends as far from the right edge
  bool displayAsPassword = false, isEditable = true;
  bool wrap = false;    // a long text takes several lines; otherwise it moves under its window
  size_t maxChars = 0;  // that can be typed, in 16-bit units; 0 is any number

  const std::string& text() const { return text_; }
  void setText(std::string text);
  void setFocus();
  void clearFocus();
  bool hasFocus();

  void dispose() override;

 protected:
  void arrange() override;

 private:
  void onFocus(bool has);
  void takeComposed();
  void onKey(int code);
  void focusNext();
  void onTouch(const Touch& touch);
  void type(const std::string& typed);
  void replace(size_t first, size_t count, const std::u32string& letters);

  std::string text_, composing_;  // the latter is still in the hands of an input method
  size_t caret_ = 0;              // in characters
  bool selected_ = false;         // all of it: what is typed takes its place
  const Ref<Container> view_;
  const Ref<TextField> shown_;
  const Ref<Node> bar_;  // the caret, or over all of a selected text
};
