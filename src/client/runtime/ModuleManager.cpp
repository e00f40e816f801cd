/*
 * Takes a request from `open` to a mediator on the stack. A module that has a mediator is raised
 * and opened again; otherwise `load` gets the proxy, then the pack, from the cache or by an
 * asynchronous load that ends in `loaded`, and `createMediator` adds the mediator to the facade.
 * `pending_` holds the bodies of openings that wait for a pack: taking an entry out cancels the
 * opening, though the load itself runs on. Failures meet in `abandon`.
 */
#include "runtime/ModuleManager.h"

#include "layout/LayoutPack.h"
#include "load/AssetLoad.h"
#include "runtime/Module.h"
#include "runtime/ModuleWindow.h"
#include "utils/Defined.h"
#include "utils/Log.h"

namespace {
bool names(const std::vector<ModuleName>& list, ModuleName name) {
  return std::find(list.begin(), list.end(), name) != list.end();
}

// A negative `startedAt` leaves the time out.
void logLoad(const char* color, const std::string& what, const std::string& stem, double startedAt = -1) {
  std::string time = startedAt < 0 ? "" : " 时间: " + std::to_string(static_cast<int>(now() - startedAt)) + "毫秒";
  Quick::logs("<font color='" + std::string(color) + "'>" + what + "=>" + stem + time + "</font>", Log::load);
}
constexpr const char *preloadColor = "#FFAAAA", *openColor = "#FFAAFF", *startColor = "#FF55FF";
}  // namespace

void ModuleManager::open(ModuleName moduleName, Ref<OpenBody> body) {
  // Only a first opening takes the way through the 3D window. A body that already carries
  // `base3DView` goes past it, or the window's own request would lead back to the window.
  bool opensAnew = body->open && !Module::GetMediator(moduleName) && !pending_.contains(moduleName);
  if (auto openWindow = ModuleWindow::of(moduleName); openWindow && opensAnew && (*body)["base3DView"].isNull())
    return openWindow(moduleName, *body);
  Ref<BaseMediator> before = top();
  const Feature* feature = findFeature(moduleName);
  if (before && feature && !feature->leavesTopAlone) {
    bool other = before->moduleName() != moduleName;
    // A way back given by the caller wins over the module on top. Reopening the top one takes the
    // module beneath it instead: with Bag and Shop on the stack, opening Shop again leads back to
    // Bag.
    if (other && body->fromModule.empty() && before->isWayBack)
      body->fromModule = before->moduleName().text();
    else if (!other && stack_.size() > 1)
      body->fromModule = stack_[stack_.size() - 2]->moduleName().text();
    if (other && body->open && body->hideAnimation && before->view()) before->view()->hideByAnimation();
  }
  Ref<BaseMediator> existing = Module::GetMediator(moduleName);
  // A request that only fetches the pack goes on to `load` even if the mediator exists.
  if (!existing || !body->open) return load(moduleName, std::move(body));
  moduleToTop(*existing);
  if (auto proxy = existing->proxy()) proxy->connection(*body);
  existing->openMediator(std::move(body));
}

void ModuleManager::load(ModuleName moduleName, Ref<OpenBody> body) {
  if (pending_.contains(moduleName)) return;
  std::string stem = moduleName.stem();
  double startedAt = now();
  if (!Module::GetProxy(moduleName)) Module::RegisterProxy(moduleName);
  Ref<BaseProxy> proxy = Module::GetProxy(moduleName);
  const Feature* feature = findFeature(moduleName);
  // Checked before `proxy` is used, which is null for a name without a feature.
  if (!feature || !feature->createMediator) {
    Quick::logs("NOT FIND COMMAND " + stem + "Command", Log::error);
    if (body->open) abandon(moduleName);
    return;
  }
  if (body->open) proxy->connection(*body);
  // Without a pack to fetch, an opening goes straight on and a preload has nothing left to do.
  if (!body->loading || !feature->hasPack) return body->open ? createMediator(moduleName, std::move(body)) : void();
  if (auto cached = the<PackCache>().find(moduleName)) {
    logLoad(body->open ? openColor : preloadColor, body->open ? "存在缓存资源" : "预加载存在缓存资源", stem, startedAt);
    body->layoutPack = cached;
    if (body->open) createMediator(moduleName, std::move(body));
    return;
  }
  // Read before the body is moved into `pending_`.
  bool showBar = body->open && body->hasLoadingBar, showTip = body->showTip;
  if (body->open) pending_[moduleName] = std::move(body);
  // If a preload is under way, the entry just made in `pending_` turns it into an opening when it
  // completes.
  if (proxy->isLoading) return;  // that load will find the body
  proxy->isLoading = true;
  logLoad(startColor, "加载开始", stem);
  auto assets = make<AssetLoad>(stem);
  assets->addFile(the<Defined>().ASSETMODULE + "ui/" + stem + ".bxa");
  auto completed = [this, assets, moduleName, stem, startedAt](double ratio) {
    if (ratio < 1) return;
    // A finished load may still lack the layout's bytes; a null pack tells `loaded` so.
    bool found = assets->assets->getRawBytes(stem) != nullptr;
    loaded(moduleName, found ? make<LayoutPack>(stem, assets->assets) : nullptr, startedAt);
  };
  assets->start(scope, completed, showBar, showTip);
}

