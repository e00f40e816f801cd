/*
 * Draws what a tutorial run shows, as two siblings on the system layer: a full-screen mask that
 * takes taps, and above it a container with the current step's content and the skip button.
 * Whether the mask is seen depends on both masked_, what the step wants, and aside_, whether a
 * dialog has precedence. clear() throws away the step's container, and what is bound to its scope
 * goes with it.
 */
#include "module/guide/GuideView.h"

#include "display/Tweens.h"
#include "load/ResourceManager.h"
#include "model/Dynamic.h"
#include "quick/SharedPacks.h"
#include "quick/pictures.h"
#include "quick/place.h"
#include "runtime/Layers.h"
#include "utils/Defined.h"

GuideView::GuideView(std::function<void()> tapped, std::function<void()> skipped)
    : mask_(layers().layerSystem->add(Quick::fullScreenQuad(0), 0)),
      all_(layers().layerSystem->add(make<Container>(), 1)),
      step_(all_->add(make<Container>())) {
  mask_->name = "mBottom";
  mask_->visible = false;
  Triggered& tap = Triggered::on(*mask_);
  tap.maxDistance = 50;
  // However long the finger rests on the mask, it still counts as a tap.
  tap.maxTime = INFINITY;
  mask_->on(Event::triggered, mask_->scope(), [tapped](Event&) { tapped(); });
  // Without the button skip_ stays null, which showSkipButton() allows for.
  if (the<Dynamic>().isTest < 2) return;
  auto skip = all_->add(Quick::domainPack().createButton("btn_ok"));
  skip->name = "btnSkip";
  skip->skinSprite()->child<TextField>("tfLabel")->text = "跳过引导";
  skip->x = screen().visibleWidth() - skip->width();
  skip->on(Event::triggered, skip->scope(), [skipped](Event&) { skipped(); });
  skip->visible = false;
  skip_ = skip;
}

GuideView::~GuideView() {
  mask_->dispose();
  all_->dispose();
}

void GuideView::showMask(double alpha, double seconds) {
  masked_ = true;
  // While the view stands aside only the wish is noted in masked_; stepAside(false) then brings
  // the mask back.
  mask_->visible = !aside_;
  if (seconds == 0) mask_->alpha = alpha;
  tween(mask_->scope(), *mask_, seconds).to(&Node::alpha, alpha);
}

void GuideView::hideMask() {
  // Resets the alpha at once, so the next showMask() fades in from clear.
  showMask(0, 0);
  mask_->visible = masked_ = false;
}

void GuideView::stepAside(bool aside) {
  aside_ = aside;
  all_->visible = !aside;
  mask_->visible = masked_ && !aside;
}

void GuideView::showSkipButton(bool shown) {
  if (skip_) skip_->visible = shown;
}

// One who goes on speaking doesn't enter again.
void GuideView::say(const GuideCfgVO& row) {
  constexpr double pauseMs = 100;
  // spokenAt_ is the time the last speech was hidden. If that was at 5000, the same speaker at
  // 5040 goes on, but at 5100 enters again.
  bool goesOn = row.charaterName == lastSpeaker_ && now() - spokenAt_ < pauseMs;
  speech_ = step_->add(make<Speech>(row, !goesOn));
  lastSpeaker_ = row.charaterName;
}

void GuideView::hideSpeech() {
  if (!speech_) return;
  std::exchange(speech_, nullptr)->dispose();
  spokenAt_ = now();
}

Pointer& GuideView::point(const GuideCfgVO& row, std::vector<Ref<Node>> targets) {
  auto pointer = step_->add(make<Pointer>(row, std::move(targets)));
  // Works only if say() came before point(), as it does for a row with both.
  if (speech_) speech_->keepClearOf(pointer->area());
  return *pointer;
}

void GuideView::playEffect(const std::string& name, std::function<void()> played) {
  if (!Quick::isPlainName(name)) return played ? played() : void();
  std::string path = the<Defined>().EFFECT + name + ".bxa";
  the<ResourceManager>().loadMcBase(path, step_->scope(), [=, this](const Ref<AssetLoad>& load) {
    if (!load->assets->getRawBytes(name)) return played ? played() : void();
    auto clip = step_->add(make<LayoutPack>(name, load->assets, false)->createClip("mc_effect"));
    clip->name = "guideEffect";
    clip->touchable = false;
    clip->scale(screen().fulScale / screen().minScale);
    clip->place(-screen().offsetX, -screen().offsetY);
    if (!played) return;
    clip->completeFunction = [this, path, played] {
      the<ResourceManager>().dispose(path);
      // Put off until the clip has finished its own callback, because `played` may lead to
      // clear(), which disposes of the clip.
      timers().after(0, step_->scope(), played);
    };
  });
}

void GuideView::clear() {
  // Done before the container goes, so that speech_ doesn't keep a disposed speech and the time is
  // noted for say().
  hideSpeech();
  step_->dispose();
  // Added at index 0 to stay below the skip button.
  step_ = all_->add(make<Container>(), 0);
  stepAside(false);
  showSkipButton(false);
}
