/*
 * Manages a single overlay, found by its name in the layer, so that nothing has to be stored here.
 * Every show goes through `raiseBlack`, which takes over an overlay that is there or makes one;
 * fading out disposes it.
 */
#include "stage3d/screenBlack.h"

#include "display/Engine.h"
#include "display/Quad.h"
#include "runtime/Layers.h"

namespace {
Ref<Quad> findBlack() { return layers().layerOperate->findChild<Quad>("screenBlack"); }

Quad& raiseBlack(double alpha, bool swallowsTouches) {
  Engine& engine = Engine::current();
  Ref<Quad> black = findBlack();
  if (!black) {
    black = make<Quad>(engine.stage->stageWidth, engine.stage->stageHeight, 0);
    black->name = "screenBlack";
    black->touchable = swallowsTouches;
  }
  // A fade that is still running would go on changing `alpha` and dispose the overlay at its end.
  engine.tweens.stop(*black);
  black->alpha = alpha;
  return *layers().layerOperate->add(black);
}
}  // namespace

void showScreenBlack() { raiseBlack(1, false); }

void hideScreenBlack(double seconds) {
  if (Quad* black = findBlack().get())
    tween(black->scope(), *black, seconds).to(&Node::alpha, 0).onEnd([black] { black->dispose(); });
}

void showCameraBlack(double seconds) {
  showScreenBlack();
  hideScreenBlack(seconds);
}

void fadeThroughBlack(Scope& scope, std::function<void()> done) {
  Quad& black = raiseBlack(0, true);
  tween(black.scope(), black, 0.1).to(&Node::alpha, 1).onEnd([] { hideScreenBlack(0.9); });
  // The timer hangs on the caller's scope but the fade on the overlay's: if the caller ends early,
  // `done` stays out and the black still goes away.
  timers().after(1000, scope, std::move(done));
}
