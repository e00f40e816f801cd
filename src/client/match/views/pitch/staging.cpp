/*
 * Gives the scripted scenes a linear movement for nodes and an invisible full-screen area that
 * reports a completed tap.
 */
#include "match/views/pitch/staging.h"

#include "display/Engine.h"
#include "display/Quad.h"
#include "runtime/Layers.h"
#include "runtime/Screen.h"

namespace match {
Tween& glide(Scope& scope, scene3d::Node& node, vec3 to, double seconds) {
  // The start is read at the call, not after a delay, so a node moved in between would jump back
  // to it.
  return tween(scope, seconds).ease(ease::linear).value(0, 1, [&node, from = node.position, to](double share) {
    node.position = glm::mix(from, to, static_cast<float>(share));
  });
}

SkipArea::SkipArea(std::function<void()> skip) : area_(layers().layerScene->add(make<Container>())) {
  // The quad can't be seen, but gives the container a surface to touch.
  area_->add(make<Quad>(screen().fullScreenWidth, screen().fullScreenHeight))->alpha = 0;
  area_->name = "skipArea";
  area_->on(Event::touch, area_->scope(), [skip](Event& event) {
    auto touch = event.touchOn(*event.current);
    if (!touch || touch->phase != TouchPhase::ended || touch->cancelled) return;
    Engine::current().stage->ignoreSecondTap();  // the match's buttons come back there
    // Comes last, because it may destroy this area.
    skip();
  });
}
}  // namespace match
