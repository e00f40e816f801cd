/*
 * Takes a screen from registration to removal. Registering builds the view and goes straight into
 * openMediator, which later openings call again; it waits until the screen it came from has faded,
 * then opened() clears away the others and shows the view. Closing either hides the view and keeps
 * the mediator, or takes it out of the facade, and onRemove then ends the scope before the view is
 * disposed.
 */
#include "runtime/BaseMediator.h"

#include "base/Errors.h"
#include "layout/LayoutPack.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "utils/Log.h"
#include "utils/WorldFrame.h"

BaseMediator::BaseMediator(const Declaration& declaration, Ref<OpenBody> body)
    : SocketActor(declaration.stem + "Mediator"),
      Declaration(declaration),
      body_(body ? std::move(body) : make<OpenBody>()) {
  layoutPack_ = body_->layoutPack;
  layer_ = body_->layer ? body_->layer : layers().*onLayer;
  takeFromModule(body_->fromModule);
}

Ref<BaseProxy> BaseMediator::proxy() const { return Module::GetProxy(moduleName()); }

// A module never becomes its own way back, so reopening it from itself keeps the earlier one.
void BaseMediator::takeFromModule(ModuleName name) {
  if (name != moduleName()) fromModule_ = name;
}

void BaseMediator::onRegister() {
  if (layoutPack_ && kind != fixture && !keepMode && isUseCache) the<PackCache>().setCache(moduleName(), layoutPack_);
  // This changes the mediator's own copy of the declaration, so it holds for its later openings
  // too.
  if (body_->hide) {
    isCloseAllModuleWhenOpen = false;
    isHideAllModuleWenOpen = true;
  }
  SocketActor::onRegister();
  Quick::logs("<font color='#00FF00'>注册:" + name + "</font>");
  view_ = createView();
  if (view_) {
    view_->name = stem + "View";
    layer_->add(view_);
  }
  openMediator(body_);
}

void BaseMediator::openMediator(Ref<OpenBody> body) {
  if ((*body)["base3DView"].isNull()) body->put("base3DView", (*body_)["base3DView"]);  // its 3D window stays
  body_ = std::move(body);
  if (!useShowTween && view_) view_->mIsTweening = false;
  isReady_ = true;
  // The new body has already been taken, so the opening under way will use it.
  if (!waitName_.empty() || (view_ && view_->mIsTweening)) return;  // it is on its way already
  if (view_) view_->mIsTweening = true;
  if (!body_->fromModule.empty()) takeFromModule(body_->fromModule);

  Ref<BaseProxy> from = fromModule_.empty() ? nullptr : Module::GetProxy(fromModule_);
  the<ModuleManager>().startWaiting(*this);
  if (!from || from->mTweenCompleted) {
    the<ModuleManager>().stopWaiting(*this);
    return opened();
  }
  waitName_ = name + "_" + std::to_string(static_cast<int64_t>(now()));
  the<WorldFrame>().addEnterFrame(waitName_, scope_, [this] {
    // Looked up anew in each frame: a proxy that has been removed meanwhile counts as faded.
    Ref<BaseProxy> fading = Module::GetProxy(fromModule_);
    if (fading && !fading->mTweenCompleted) return;
    auto self = shared_from_this();  // it may close itself as it opens
    the<WorldFrame>().removeEnterFrame(waitName_);
    waitName_.clear();
    the<ModuleManager>().stopWaiting(*this);
    opened();
  });
}

void BaseMediator::opened() {
  // Closing the others may remove this mediator too; the reference keeps it alive until the check
  // of its scope.
  auto self = shared_from_this();
  closeModuleWhenOpen();
  if (scope_.ended()) return;  // one of those has taken it along
  auto own = proxy();
  bool fades = view_ && (view_->alpha < 1 || (own && !own->mTweenCompleted));  // it was on its way out: back again
  // Already in full view, so nothing is animated. The flag must still be cleared, or openMediator
  // would turn back at every later opening.
  if (isOpen_ && view_ && view_->visible && !fades) {
    view_->mIsTweening = false;
    return;
  }
  isOpen_ = true;
  isHide_ = false;
  if (view_) {
    view_->openView();
    view_->showByAnimation();
  }
  if (kind != fixture) the<ModuleManager>().moduleOpened(*this);
  timers().after(1000, scope_, [this] { loadNext(); });
}

// Closing all takes precedence over the other two. The body's own list is emptied as it is read,
// so the same body doesn't close those modules twice.
void BaseMediator::closeModuleWhenOpen() {
  if (isCloseAllModuleWhenOpen) return Module::CloseAllModules({moduleName()});
  for (const std::string& other : std::exchange(body_->closeModules, {})) Module::CloseModule(other);
  if (isHideAllModuleWenOpen) Module::HideAllModules({moduleName()});
}

void BaseMediator::hideMediator() {
  isOpen_ = false;
  if (view_) view_->visible = false;
}

void BaseMediator::closeMediator() {
  auto self = shared_from_this();
  if (kind != fixture) the<ModuleManager>().moduleClosed(*this);
  for (const std::string& sender : {name, moduleName().proxy()}) the<GameSocket>().forgetHeld(sender);
  if (keepMode) {
    // A pending wait for the fade would otherwise open the screen after it was closed.
    the<WorldFrame>().removeEnterFrame(std::exchange(waitName_, ""));
    if (view_) view_->visible = view_->mIsTweening = false;
    isOpen_ = false;
    isHide_ = true;
    return;
  }
  // The proxy hears of the closing before it may be removed itself.
  if (auto data = proxy()) data->mediatorClose();
  if (isRemoveCommand) Module::RemoveProxy(moduleName());
  the<Facade>().remove(name);
}

void BaseMediator::release() {
  isRemoveCommand = true;
  closeMediator();
}

void BaseMediator::onRemove() {
  isReady_ = false;
  the<ModuleManager>().stopWaiting(*this);
  SocketActor::onRemove();
  if (auto window = (*body_)["base3DView"].object<Scope>()) window->end();
  scope_.end();
  if (view_) {
    // If the view's own release throws, it is still disposed.
    guarded("release", [this] { view_->release(); });
    view_->dispose();
  }
  view_ = nullptr;
  layoutPack_ = nullptr;
  layer_ = nullptr;
  Quick::logs("<font color='#008800'>移除:" + name + "</font>");
}

// For a dialog the argument is replaced by the module it came from. That view is fetched before
// closing, and if it shows at full alpha there is nothing to open. With no module to go to, the
// first home feature is taken; there must be one.
void BaseMediator::back(ModuleName toModule) {
  if (kind == dialog) {
    auto below = Module::GetView(fromModule_);
    toModule = fromModule_;
    closeMediator();
    if (below && below->visible && below->alpha == 1) return;
  }
  if (toModule.empty()) toModule = (*std::ranges::find_if(features(), &Feature::isHome))->name();
  Module::OpenModule(toModule);
}
