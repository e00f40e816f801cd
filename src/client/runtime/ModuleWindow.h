#pragma once
#include "runtime/ModuleName.h"
#include "runtime/OpenBody.h"

// Declares, in a feature.cpp, that a module lies over a 3D window. Whoever opens the module by its name gets the window
// first, which opens the module with the same body once its models are loaded.
//
//   const ModuleWindow bookWindow("PlayerBookModule", Showroom::open<Grass3DView>);
class ModuleWindow {
 public:
  using Open = void (*)(ModuleName module, const OpenBody& body);
  ModuleWindow(ModuleName module, Open open);
  static Open of(ModuleName module);  // null for a module without a window
};
