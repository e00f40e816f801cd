#pragma once
#include "layout/Drag.h"
#include "layout/LayoutPack.h"
#include "model/table/TrainerInfo.h"

// A place with a trainer: working, or among the others. Those whom the manager has can be dragged up and down.
class CoachCardBtn : public Container {
 public:
  CoachCardBtn(const LayoutPack& pack, Ref<TrainerInfo> trainer, Point home);

  const Ref<TrainerInfo>& trainer() const { return trainer_; }
  void setTrainer(Ref<TrainerInfo> trainer);  // the same one when something about him has changed
  void setAimed(bool aimed);                  // who is dragged would come here

  Drag drag;
  void flyHome(std::function<void()> landed);

  static Ref<Container> headOf(const Ref<TrainerInfo>& trainer);  // grey when the manager doesn't have him

 private:
  const Point home_;  // in its parent
  const Ref<Container> face_;
  const Ref<Button> recruit_;
  Ref<TrainerInfo> trainer_;
};
