/*
 * A Button that carries a number, 0 unless its owner gives one.
 */
#pragma once
#include "layout/Button.h"

class ButtonIndex : public Button {
 public:
  explicit ButtonIndex(Ref<Node> skin = nullptr, int index = 0) : Button(std::move(skin)), index(index) {}
  int index;
};
