#pragma once
#include "runtime/BaseProxy.h"
#include "runtime/BaseView.h"
#include "runtime/Declaration.h"
#include "runtime/ModuleName.h"

// The screen side of a feature: builds the view from the module's layout pack, shows and hides it, and closes the other
// screens when it opens. A feature derives from it only where it has logic of its own.
class BaseMediator : public SocketActor, public Declaration {
 public:
  BaseMediator(const Declaration& declaration, Ref<OpenBody> body);

  // The view, once the pack is there; null for a module without one. `openBody` is the body of this opening.
  virtual Ref<BaseView> createView() { return nullptr; }
  virtual void loadNext() {}  // a second after each opening: time to fetch the pack that usually comes next
  virtual void back(ModuleName toModule = {});  // by default to the main screen, from a dialog to the screen below

  void onRegister() override;
  void onRemove() override;
  virtual void openMediator(Ref<OpenBody> body);
  void hideMediator();
  virtual void closeMediator();
  void release();  // closes and removes the proxy

  ModuleName moduleName() const { return ModuleName::ofStem(stem); }
  Ref<BaseProxy> proxy() const;
  template <class T>
  T& proxy() const {
    return dynamic_cast<T&>(*proxy());
  }
  const OpenBody& openBody() const { return *body_; }
  const Ref<LayoutPack>& layoutPack() const { return layoutPack_; }
  const Ref<Container>& layer() const { return layer_; }
  const Ref<BaseView>& view() const { return view_; }
  template <class T>
  T& view() const {
    return dynamic_cast<T&>(*view_);
  }
  ModuleName fromModule() const { return fromModule_; }
  bool isReady() const { return isReady_; }
  bool isHide() const { return isHide_; }
  Scope& scope() { return scope_; }  // from its making to its removal

 protected:
  virtual void opened();
  void closeModuleWhenOpen();
  Ref<OpenBody> body_;

 private:
  void takeFromModule(ModuleName name);

  Ref<LayoutPack> layoutPack_;
  Ref<Container> layer_;
  Ref<BaseView> view_;
  ModuleName fromModule_;
  std::string waitName_;
  bool isReady_ = false, isOpen_ = false, isHide_ = false;
  Scope scope_;
};
