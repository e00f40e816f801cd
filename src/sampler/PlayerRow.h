/*
 * Pairs a player's record with the list row that shows it.
 */
#pragma once
#include "base/Record.h"
#include "display/Image.h"
#include "display/NineSlice.h"
#include "display/TextField.h"
#include "widget/ListRow.h"

struct Player : Record {
  std::string name, place, more;
  int strength = 0, shirt = 0;
  Fields fields() const override { FIELDS(name, place, more, strength, shirt); }
};

// A player that unfolds into more when it is tapped.
class PlayerRow : public ListRow {
 public:
  PlayerRow();
  void setData(const Value& item) override;
  void setSelected(bool selected) override;

 private:
  void unfold(bool open);

  // The constructor adds each child while it initialises these, and members are initialised in the
  // order of declaration, so this order also decides the order of the children.
  Ref<NineSlice> back_, frame_;
  Ref<Image> face_, arrow_;
  Ref<TextField> name_, place_, strength_, more_;
  bool open_ = false;
};
