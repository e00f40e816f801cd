/*
 * Shows the demo view through a small mediator; createDemoMediator() is the function that the
 * table in features.cpp names.
 */
#include "module/demo/DemoView.h"
#include "runtime/BaseMediator.h"

class DemoMediator : public BaseMediator {
 public:
  explicit DemoMediator(Ref<OpenBody> body) : BaseMediator("DemoMediator", std::move(body)) { title = "组件展示"; }
  Ref<BaseView> createView() override { return make<DemoView>(*this); }
};

Ref<BaseMediator> createDemoMediator(Ref<OpenBody> body) { return make<DemoMediator>(std::move(body)); }
