#pragma once
#include "layout/LayoutSprite.h"

// Which class a component of a layout is built as: the beginning of its record's name says so.
class ComponentConfig {
 public:
  // `content` holds the parts, by name; what the component doesn't take of them is disposed.
  using Factory = std::function<Ref<Node>(const Ref<LayoutSprite>& content)>;

  ComponentConfig();
  void addComponentClass(const std::string& prefix, Factory factory) { factories_[prefix] = std::move(factory); }

  // The plain content where no class is known. The properties are what the layout sets on this one component.
  Ref<Node> build(const Ref<LayoutSprite>& content, const Value& properties) const;

 private:
  std::map<std::string, Factory> factories_;
};
