#pragma once
#include "module/bag/ComposePage.h"
#include "module/bag/ItemPage.h"
#include "runtime/BaseView.h"

// Two pages over the same cells: what can be done with them, and what can be made of them. Both show one kind of item,
// or all.
class BagView : public BaseView {
 public:
  explicit BagView(BaseMediator& mediator);
  void update() { fill(true); }  // with what the bag has now

 private:
  void updateContainer(const std::string& tab) override;
  void filter(int classify);
  void fill(bool again);  // `again` keeps what is chosen
  void onTriggered(const Node& target);

  ItemPage items_;
  ComposePage compose_;
  std::vector<Ref<Button>> filters_;
  int classify_ = 0;  // see `ItemVO`; 0: all
};
