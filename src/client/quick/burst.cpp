/*
 * Plays a star clip on the effect layer over the visible middle of a node, and disposes of it when
 * it has run.
 */
#include "quick/burst.h"

#include "display/TextField.h"
#include "load/ResourceManager.h"
#include "quick/icons.h"
#include "runtime/Layers.h"
#include "utils/Defined.h"

namespace {
const std::string pack = "starBurst";

// The middle of what is seen of it: a text rarely fills its box.
Point middleOf(const Node& node) {
  Rect place = node.bounds();
  if (auto text = dynamic_cast<const TextField*>(&node)) {
    // A text 80 wide in a box of 200 leaves 120 of room: centred, its middle is at 100; aligned to
    // the end, at 160.
    double room = place.width - text->textWidth();
    place.width -= room;
    place.x += text->align == Align::start ? 0 : text->align == Align::end ? room : room / 2;
  }
  return {place.x + place.width / 2, place.y + place.height / 2};
}
}  // namespace

void Quick::playBurst(Node& from) {
  auto play = [&from](const Ref<Clip>& burst) {
    // The node may have left the stage by the time the clip is loaded.
    if (!from.stage()) return;
    Point at = layers().layerEffect->fromStage(from.toStage(middleOf(from)));
    layers().layerEffect->add(burst);
    burst->place(at.x, at.y);
    burst->touchable = false;
    burst->completeFunction = [clip = burst.get()] { clip->dispose(); };
  };
  playMcByName("mc_xingbao_texiao2", from.scope(), play, pack);
}

void Quick::releaseBurst() { the<ResourceManager>().dispose(the<Defined>().EFFECT + pack + ".bxa"); }
