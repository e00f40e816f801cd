#pragma once
#include "base/Record.h"
#include "display/Container.h"

class LayoutPack;

// What travels with the request to open a module. It is shared: the module manager and the module write into the same
// one.
//
//   Module::OpenModule("RoleDetailModule", {{"roleId", id}, {"hide", true}});      body["roleId"].toInt64()
class OpenBody : public Record {
 public:
  OpenBody() = default;
  OpenBody(std::initializer_list<std::pair<std::string, Value>> entries) {
    for (const auto& [name, value] : entries) put(name, value);
  }

  bool open = true;           // false: only fetch the pack
  bool hideAnimation = true;  // the module on top fades out
  bool loading = true;        // false: the module has no pack of its own
  bool hasLoadingBar = true;
  bool showTip = true;
  bool hide = false;                      // the others are hidden, not closed
  std::string fromModule;                 // where its way back leads
  std::vector<std::string> closeModules;  // when it opens
  Fields fields() const override {
    FIELDS(open, hideAnimation, loading, hasLoadingBar, showTip, hide, fromModule, closeModules);
  }

  Ref<Container> layer;
  Ref<LayoutPack> layoutPack;  // put in by the module manager

  // What one feature passes to another.
  void put(const std::string& name, const Value& value) {
    if (!set(name, value)) entries_[name] = value;
  }
  const Value& operator[](std::string_view name) const {
    static const Value none;
    const Value* found = entries_.find(name);
    return found ? *found : none;
  }

 private:
  Map entries_;
};
