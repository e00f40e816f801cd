#pragma once
#include "widget/Widget.h"

class ListWidget;

// A row or tile of a list. Derive from it: build the parts in the constructor, fill them in `setData`. It may size
// itself there; when it changes its size later, it asks the list to `layOut`.
class ListRow : public Widget {
 public:
  int index = -1;  // until the list sets it
  ListWidget* owner() const { return owner_; }

  // `data` is the item that it shows. Rows are used again: expect any item at any time.
  virtual void setData(const Value& item) { data = item; }
  bool isSelected() const { return selected_; }
  virtual void setSelected(bool selected) { selected_ = selected; }

  void dispose() override;

 private:
  friend class ListWidget;
  ListWidget* owner_ = nullptr;
  bool selected_ = false;
};
