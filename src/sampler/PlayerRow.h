#pragma once
#include "ListRow.h"
#include "NineSlice.h"
#include "TextField.h"

// A name that unfolds into more when it is tapped.
class PlayerRow : public ListRow {
 public:
  PlayerRow();
  void setData(const Value& item) override;
  void setSelected(bool selected) override;

 private:
  void unfold(bool open);

  Ref<NineSlice> back_, frame_;
  Ref<TextField> name_, more_;
  bool open_ = false;
};
