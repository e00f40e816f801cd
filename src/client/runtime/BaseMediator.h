#pragma once
#include "runtime/BaseProxy.h"
#include "runtime/BaseView.h"

// The screen side of a feature: builds the view from the module's layout pack, shows and hides it, and closes the other
// screens when it opens.
//
//   RankMediator::RankMediator(Ref<OpenBody> body) : BaseMediator("RankMediator", body) { isMenuSprShow = true; }
//   Ref<BaseView> RankMediator::createView() { return make<RankView>(*this, layoutPack()->createSprite("spr_rank_ui"));
//   }
class BaseMediator : public SocketActor {
 public:
  BaseMediator(std::string name, Ref<OpenBody> body);

  // Set in the constructor of the feature's own class.
  bool keepMode = false;                 // closing only hides the view
  bool inModuleManager = true;           // it counts among the open modules and its pack is cached
  bool isRemoveCommand = false;          // closing removes the proxy too
  bool isUseCache = true;                // the pack is kept for the next opening
  bool isCloseAllModuleWhenOpen = true;  // opening closes every other module
  bool isHideAllModuleWenOpen = false;   // or only hides them
  bool isAddMask = false;                // a dark quad behind the view
  double maskAlpha = 0.8;
  bool isPopUp = false;                           // the view stays, its layout is centred
  bool showOpenAnimation = false;                 // the view also rises
  bool useShowTween = true, useHideTween = true;  // fades

  // What the scene that frames all screens does while this module is on top.
  std::string title;  // "normal" leaves the scene as it is
  bool isShowScene = true, isTouched = true, isPlayScene = false;
  bool isTopShow = true, isTopRoleInfoShow = false, isTopBackBtnShow = true, isTopResourceShow = true;
  bool isTopNoticeShow = false, isMenuSprShow = false;
  bool isMainUIShow = true, isMainUITouched = false, isMaskShow = true, isChatShow = false;

  // For `listNotificationInterests`: the view hears it itself, while there is one.
  //   return {{RankProxy::INIT_DATA, onView<&RankView::fill>()}};
  template <auto method>
  Handler onView() {
    return Handler(this, &detail::methodKey<method>, detail::methodName<method>(), weak_from_this(),
                   [this](const Value& body) {
                     using View = typename detail::MemberOf<decltype(method)>::Class;
                     if (view_) detail::callWith<method>(static_cast<View*>(view_.get()), body, method);
                   });
  }

  // The view, once the pack is there; null for a module without one. `openBody` is the body of this opening.
  virtual Ref<BaseView> createView() { return nullptr; }
  virtual void loadNext() {}  // a second after each opening: time to fetch the pack that usually comes next
  virtual void back(const std::string& toModule = "");  // by default to the main screen

  void onRegister() override;
  void onRemove() override;
  virtual void openMediator(Ref<OpenBody> body);
  void hideMediator();
  virtual void closeMediator();
  void release();  // closes and removes the proxy

  std::string moduleName() const;
  Ref<BaseProxy> proxy() const;
  template <class T>
  T& proxy() const {
    return dynamic_cast<T&>(*proxy());
  }
  const OpenBody& openBody() const { return *body_; }
  const Ref<LayoutPack>& layoutPack() const { return layoutPack_; }
  const Ref<Container>& layer() const { return layer_; }
  const Ref<BaseView>& view() const { return view_; }
  const std::string& fromModule() const { return fromModule_; }
  bool isReady() const { return isReady_; }
  bool isHide() const { return isHide_; }
  Scope& scope() { return scope_; }  // from its making to its removal

 protected:
  virtual void opened();
  void closeModuleWhenOpen();
  Ref<OpenBody> body_;

 private:
  void takeFromModule(const std::string& name);

  Ref<LayoutPack> layoutPack_;
  Ref<Container> layer_;
  Ref<BaseView> view_;
  std::string fromModule_, waitName_;
  bool isReady_ = false, isOpen_ = false, isHide_ = false;
  Scope scope_;
};

template <>
struct Convert<Ref<BaseMediator>> {
  static bool fromValue(const Value& value, Ref<BaseMediator>& mediator) {
    mediator = value.object<BaseMediator>();
    return mediator != nullptr;
  }
};
