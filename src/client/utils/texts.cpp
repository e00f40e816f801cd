/*
 * Keeps one table of texts by number and fills the placeholders in texts. readLanguage has to run
 * before getLanguage can find anything; replaceDescriptionValue works on its arguments alone.
 */
#include "utils/texts.h"

#include <unordered_map>

#include "base/Number.h"
#include "base/Slots.h"
#include "base/Text.h"

namespace {
struct Language {
  std::unordered_map<int, std::string> texts;
};
}  // namespace

void Quick::readLanguage(std::string_view file) {
  if (file.starts_with("\xEF\xBB\xBF")) file.remove_prefix(3);
  std::unordered_map<int, std::string> texts;
  for (const std::string& entry : text::split(file, ";")) {
    auto parts = text::split(entry, "-");  // so no text holds a "-"
    // An entry without "-" becomes an empty text, which getLanguage treats like a missing id; a
    // repeated number keeps its last text.
    texts[number::toInt(parts[0])] = parts.size() > 1 ? parts[1] : "";
  }
  the<Language>().texts = std::move(texts);
}

std::string Quick::getLanguage(int id, const std::vector<Value>& parameters) {
  const auto& texts = the<Language>().texts;
  auto found = texts.find(id);
  if (found == texts.end() || found->second.empty()) return "language ID: " + std::to_string(id) + " 未配置";
  std::string text = found->second;
  for (size_t i = 0; i < parameters.size(); i++)
    text = text::replaceFirst(text, "|param" + std::to_string(i + 1) + "|", parameters[i].toText());
  return text;
}

std::string Quick::replaceDescriptionValue(std::string description, std::string_view values) {
  if (description.find("#d") == std::string::npos) return description;
  auto items = text::split(values, ";");
  for (size_t i = 0; i < items.size(); i++)
    description = text::replaceFirst(description, "#d" + std::to_string(i + 1), text::split(items[i], ":").back());
  return description;
}
