#pragma once
#include <map>

#include "layout/nodes.h"

// Which class a component of a layout is built as: the beginning of its record's name says so.
class ComponentConfig {
 public:
  // `content` holds the parts, by name; the properties are what the layout sets on this one component.
  using Factory = std::function<Ref<Node>(const Ref<Container>& content, const Value& properties)>;
  void addComponentClass(const std::string& prefix, Factory factory) { factories_[prefix] = std::move(factory); }

  // The plain content where no class is known. What a component doesn't take of its parts is disposed.
  Ref<Node> build(const Ref<Container>& content, const Value& properties) const {
    for (auto& [prefix, factory] : factories_) {
      if (!content->name.starts_with(prefix)) continue;
      auto component = factory(content, properties);
      if (!content->parent()) content->dispose();
      return component;
    }
    return content;
  }

 private:
  std::map<std::string, Factory> factories_;
};
