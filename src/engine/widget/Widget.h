#pragma once
#include "display/Container.h"

// A container with a real size, which arranges its own parts whenever it is looked at: set its members at any time.
class Widget : public Container {
 public:
  bool isEnabled = true;

  // Without a size of its own it takes that of its parts.
  void setWidth(double width) override { width_ = width; }
  void setHeight(double height) override { height_ = height; }

  Rect bounds() const override;
  void prepare() override;
  Ref<Node> hit(Point own) override;  // gaps between the parts take touches too

 protected:
  virtual void arrange() {}  // puts the parts where they belong, as things stand now

  double width_ = -1, height_ = -1;  // below 0: that of the parts
};
