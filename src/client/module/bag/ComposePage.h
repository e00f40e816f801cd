#pragma once
#include "layout/Stepper.h"
#include "model/table/CompositionInfo.h"
#include "module/bag/BagPage.h"

// Several of an item make another one, with some luck or for diamonds.
class ComposePage : public BagPage {
 public:
  ComposePage(BaseMediator& mediator, const Ref<Container>& page);

 private:
  void show() override;
  void onTriggered(const std::string& button) override;
  void showCount();
  void showChance();
  void compose();
  int times() const;  // how often the rule can be applied to what is put in

  Ref<CompositionInfo> rule_;  // of the cell
  Stepper count_;
  bool certain_ = false;  // for diamonds
};
