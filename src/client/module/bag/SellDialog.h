#pragma once
#include "layout/LayoutPack.h"
#include "layout/Stepper.h"
#include "model/table/ItemVO.h"
#include "model/wire/MyBagDTO.h"

// Asks how many of an item to sell, and tells what they bring. It begins with all of a cell.
class SellDialog {
 public:
  SellDialog(const LayoutPack& pack, const MyBagDTO& cell, const ItemVO& item, std::function<void(int count)> sell);
  ~SellDialog() { ui_->dispose(); }

 private:
  void showCount();

  const Ref<LayoutSprite> ui_;
  const double price_;
  Stepper count_;
};
