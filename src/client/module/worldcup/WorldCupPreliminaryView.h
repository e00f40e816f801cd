#pragma once
#include "components/Components.h"
#include "module/worldcup/WorldCupPreliminaryProxy.h"
#include "runtime/BaseView.h"

// The qualifying's ranking, beside the manager's own standing in it.
class WorldCupPreliminaryView : public BaseView {
 public:
  explicit WorldCupPreliminaryView(BaseMediator& mediator);
  void release() override;

 private:
  void fill();
  void onTap(const std::string& name);
  WorldCupPreliminaryProxy& proxy() const;

  Ref<WidgetList> list_;
  Ref<Container> rules_;
};
