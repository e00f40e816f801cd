/*
 * Turns XML text into a tree of XmlElements and back. pugixml does the parsing, and `read` copies
 * its nodes into strings that the elements own, so its document can go when `parse` returns.
 * `append` writes the tree with names as they are and with texts and attribute values escaped.
 */
#include "codec/Xml.h"

#include <pugixml.hpp>

#include "base/FormatError.h"

// The view points into this element and lasts no longer than its attributes. An empty attribute
// looks like a missing one.
std::string_view XmlElement::attribute(std::string_view wanted) const {
  for (auto& [key, value] : attributes)
    if (key == wanted) return value;
  return {};
}

const XmlElement* XmlElement::child(std::string_view wanted) const {
  for (auto& element : children)
    if (element.name == wanted) return &element;
  return nullptr;
}

namespace {
constexpr int deepestElement = 100;

void read(const pugi::xml_node& node, XmlElement& element, int depth = 1) {
  // The root has depth 1, so 100 levels pass and the next one throws.
  if (depth > deepestElement) throw FormatError("the XML is nested too deeply");
  element.name = node.name();
  for (auto& attribute : node.attributes()) element.attributes.emplace_back(attribute.name(), attribute.value());
  // Pieces of text are joined, and their places among the children are lost: "x", a child, then
  // "y" gives the text "xy" and one child.
  for (auto& child : node.children()) {
    if (child.type() == pugi::node_element)
      read(child, element.children.emplace_back(), depth + 1);
    else
      element.text += child.value();
  }
}

void append(const XmlElement& element, std::string& text) {
  text.append("<").append(element.name);
  for (auto& [name, value] : element.attributes)
    text.append(" ").append(name).append("=\"").append(xml::escape(value)).append("\"");
  if (element.text.empty() && element.children.empty()) {
    text += "/>";
    return;
  }
  // The whole text goes before the children, wherever it stood in the source.
  text.append(">").append(xml::escape(element.text));
  for (auto& child : element.children) append(child, text);
  text.append("</").append(element.name).append(">");
}
}  // namespace

XmlElement xml::parse(std::string_view text) {
  // By default pugixml skips a document type silently. `parse_doctype` makes it a node, so that
  // the loop below can refuse it.
  pugi::xml_document document;
  auto result =
      document.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_doctype, pugi::encoding_utf8);
  if (!result)
    throw FormatError(std::string("bad XML at ") + std::to_string(result.offset) + ": " + result.description());
  XmlElement root;
  for (auto& node : document.children()) {
    if (node.type() == pugi::node_doctype) throw FormatError("XML document types are not supported");
    // A name is set as soon as a root has been read, so it tells here whether this is a second
    // one.
    if (!root.name.empty()) throw FormatError("the XML has more than one root");
    read(node, root);
  }
  return root;
}

std::string xml::write(const XmlElement& element) {
  std::string text;
  append(element, text);
  return text;
}

std::string xml::escape(std::string_view text) {
  std::string escaped;
  escaped.reserve(text.size());
  // Goes over the source once, so the "&" of an entity just added isn't escaped again.
  for (char c : text) {
    switch (c) {
      case '&':
        escaped += "&amp;";
        break;
      case '<':
        escaped += "&lt;";
        break;
      case '>':
        escaped += "&gt;";
        break;
      case '"':
        escaped += "&quot;";
        break;
      case '\'':
        escaped += "&apos;";
        break;
      default:
        escaped += c;
    }
  }
  return escaped;
}
