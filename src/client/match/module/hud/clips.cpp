/*
 * Plays clips that remove themselves: the end of the clip calls `ended` and starts the fade, whose
 * end calls `gone` and disposes of the node.
 */
#include "match/module/hud/clips.h"

#include "display/Tweens.h"

namespace match {

Ref<Clip> playOnce(const Ref<Clip>& clip, Container& parent, OneShot shot) {
  clip->name = shot.name;
  clip->place(shot.at.x, shot.at.y);
  clip->loop = clip->touchable = false;
  // Holds a plain reference: a Ref to the clip within its own function would keep it alive for
  // ever.
  clip->completeFunction = [&played = *clip, shot] {
    if (shot.ended) shot.ended();
    tween(played.scope(), played, shot.fadeSeconds).to(&Node::alpha, 0).onEnd([&played, gone = shot.gone] {
      if (gone) gone();
      played.dispose();
    });
  };
  return parent.add(clip);
}

void flash(Button& button, const LayoutPack& pack, const std::string& clip, OneShot shot) {
  // The name is what marks an effect as still there, so different effects on one button need
  // different names.
  if (!button.content()->findChild(shot.name)) playOnce(pack.createClip(clip), *button.content(), std::move(shot));
}

}  // namespace match
