/*
 * Builds a name plate in a 2D layer and keeps it over a figure by projecting the figure's feet and
 * top onto the screen. The root stands at the feet and the plate is offset from it; follow
 * switches the root and showName the plate, so a name is seen only while both are on. setName sets
 * the width that the ground, the icon and the skill mark are placed by.
 */
#include "match/views/pitch/NameTag.h"

#include "display/Engine.h"
#include "runtime/Screen.h"
#include "scene3d/Scene.h"

namespace match {
NameTag::NameTag(LayoutPack& pack, Container& layer, int object)
    : pack_(pack),
      root_(layer.add(make<Container>())),
      plate_(root_->add(pack.createSprite("spr_bisai_mingzi"))),
      ground_(plate_->child<Node>("imgBg")),
      icon_(plate_->child<Image>("nameIcon")) {
  root_->name = "tag" + std::to_string(object);
  root_->scale(screen().fulScale);
  root_->visible = plate_->visible = false;
  plate_->name = "clientSprite";
}

void NameTag::setName(const std::string& name, int quality) {
  plate_->child<TextField>("clientText")->text = name;
  // A name of length 5 gives 5 * 14 + 30 = 100, so ground and icon start at -50 and a mark goes to
  // 50.
  int width = text::length(name) * 14 + 30;
  ground_->setWidth(width);
  ground_->x = icon_->x = -width / 2.0;
  if (mark_) mark_->x = width / 2;
  std::string icon = "img_qiuyuanmingzi_di_" + std::to_string(quality);
  // A quality without an image clears the texture, so the former player's icon doesn't stay.
  icon_->texture = pack_.hasImage(icon) ? pack_.createImage(icon)->texture : nullptr;
}

void NameTag::setBare(bool bare) {
  ground_->visible = icon_->visible = !bare;
  plate_->child<TextField>("clientText")->filter = bare ? Filter::ofGlow(0, 1, 4, 4) : nullptr;
}

void NameTag::addSkillState(int skillType) {
  std::string clip = "mc_buff_" + std::to_string(skillType), name = "skillType" + std::to_string(skillType);
  // The same skill again leaves its running clip alone; another type replaces it.
  if (!pack_.hasClip(clip) || (mark_ && mark_->name == name)) return;
  removeSkillState();
  mark_ = plate_->add(pack_.createClip(clip));
  mark_->name = name;
  // The ground's x is minus half the width, so its negative is the right edge of the plate.
  mark_->place(-ground_->x, -25);
}

void NameTag::removeSkillState() {
  if (mark_) std::exchange(mark_, nullptr)->dispose();
}

void NameTag::playBuff(const std::string& effect, int target) {
  // The clip gets this name below and disposes itself when played, so a buff that comes meanwhile
  // is dropped.
  if (root_->findChild("mc_buff")) return;
  auto clip = root_->add(pack_.createClip("mc_skill_buff"));
  auto sprite = clip->child<Container>("spr_skill_buff3");
  sprite->child<TextField>("effectTypeDesc")->text = effect;
  if (target == 1) {
    auto down = sprite->child<Node>("effectImg");
    auto up = pack_.createImage("img_effect_up");
    up->name = down->name;
    up->place(down->x, down->y);
    sprite->replace(*down, up, true);
  }
  clip->name = "mc_buff";
  clip->loop = false;
  clip->completeFunction = [played = clip.get()] { played->dispose(); };
}

void NameTag::follow(const Figure& figure) {
  const auto& scene = *Engine::current().scene;
  auto feet = scene.project(figure.node->position);
  // A point behind the camera or before its near plane has no usable place on the screen.
  root_->visible = feet.w > scene.camera->nearest;
  if (!root_->visible) return;
  root_->place(feet.x, feet.y);
  if (!plate_->visible) return;
  auto top = scene.project(figure.top());
  // The plate's offset is scaled by the root, so it is divided out: 60 pixels up at a scale of 1.5
  // becomes -40.
  plate_->place((top.x - feet.x) / root_->scaleX, (top.y - feet.y) / root_->scaleY);
}
}  // namespace match
