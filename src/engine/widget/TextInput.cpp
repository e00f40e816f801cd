/*
 * Edits a text by keys, typed or composed input and touches. text_ is stored encoded while caret_
 * counts decoded characters, so replace decodes, changes and encodes the whole. Each edit ends in
 * setText, the one place that assigns text_ and sends the change. composing_ is kept apart:
 * arrange shows it at the caret, and it joins the text only through type. arrange builds the
 * picture anew from this state, so the other methods don't touch the view.
 */
#include "widget/TextInput.h"

#include "base/Text.h"
#include "device/Device.h"
#include "device/Window.h"
#include "display/Engine.h"
#include "display/Quad.h"

TextInput::TextInput()
    : skin(add(make<Skins>())),
      view_(add(make<Container>())),
      shown_(view_->add(make<TextField>())),
      bar_(view_->add(make<Quad>(2, 0))) {
  touchGroup = true;
  shown_->align = shown_->verticalAlign = Align::start;
  shown_->grow = TextField::Grow::both;
  on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
  on(Event::focusIn, scope(), [this](Event&) { onFocus(true); });
  on(Event::focusOut, scope(), [this](Event&) { onFocus(false); });
  on(Event::typed, scope(), [this](Event& event) { type(event.data.toText()); });
  on(Event::composing, scope(), [this](Event& event) { composing_ = event.data.toText(); });
  Engine::current().input.listen("deactivate", scope(), [this](auto&) { takeComposed(); });
  on(Event::key, scope(), [this](Event& event) { onKey(event.data.toInt()); });
}

void TextInput::dispose() {
  // Emptied before the focus goes, or the focusOut that follows would type the rest into a field
  // that is being disposed.
  composing_.clear();
  Engine& engine = Engine::current();
  for (auto& root : {engine.stage, engine.overlay})  // a screen that goes takes its fields off the stage first
    if (root->focus().get() == this) root->setFocus(nullptr);
  Widget::dispose();
}

void TextInput::setText(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  selected_ = false;
  // A shorter text pulls the caret back, as inserting beyond the end would throw.
  caret_ = std::min(caret_, text::decode(text_).size());
  send(Event::change);  // whose listener may set another text
}

bool TextInput::hasFocus() {
  Stage* above = stage();
  return above && above->focus().get() == this;
}

void TextInput::setFocus() {
  if (Stage* above = isEnabled && isEditable ? stage() : nullptr) above->setFocus(shared_from_this());
}

void TextInput::clearFocus() {
  if (hasFocus()) stage()->setFocus(nullptr);
}

void TextInput::onFocus(bool has) {
  // Comes before selected_ is cleared, so that what was composed over a selected text still
  // replaces it.
  takeComposed();
  selected_ = false;
  Window* window = Engine::current().window();
  if (!window) return;
  Rect place = boundsOnStage();
  if (has)
    window->startTextInput(int(place.x), int(place.y), int(place.width), int(place.height));
  else
    window->stopTextInput();
}

// An input method forgets what it holds when the field or the window is left.
void TextInput::takeComposed() {
  // Moved out first, because type clears composing_ and would otherwise empty its own argument.
  // For a password it is dropped.
  std::string composed = std::exchange(composing_, "");
  if (!displayAsPassword) type(composed);
}

void TextInput::onTouch(const Touch& touch) {
  if (touch.phase != TouchPhase::ended || touch.cancelled || !bounds().contains(touch.in(*this))) return;
  setFocus();
  selected_ = false;
  if (text_.empty() || !composing_.empty()) return;  // what is composed is shown, but no part of the text yet
  Point at = touch.in(*shown_);
  const TextLayout& layout = shown_->layout();
  for (const auto& line : layout.lines) {
    // The caret itself is the counter and stops before the first letter whose middle lies right of
    // the finger. For a letter at 10 with an advance of 8, a touch at 13 puts it before, one at 15
    // behind. Below the last line, that line counts.
    for (caret_ = line.first; caret_ < line.first + line.count; caret_++)
      if (at.x < layout.letters[caret_].pen.x + layout.letters[caret_].advance / 2) break;
    if (at.y < line.top + line.height) break;
  }
  caret_ = std::min(caret_, text::decode(text_).size());  // the text may be newer than its picture
}

void TextInput::replace(size_t first, size_t count, const std::u32string& letters) {
  std::u32string all = text::decode(text_);
  all.replace(first, count, letters);
  // Set before setText, whose listener may put in a shorter text and so have the caret clamped
  // again.
  caret_ = first + letters.size();
  setText(text::encode(all));
}

void TextInput::type(const std::string& typed) {
  composing_.clear();
  if (!isEnabled || !isEditable) return;
  std::string taken = typed;
  // Compared as unsigned, since the bytes of letters beyond ASCII may be negative as plain char
  // and would pass for control characters.
  std::ranges::replace_if(
      taken, [](unsigned char c) { return c < ' ' || c == 127; }, ' ');  // of a pasted table, say
  size_t kept = selected_ ? 0 : text::length(text_);
  // With maxChars 10 and 8 kept, 2 more fit. The inner min stops the unsigned difference from
  // wrapping when the text is already longer. A selected text counts as 0, because it is about to
  // go.
  if (maxChars) taken = text::cut(taken, 0, maxChars - std::min(maxChars, kept));
  if (taken.empty()) return;
  bool all = std::exchange(selected_, false);
  // A selection is replaced whole; otherwise a count of 0 makes this a plain insertion at the
  // caret.
  replace(all ? 0 : caret_, all ? text::decode(text_).size() : 0, text::decode(taken));
}

