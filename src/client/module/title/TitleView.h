#pragma once
#include "components/Components.h"
#include "module/title/TitleMediator.h"
#include "runtime/BaseView.h"

// All titles that there are: the manager's own in colour, the one he wears marked. He can wear another one.
class TitleView : public BaseView {
 public:
  explicit TitleView(TitleMediator& mediator);
  void fill();
  void update();  // he wears another one

 private:
  void updateLayout() override;
  void onTriggered(const std::string& name);
  void showChosen();
  void settle();

  TitleMediator& titles_;
  const Ref<Container> tab_;
  const Ref<WidgetList> list_;
  double draggedFrom_ = 0;
};
