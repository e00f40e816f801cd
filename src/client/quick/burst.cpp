#include "quick/burst.h"

#include "quick/icons.h"
#include "runtime/Layers.h"

void Quick::playBurst(Node& from) {
  auto play = [&from](const Ref<LayoutClip>& burst) {
    if (!from.stage()) return;
    Rect place = from.boundsOnStage();
    Point at = layers().layerEffect->fromStage({place.x + place.width / 2, place.y + place.height / 2});
    layers().layerEffect->add(burst);
    burst->place(at.x, at.y);
    burst->touchable = false;
    burst->completeFunction = [clip = burst.get()] { clip->dispose(); };
  };
  playMcByName("mc_xingbao_texiao2", from.scope(), play, "starBurst");
}
