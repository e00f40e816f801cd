#pragma once
#include "widget/Skins.h"
#include "widget/Widget.h"

// A fill that covers its share of a background.
class ProgressBar : public Widget {
 public:
  ProgressBar();

  const Ref<Skins> background, fill;
  double minimum = 0, maximum = 1, value = 0.3;

 protected:
  void arrange() override;
};
