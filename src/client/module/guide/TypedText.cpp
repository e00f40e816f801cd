/*
 * Cuts a text into lines of letters and lets them appear bit by bit. The constructor gives each
 * line a field and keeps its letters beside it; tick() then moves them into the field, with line_
 * and letter_ marking the next one. Each tick orders its successor by timer or tween, until the
 * lines run out and the callback runs.
 */
#include "module/guide/TypedText.h"

#include "base/Text.h"
#include "codec/Xml.h"
#include "display/Tweens.h"

namespace {
constexpr double letterMs = 30, lineFadeSeconds = 0.5;

// Tags may stand before the letter, so its end is what counts.
bool hangsOut(const std::string& letter) {
  return letter.ends_with("【") || letter.ends_with("『") || letter.ends_with("（");
}

// Each line has a field of its own, so it begins with all tags of the lines before it.
std::vector<std::vector<std::string>> cutIntoLines(const std::string& text, const std::string& name, size_t perLine) {
  std::vector<std::vector<std::string>> lines;
  std::string allTags, newTags;
  bool begins = true;
  auto add = [&](char32_t letter) {
    // The flag starts as true, so back() isn't reached while there are no lines. A "&" merely sets
    // it, hence "a&&b" gives two lines and no empty one between them.
    if (std::exchange(begins, false) || lines.back().size() == perLine) {
      lines.emplace_back();
      newTags = allTags;
    }
    lines.back().push_back(std::exchange(newTags, "") + xml::escape(text::encode({&letter, 1})));
  };
  std::u32string letters = text::decode(text);
  for (std::u32string_view rest = letters; !rest.empty();) {
    size_t taken = 1;
    if (rest[0] == '&') {
      begins = true;
    } else if (rest.starts_with(U"@name")) {
      taken = 5;
      // The name passes through add() letter by letter, so a "<" or "&" in it is escaped and
      // shown, not obeyed.
      for (char32_t letter : text::decode(name)) add(letter);
    } else if (rest[0] == '<' && rest.find('>') != rest.npos) {
      taken = rest.find('>') + 1;
      for (std::string* tags : {&allTags, &newTags}) *tags += text::encode(rest.substr(0, taken));
    } else {
      add(rest[0]);
    }
    rest.remove_prefix(taken);
  }
  return lines;
}
}  // namespace

TypedText::TypedText(const std::string& text, const std::string& name, double lineWidth) {
  for (auto& letters : cutIntoLines(text, name, static_cast<size_t>(lineWidth / fontSize))) {
    auto field = add(make<TextField>(lineWidth + fontSize, lineHeight, "",
                                     TextFormat{.size = fontSize, .color = 0xFFFFFF, .bold = true}));
    field->name = "line";
    field->align = Align::start;
    field->markup = true;
    field->wrap = false;
    field->place(hangsOut(letters[0]) ? -fontSize / 2 : 0, lines_.size() * lineHeight);
    lines_.push_back({field, std::move(letters)});
  }
}

double TypedText::widest() const {
  size_t most = 0;
  for (const Line& line : lines_) most = std::max(most, line.letters.size());
  return most * fontSize;
}

void TypedText::type(std::function<void()> completed) {
  completed_ = std::move(completed);
  tick();
}

void TypedText::tick() {
  if (line_ == lines_.size()) {
    complete_ = true;
    return completed_();
  }
  auto& [field, letters] = lines_[line_];
  // A line that is already half typed gets its rest at once, without a fade.
  bool fadesIn = whole_ && letter_ == 0;
  // A space takes no tick of its own: "a b" appears as "a", then " b".
  do field->text += letters[letter_++];
  while (letter_ < letters.size() && (whole_ || field->text.ends_with(' ')));
  if (letter_ == letters.size()) line_++, letter_ = 0;
  if (fadesIn) {
    field->alpha = 0;
    tween(scope(), *field, lineFadeSeconds).to(&Node::alpha, 1).onEnd([this] { tick(); });
  } else {
    timers().after(letterMs, scope(), [this] { tick(); });
  }
}
