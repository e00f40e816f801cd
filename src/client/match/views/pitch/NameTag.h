#pragma once
#include "layout/LayoutPack.h"
#include "match/views/pitch/Figure.h"

namespace match {
// A player's name over his head, with the marks of the skills that act on him.
class NameTag {
 public:
  NameTag(LayoutPack& pack, Container& layer, int object);

  void setName(const std::string& name, int quality);
  void showName(bool show) { plate_->visible = show; }
  void setBare(bool bare);  // the name without its ground and icon

  void addSkillState(int skillType);
  void removeSkillState();
  void playBuff(const std::string& effect, int target);  // 1: from his own coach. One at a time.

  void follow(const Figure& figure);

 private:
  LayoutPack& pack_;
  Ref<Container> root_, plate_;  // at his feet, and over his head
  Ref<Node> ground_, mark_;
  Ref<Image> icon_;
};
}  // namespace match
