#pragma once
#include "components/Components.h"
#include "model/table/ItemVO.h"
#include "model/wire/MyBagDTO.h"
#include "runtime/BaseMediator.h"

class BagProxy;

// A grid of cells, and beside it what the page does with the chosen one.
class BagPage {
 public:
  BagPage(BaseMediator& mediator, Ref<Container> body);
  virtual ~BagPage() = default;

  const Ref<Container> body;
  // `again` keeps the chosen place, if there still is one; otherwise the first is chosen.
  void fill(std::vector<Ref<MyBagDTO>> cells, bool again);
  // Keeps the chosen item wherever it now lies. One that is used up stays on the page, without a cell in the grid.
  void refill(std::vector<Ref<MyBagDTO>> cells);

 protected:
  virtual void show() = 0;                           // the chosen cell
  virtual void onTriggered(const std::string&) = 0;  // a button of the page
  BagProxy& proxy() const;

  BaseMediator& mediator;
  Ref<MyBagDTO> cell;  // null when there is none, or nobody knows its item
  Ref<ItemVO> item;

 private:
  void choose();
  Ref<WidgetList> list_;
};
