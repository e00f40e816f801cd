/*
 * Follows nodes through Node::observer, a single hook, so two of these can't count at the same
 * time. Names are gathered when a node dies and when knows() is asked, and the layouts are read
 * once a name is still missing.
 */
#include "pilot/Census.h"

#include <fmt/format.h>

#include <filesystem>
#include <map>

#include "base/Text.h"
#include "codec/Zlib.h"
#include "device/Files.h"
#include "display/Container.h"
#include "load/PackFile.h"

Census::Census() {
  Node::observer = [this](const Node& node, bool made) {
    // The name isn't taken yet, since it may be set or changed after the node is made.
    if (made) return void(alive_.insert(&node));
    alive_.erase(&node);
    names_.insert(node.name);
  };
}

Census::~Census() { Node::observer = nullptr; }

bool Census::knows(const std::string& name) {
  for (const Node* node : alive_) names_.insert(node->name);
  // Reads the layouts at most once, and not at all while the names asked for belong to nodes.
  if (!names_.contains(name) && !std::exchange(layoutsRead_, true)) readLayouts();
  return names_.contains(name);
}

// Layout data is JSON, in which every name stands between quotes.
void Census::readLayouts() {
  for (const auto& file : std::filesystem::recursive_directory_iterator(folders().package + "/assets/module")) {
    if (file.path().extension() != ".bxa") continue;
    Bytes layout = **packFile::open(files::read(file.path()))["layout"].get<Ref<Bytes>>();
    if (layout.empty()) continue;
    if (layout[0] != '{') layout = zlib::inflate(layout);
    // Keys, values and punctuation all go in: {"name":"btnOk"} adds btnOk, but also name and a
    // colon. knows() therefore accepts a few words that no node bears.
    for (const std::string& part : text::split(std::string(layout.begin(), layout.end()), "\"")) names_.insert(part);
  }
}

std::string Census::survivors() const {
  std::map<std::string, int> roots;
  // A node with a parent is left out, as its root already stands for it.
  for (const Node* node : alive_)
    if (!node->parent()) roots[fmt::format("'{}' ({})", node->name, typeid(*node).name())]++;
  std::string list;
  for (const auto& [root, count] : roots) list += fmt::format("\n  {} × {}", count, root);
  return list;
}
