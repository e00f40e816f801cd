/*
 * Places a module's screen, fades it in and out, and holds back touch meanwhile. A new view is
 * invisible with the stage locked; openView raises and centres it, then showByAnimation makes it
 * visible and sets the timer that unlocks the stage. While a view fades out, mTweenCompleted in
 * its proxy is false, and a mediator opened from that module waits for it.
 */
#include "runtime/BaseView.h"

#include "base/Text.h"
#include "display/Image.h"
#include "display/Quad.h"
#include "layout/LayoutPack.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "runtime/SceneFrame.h"

constexpr double fadeSeconds = 0.5;

BaseView::BaseView(BaseMediator* mediator, Ref<Container> ui) : mediator_(mediator), ui_(std::move(ui)) {
  visible = false;
  if (ui_) {
    add(ui_);
    if (auto close = ui_->findChild("CloseBtn")) close->on(Event::triggered, scope(), [this](Event&) { onClose(); });
  }
  if (mediator && mediator->isAddMask) addMaskBG(mediator->maskAlpha);
  Module::EnabledStage(false, scope());
}

void BaseView::onClose() {
  if (mediator_)
    mediator_->closeMediator();
  else
    release();
}

void BaseView::release() { dispose(); }

// A view that is already the last child stays put, and the module manager isn't told.
void BaseView::toTop() {
  if (!parent() || parent()->children().back().get() == this) return;
  parent()->raise(*this);
  if (mediator_) the<ModuleManager>().moduleToTop(*mediator_);
}

void BaseView::openView() {
  toTop();
  updateStageSize();
  if (!ui_) return;
  fitBackground();
  updateLayout();
}

void BaseView::updateStageSize() {
  Node& content = ui_ ? static_cast<Node&>(*ui_) : *this;
  int width = static_cast<int>(content.width()), height = static_cast<int>(content.height());
  // The size of "DragSp" goes before that of the whole layout. On a screen 1000 wide, a width of
  // 600 gives a left edge of 200.
  if (auto area = ui_ ? ui_->findChild("DragSp") : nullptr) width = area->width(), height = area->height();
  double left = (screen().visibleWidth() - width) / 2.0, top = (screen().visibleHeight() - height) / 2.0;
  if (mediator_ && mediator_->isPopUp && ui_)
    ui_->place(left, top);
  else
    place(left, top);
  // The mask is a child of the view, so the view's own position is taken off: at x 200 the mask
  // goes to -200, the screen's edge. Index 0 puts it behind the layout.
  if (mask_) {
    mask_->place(-x, -y);
    add(mask_, 0);
  }
}

// A first child as large as the design stage is the screen's background: it covers the whole screen, whatever its
// shape.
void BaseView::fitBackground() {
  auto background = std::dynamic_pointer_cast<Image>(ui_->at(0));
  if (!background || !background->texture) return;
  const Texture& texture = *background->texture;
  bool wholeStage = texture.width == screen().cStageWidth && texture.height == screen().cStageHeight;
  // It counts as a background if it is shown at least as wide as the stage, or if its texture has
  // exactly the stage's size.
  if (!backgroundFitted_ && background->width() < screen().cStageWidth && !wholeStage) return;
  // Scaled only once, since each further opening would enlarge it again.
  if (!backgroundFitted_) {
    background->blend = false;
    background->scaleX *= screen().fulScale / screen().minScale;
    background->scaleY *= screen().fulScale / screen().minScale;
    backgroundFitted_ = true;
  }
  // With the view at x 100, a screen 1000 wide and a background of 1200, x becomes -200: it juts
  // out by 100 on either side.
  background->place(-x + (screen().visibleWidth() - background->width()) / 2,
                    -y + (screen().visibleHeight() - background->height()) / 2);
}

void BaseView::giveTouchBackSoon() {
  touchBack_ = timers().after(200, scope(), [] { Module::EnabledStage(); });
}

void BaseView::showByAnimation() {
  // A timer left from an earlier showing would unlock the stage in the middle of this one.
  timers().cancel(touchBack_);
  if (auto proxy = mediator_ ? mediator_->proxy() : nullptr) proxy->mTweenCompleted = true;
  if (mediator_ && !mediator_->useShowTween) {
    alpha = 1;
    mIsTweening = false;
    visible = true;
    giveTouchBackSoon();
    return;
  }
  // A view that is still visible keeps its alpha, so a fade that was cut short goes on from there.
  if (!visible) alpha = 0;
  visible = true;
  auto shown = [this] {
    mIsTweening = false;
    giveTouchBackSoon();
  };
  if (alpha == 0) {
    tween(scope(), *this, fadeSeconds).to(&Node::alpha, 1).onEnd(shown);
  } else {
    // Only the rest of the way takes time: from alpha 0.6 it is 0.2 seconds. Touch comes back
    // without waiting for its end.
    tween(scope(), *this, fadeSeconds * (1 - alpha)).to(&Node::alpha, 1);  // it may be fading out
    shown();
  }
  showSceneAnimation();
}

void BaseView::hideByAnimation() {
  timers().cancel(touchBack_);
  mIsTweening = false;
  // Without a fade the view is left as it is here, and the proxy isn't marked, so nobody waits.
  if (mediator_ && !mediator_->useHideTween) return;
  tween(scope(), *this, fadeSeconds).to(&Node::alpha, 0).onEnd([this] {
    visible = false;
    alpha = 0;
  });
  hideSceneAnimation();
  auto proxy = mediator_ ? mediator_->proxy() : nullptr;
  if (!proxy) return;
  proxy->mTweenCompleted = false;
  // The view may be gone before its fade ends; whoever waits for the fade must not wait for ever.
  timers().after(fadeSeconds * 1000, the<ModuleManager>().scope, [proxy] { proxy->mTweenCompleted = true; });
}

GuideAnswer BaseView::callGuide(const std::string& name) {
  auto hook = guideHooks_.find(name);
  return hook == guideHooks_.end() ? GuideAnswer() : hook->second();
}

void BaseView::continueGuide(const std::string& name) {
  // Taken out before it is called, so it runs once and may leave a new callback under the same
  // name.
  if (auto waiting = guideCallbacks.extract(name)) waiting.mapped()();
}

// Only makes the mask; updateStageSize adds it to the view. It has the size of the stage, scaled
// up to cover the whole screen.
void BaseView::addMaskBG(double maskAlpha, int color) {
  if (mask_) return;
  mask_ = make<Quad>(screen().cStageWidth, screen().cStageHeight, color);
  mask_->name = "maskbg";
  mask_->alpha = maskAlpha;
  mask_->scale(screen().fulScale / screen().minScale);
}

// Needs a mediator with a layout pack. The disabled look is that of the chosen tab, because
// tabChangeHandler disables it.
void BaseView::setBtnSkin(Button& tab) {
  const LayoutPack& pack = *mediator_->layoutPack();
  auto skin = tab.skinSprite();
  if (skin && skin->count()) skin->replace(*skin->at(0), pack.createImage("img_xin_biaoqian2"), true);
  tab.setDisabledSkin(pack.createImage("img_xin_biaoqian1"));
}

void BaseView::tabChangeHandler(const Button& chosen) {
  for (const Ref<Button>& tab : tabButtons) {
    tab->setEnabled(tab->name != chosen.name);
    auto sprite = ui_->findChild<Container>(text::replaceFirst(tab->name, "Btn", "Spr"));
    // A tab without "Btn" in its name would find itself here and must not be hidden.
    if (sprite && sprite != tab) sprite->visible = !tab->enabled();
  }
  updateContainer(chosen.name);
}
