#pragma once
#include "runtime/BaseView.h"
#include "widget/TextArea.h"

// The client's log over whatever screen is open, a channel at a time. While its text takes no touches, the screens
// below can be used.
class LogView : public BaseView {
 public:
  explicit LogView(BaseMediator& mediator);

 private:
  Ref<TextField> addControl(const std::string& label, double x, int color, std::function<void()> tapped);
  void choose(int channel);
  void pushLog(const std::string& line, int channel);
  void showEnd(double seconds);
  void copy() const;

  std::vector<Ref<TextField>> tabs_;  // by their channel
  Ref<TextField> lock_, touches_;
  Ref<TextArea> text_;
  int channel_ = 0;
  bool follows_ = true;
};
