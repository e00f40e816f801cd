#pragma once
#include "components/Components.h"
#include "module/nation/NationProxy.h"
#include "runtime/BaseMediator.h"

// The national teams side by side. The manager takes one, or looks at it first.
class NationView : public BaseView {
 public:
  explicit NationView(BaseMediator& mediator);
  void release() override;

 private:
  void onTriggered(const std::string& button);
  void addGuideHooks();
  Ref<Node> buttonOf(size_t row, const char* name);  // of the rows in view

  NationProxy& proxy_;
  const Ref<WidgetList> list_;
};
