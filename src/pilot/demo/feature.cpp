#include "runtime/Feature.h"

#include "device/Files.h"
#include "load/UpdateFolder.h"
#include "pilot/demo/DemoView.h"

namespace {
// The pack isn't among the game's assets, so it is put where an update would leave it.
struct DemoProxy : BaseProxy {
  DemoProxy() : BaseProxy("DemoProxy") {
    files::write(UpdateFolder::ofProgram().path() + "/assets/module/ui/Demo.bxa", files::read("Demo.bxa"));
  }
};
}  // namespace

const Feature demoFeature = screen<DemoView, DemoProxy>({.stem = "Demo", .title = "组件展示"});
