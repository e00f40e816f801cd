#pragma once
#include "runtime/Feature.h"

// Stands where a module's screen will be: its name, and a way back.
class PlainScreen : public BaseMediator {
 public:
  PlainScreen(const Feature& feature, Ref<OpenBody> body);
  Ref<BaseView> createView() override;
};
