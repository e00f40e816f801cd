#pragma once
#include <string>
#include <string_view>
#include <vector>

struct XmlElement {
  std::string name, text;  // the text of the element itself, without its children's
  std::vector<std::pair<std::string, std::string>> attributes;
  std::vector<XmlElement> children;

  std::string_view attribute(std::string_view name) const;  // empty when there is none
  const XmlElement* child(std::string_view name) const;     // the first of that name
};

namespace xml {
XmlElement parse(std::string_view text);  // throws a FormatError for what is no single element, nested at most 100 deep
std::string write(const XmlElement& element);
std::string escape(std::string_view text);  // & < > " '
}  // namespace xml