void ModuleManager::loaded(ModuleName moduleName, Ref<LayoutPack> pack, double startedAt) {
  if (auto proxy = Module::GetProxy(moduleName)) proxy->isLoading = false;
  auto found = pending_.find(moduleName);
  bool opens = found != pending_.end();
  if (!pack) {
    if (opens) abandon(moduleName);
    return;
  }
  logLoad(opens ? openColor : preloadColor, opens ? "加载完成" : "预加载完成", moduleName.stem(), startedAt);
  // No body is waiting: it was a preload, or the opening was cancelled meanwhile. The pack is kept
  // for the next request.
  if (!opens) return the<PackCache>().setCache(moduleName, std::move(pack));
  Ref<OpenBody> body = std::move(found->second);
  // Taken out before the mediator is made, so that `isOpening` no longer counts this module.
  pending_.erase(found);
  body->layoutPack = std::move(pack);
  createMediator(moduleName, std::move(body));
}

void ModuleManager::createMediator(ModuleName moduleName, Ref<OpenBody> body) {
  const Feature* feature = findFeature(moduleName);
  try {
    the<Facade>().add(feature->createMediator(*feature, std::move(body)));
  } catch (...) {
    // The mediator may already be registered when its view throws; left there, the next `open`
    // would find it and reuse it.
    the<Facade>().remove(moduleName.mediator());
    abandon(moduleName);
    throw;
  }
}

// The module doesn't open: whoever was on top comes back, and the user is told.
void ModuleManager::abandon(ModuleName moduleName) {
  pending_.erase(moduleName);
  Quick::logs("模块打开失败: " + moduleName.text(), Log::error);
  if (auto before = top(); before && before->view()) before->view()->showByAnimation();
  // Ends every reason of the stage lock, not only those of this module.
  Module::EnabledStage();
  const Feature* feature = findFeature(moduleName);
  if (onFailure && (!feature || feature->kind != Feature::fixture)) onFailure();  // the prompt itself is a fixture
  Module::SendNotification(NOT_OPENED, moduleName);
}

void ModuleManager::close(ModuleName moduleName, bool removeProxy) {
  if (auto mediator = Module::GetMediator(moduleName)) mediator->closeMediator();
  if (removeProxy) Module::RemoveProxy(moduleName);
}

bool ModuleManager::cancel(ModuleName moduleName) {
  // True only if a pack was being loaded for an opening; a module that is already open is closed,
  // but gives false.
  bool wasLoading = pending_.erase(moduleName);
  close(moduleName, false);
  return wasLoading;
}

void ModuleManager::closeAll(const std::vector<ModuleName>& excepts) {
  // Walks a copy, since closing can change `stack_` through `moduleClosed`.
  auto open = stack_;
  for (const auto& mediator : open)
    if (!names(excepts, mediator->moduleName())) mediator->closeMediator();
}

void ModuleManager::hideAll(const std::vector<ModuleName>& excepts) {
  auto open = stack_;
  for (const auto& mediator : open)
    if (!names(excepts, mediator->moduleName())) mediator->hideMediator();
}

void ModuleManager::stopOpening() {
  pending_.clear();
  // `waiting_` is emptied first, so a `stopWaiting` called during the closing finds nothing and
  // can't disturb the loop.
  for (BaseMediator* late : std::exchange(waiting_, {})) late->closeMediator();
}

void ModuleManager::stopWaiting(BaseMediator& mediator) {
  auto own = std::find(waiting_.begin(), waiting_.end(), &mediator);
  if (own == waiting_.end()) return;
  // With A, B and C waiting, B's turn closes A and leaves C, provided B is ready and closes
  // others; otherwise only B leaves the list.
  std::vector<BaseMediator*> earlier(waiting_.begin(), own);
  waiting_.erase(own);
  if (mediator.isCloseAllModuleWhenOpen && mediator.isReady())
    for (BaseMediator* late : earlier) late->closeMediator();
}

void ModuleManager::moduleOpened(BaseMediator& mediator) {
  auto self = std::static_pointer_cast<BaseMediator>(mediator.shared_from_this());
  // Erasing first keeps a reopened mediator from standing in the stack twice. It is on top before
  // `OPENED` goes out, so listeners find it with `top`.
  std::erase(stack_, self);
  stack_.push_back(self);
  Module::SendNotification(Module::OPENED, mediator);
}

void ModuleManager::moduleClosed(BaseMediator& mediator) {
  std::erase_if(stack_, [&](const auto& open) { return open.get() == &mediator; });
}

void ModuleManager::moduleToTop(BaseMediator& mediator) {
  auto found = std::find_if(stack_.begin(), stack_.end(), [&](const auto& open) { return open.get() == &mediator; });
  // Moves it to the end and keeps the order of the rest: A, B, C becomes B, C, A for A.
  if (found != stack_.end()) std::rotate(found, found + 1, stack_.end());
}