void TextInput::onKey(int code) {
  size_t length = text::decode(text_).size();
  // Deleting, enter and tab do nothing here while something is being composed.
  bool edits = isEnabled && isEditable && composing_.empty();
  bool all = selected_;
  // Only copy keeps a selection; any other key drops it, and an empty text can't be selected.
  selected_ = code == Key::selectAll ? length > 0 : code == Key::copy && all;
  // Comes before the removal below, so that cut still finds the text to copy.
  if (all && !displayAsPassword && (code == Key::copy || code == Key::cut)) device::copyToClipboard(text_);
  bool removes = code == Key::backspace || code == Key::erase || (code == Key::cut && !displayAsPassword);
  if (all && removes && edits) return replace(0, length, {});
  if (code == Key::left && caret_ > 0) caret_--;
  if (code == Key::right && caret_ < length) caret_++;
  if (code == Key::home) caret_ = 0;
  if (code == Key::end) caret_ = length;
  if (code == Key::backspace && edits && caret_ > 0) return replace(caret_ - 1, 1, {});
  if (code == Key::erase && edits && caret_ < length) return replace(caret_, 1, {});
  if (code == Key::enter && composing_.empty()) clearFocus();
  if (code == Key::tab && composing_.empty()) focusNext();
}

// The next one in the display tree that a touch would reach; after the last, the first.
void TextInput::focusNext() {
  Stage* root = stage();
  if (!root) return;
  std::vector<TextInput*> inputs;
  search(root->shared_from_this(), [&](Node& node) {
    if (auto input = dynamic_cast<TextInput*>(&node)) inputs.push_back(input);
    return false;
  });
  // Of A, B and C with this as B, the order becomes C, A, B. This field comes last and keeps the
  // focus when no other qualifies.
  std::rotate(inputs.begin(), std::find(inputs.begin(), inputs.end(), this) + 1, inputs.end());
  for (TextInput* input : inputs) {
    Rect place = input->boundsOnStage();
    // A field whose middle is covered or out of reach is passed over.
    Ref<Node> hit = root->hit({place.x + place.width / 2, place.y + place.height / 2});
    if (!input->isEnabled || !input->isEditable || !hit || !hit->inside(*input)) continue;
    input->caret_ = text::decode(input->text_).size();
    return input->setFocus();
  }
}

void TextInput::arrange() {
  bool focused = hasFocus();
  Node* back = skin->show(Skins::stateOf(false, focused, isEnabled));
  if (back && width_ >= 0) back->setWidth(width_);
  if (back && height_ >= 0) back->setHeight(height_);

  std::u32string letters = text::decode(text_), composed = text::decode(displayAsPassword ? "" : composing_);
  letters.insert(caret_, composed);
  // One dot for each character keeps caret_ valid as an index into the layout.
  if (displayAsPassword) letters.assign(letters.size(), U'•');
  bool empty = letters.empty();
  shown_->text = empty ? prompt : text::encode(letters);
  shown_->format = empty ? promptFormat : format;
  shown_->alpha = empty ? 0.55 : 1;  // a prompt must not look typed

  double wide = (width_ >= 0 ? width_ : back ? back->width() : 200) - 2 * left;
  double high = (height_ >= 0 ? height_ : back ? back->height() : shown_->height() + top) - top;
  view_->place(left, top);
  view_->clip = Rect{0, 0, std::max(0.0, wide), std::max(0.0, high)};

  shown_->grow = wrap ? TextField::Grow::down : TextField::Grow::both;
  // Leaves 2 for the caret behind the last letter.
  if (wrap) shown_->setWidth(wide - 2);

  Point at;
  const TextLayout& layout = shown_->layout();
  // A prompt's letters don't count, so the caret stands at its start.
  size_t before = empty ? 0 : std::min(caret_ + composed.size(), layout.letters.size());
  if (before > 0) {
    const auto& last = layout.letters[before - 1];
    at.x = last.pen.x + last.advance;
    // The last line that starts before the caret wins: with lines starting at 0 and 10, a caret at
    // 10 stays at the end of the first.
    for (const auto& line : layout.lines)
      if (line.first < before) at.y = line.top;
  }
  // A text that is longer than its window moves under it, so that the caret is seen and no room is wasted.
  double lineHeight = Engine::current().fonts.lineHeight(format);
  // Closes a gap on the right after deleting: in a window of 100, a text 150 wide at -80 moves to
  // -52.
  double x = std::max(shown_->x, wide - 2 - shown_->width());
  // The limits put the caret at the left or right edge of the window. With the text at -52 and the
  // caret at 20, it moves to -20. A short text ends up at 0.
  shown_->x = focused ? std::min(0.0, std::clamp(x, -at.x, std::max(-at.x, wide - 2 - at.x))) : 0;
  // Moves up just far enough for the caret's line to end at the lower edge.
  shown_->y = focused && wrap ? std::min(0.0, high - at.y - lineHeight) : 0;
  bar_->visible = focused && (selected_ || std::fmod(now(), 1000) < 500);
  Rect marked = selected_ ? Rect{0, 0, shown_->width(), shown_->height()} : Rect{at.x, at.y, 2, lineHeight};
  bar_->place(shown_->x + marked.x, shown_->y + marked.y);
  bar_->setWidth(marked.width);
  bar_->setHeight(marked.height);
  bar_->alpha = selected_ ? 0.4 : 1;
  static_cast<Quad&>(*bar_).setColor(format.color);
}
