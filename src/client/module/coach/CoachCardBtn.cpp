/*
 * Draws one trainer at a place of the screen, and brings the card back there after a drag. The
 * card belongs to the place, not to the trainer: CoachView exchanges two trainers through
 * setTrainer while both cards keep their `home_`.
 */
#include "module/coach/CoachCardBtn.h"

#include "display/Tweens.h"
#include "quick/PhotoUtil.h"
#include "runtime/Layers.h"

namespace {
constexpr double flightSeconds = 0.3, tapDistance = 10;
constexpr int green = 0x7FE3A8, pale = 0x9DB2D0;
}  // namespace

CoachCardBtn::CoachCardBtn(const LayoutPack& pack, Ref<TrainerInfo> trainer, Point home)
    : drag(*this, layers().layerDrag, "coach"),
      home_(home),
      face_(add(pack.createSprite("spr_coach_info"))),
      recruit_(add(face_->child<Button>("luckBtn"))) {  // beside the face: a tap on it is none on the trainer
  place(home.x, home.y);
  drag.mDragDirection = Drag::vertical;
  // Keeps a drag from also ending as a tap on the face.
  Triggered::on(*face_).maxDistance = tapDistance;
  setAimed(false);
  setTrainer(std::move(trainer));
}

Ref<Container> CoachCardBtn::headOf(const Ref<TrainerInfo>& trainer) {
  auto head = PhotoUtil::getCoachHead(trainer);
  if (!trainer->level) head->filter = Filter::gray();
  return head;
}

void CoachCardBtn::setTrainer(Ref<TrainerInfo> trainer) {
  trainer_ = std::move(trainer);
  auto old = face_->child<Node>("head"), head = std::static_pointer_cast<Node>(headOf(trainer_));
  // The new head takes over the name and the position, or the next call wouldn't find it as
  // "head".
  head->name = old->name;
  head->place(old->x, old->y);
  face_->replace(*old, head, true);

  auto status = face_->child<TextField>("typeTF");
  status->text = trainer_->status ? "工作中" : "休息中";
  status->format.color = trainer_->status ? green : pale;
  // Level 0 means that the manager doesn't have him: no drag and no status, but the button to
  // recruit him.
  status->visible = drag.touchable = trainer_->level > 0;
  recruit_->visible = !drag.touchable;
  auto skill = face_->child<Container>("coachSkillBar");
  skill->removeAll(true);
  PhotoUtil::getCoachSkillBar(*trainer_, *skill);
  name = "coach" + std::to_string(trainer_->id);
}

void CoachCardBtn::setAimed(bool aimed) { face_->child<Node>("imgFrame")->visible = aimed; }

void CoachCardBtn::flyHome(std::function<void()> landed) {
  // During the flight the card lies in the drag layer, so its home is converted from the old
  // parent over the stage. Only after landing does it return to that parent, where `home_` holds
  // as it is.
  Point end = layers().layerDrag->fromStage(drag.parent->toStage(home_));
  tween(scope(), *this, flightSeconds).move(end.x, end.y).onEnd([this, landed = std::move(landed)] {
    drag.parent->add(shared_from_this());
    place(home_.x, home_.y);
    landed();
  });
}
