#pragma once
#include <deque>

#include "layout/nodes.h"
#include "model/wire/NoticeVO.h"

// Runs the notices of `Notices` through the strip of the top bar, one after the other. The last one stays in the
// middle until there is another to show. Nothing moves while the strip is hidden.
class Marquee {
 public:
  explicit Marquee(Ref<Container> strip);

 private:
  void step();
  bool showNext();
  void add(const NoticeVO& notice);

  Ref<Container> strip_, window_;
  Ref<LayoutTextField> pattern_;      // whose font and place the notices have
  std::deque<Ref<TextField>> texts_;  // the oldest first
  Scope scope_;
};
