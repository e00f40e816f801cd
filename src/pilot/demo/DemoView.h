#pragma once
#include "components/Components.h"
#include "layout/Drag.h"
#include "layout/LayoutPack.h"
#include "layout/SliderBlock.h"
#include "runtime/BaseView.h"

// Everything that layouts are made of on one screen, for those who write them: no button of the game leads here.
class DemoView : public BaseView {
 public:
  explicit DemoView(BaseMediator& mediator);

 private:
  void showList(std::string_view direction);
  void playClip(const std::string& clip);
  void drop(Drag& drag);

  Ref<LayoutPack> pack_;
  Ref<WidgetList> list_;
  Ref<Clip> clip_;
  std::vector<std::unique_ptr<Drag>> pieces_;
  std::unique_ptr<SliderBlock> switch_;
};
