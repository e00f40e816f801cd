/*
 * Maps modules to their window openers; the function-local static exists before the first global
 * `ModuleWindow` registers, whatever the order of initialization.
 */
#include "runtime/ModuleWindow.h"

#include <map>

namespace {
std::map<ModuleName, ModuleWindow::Open>& declaredWindows() {
  static std::map<ModuleName, ModuleWindow::Open> windows;
  return windows;
}
}  // namespace

ModuleWindow::ModuleWindow(ModuleName module, Open open) { declaredWindows()[module] = open; }

ModuleWindow::Open ModuleWindow::of(ModuleName module) {
  auto found = declaredWindows().find(module);
  return found == declaredWindows().end() ? nullptr : found->second;
}
