/*
 * Shows a spinner for as long as the object lives, and a tip once the delay is over. It borrows
 * the launcher's clip and tip if that clip exists; otherwise build makes a mask and a clip from a
 * shared pack. mask_ is set only in build, so openTip and the destructor use it to tell own parts
 * from borrowed ones.
 */
#include "quick/ShareLoadingBar.h"

#include "quick/LauncherParts.h"
#include "quick/SharedPacks.h"
#include "quick/place.h"
#include "quick/tips.h"
#include "runtime/Layers.h"

ShareLoadingBar::ShareLoadingBar(const std::string& index, double delay, bool showTip) {
  auto& launcher = the<LauncherParts>();
  if (launcher.mcLoading) {
    clip_ = launcher.mcLoading;
    clip_->visible = true;
    clip_->play();
    tip_ = launcher.xiaotieshi;
    if (tip_) tip_->visible = false;  // until it has a text
  } else if (auto pack = the<SharedPacks>().find("noZantUpdate")) {
    build(*pack);
  }
  if (!clip_) return;
  // The timer is bound to scope_, so a bar that goes before the delay never opens its tip.
  timers().after(delay, scope_, [=, this] {
    if (mask_) mask_->alpha = 0.4;
    if (showTip) openTip(Quick::tipText(index));
  });
}

void ShareLoadingBar::build(const LayoutPack& pack) {
  auto& layer = layers().layerLoading;
  mask_ = Quick::fullScreenQuad(0.4);
  mask_->name = "maskbg";
  mask_->touchable = false;  // the screens are locked anyhow, and dialogs must be answered
  layer->add(mask_);
  if (!pack.hasClip("mc_loading")) return;
  mask_->alpha = 0;  // until the tip shows
  clip_ = pack.createClip("mc_loading");
  clip_->loop = true;
  clip_->touchable = false;
  Quick::updateStageSizeHalf(*clip_);
  layer->add(clip_);
}

void ShareLoadingBar::showSpinner(bool shown) {
  if (clip_) clip_->visible = shown;
}

void ShareLoadingBar::openTip(const std::string& text) {
  if (mask_) {
    tip_ = the<SharedPacks>().pack("noZantUpdate").createSprite("spr_xiaotieshi");
    tip_->place(screen().visibleWidth() / 2, screen().visibleHeight() - tip_->height());
    layers().layerLoading->add(tip_);
  }
  if (!tip_) return;
  tip_->visible = true;
  tip_->child<TextField>("tipTf")->text = text;
}

// What is the launcher's is only hidden.
ShareLoadingBar::~ShareLoadingBar() {
  if (clip_) clip_->stop();
  for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{mask_, clip_, tip_}) {
    if (part) part->visible = false;
    // Own parts are disposed of; borrowed ones stay for the next bar.
    if (part && mask_) part->dispose();
  }
}
