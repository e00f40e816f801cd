/*
 * Wraps LogView in a mediator that sits on the debug layer, with its module flags and tweens
 * switched off.
 */
#include "module/log/LogView.h"
#include "runtime/BaseMediator.h"
#include "runtime/Layers.h"

// The developers' console. It stays whatever opens or closes below it.
class LogMediator : public BaseMediator {
 public:
  explicit LogMediator(Ref<OpenBody> body) : BaseMediator("LogMediator", onTop(std::move(body))) {
    inModuleManager = isCloseAllModuleWhenOpen = useShowTween = useHideTween = false;
  }
  Ref<BaseView> createView() override { return make<LogView>(*this); }

 private:
  // Static, because it runs before the base is built, which thus receives the body with its layer
  // set.
  static Ref<OpenBody> onTop(Ref<OpenBody> body) {
    body->layer = layers().layerDebug;
    return body;
  }
};

Ref<BaseMediator> createLogMediator(Ref<OpenBody> body) { return make<LogMediator>(std::move(body)); }
