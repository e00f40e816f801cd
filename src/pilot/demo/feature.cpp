#include "runtime/Feature.h"

#include "pilot/demo/DemoView.h"

const Feature demoFeature = screen<DemoView>({.stem = "Demo", .title = "组件展示"});
