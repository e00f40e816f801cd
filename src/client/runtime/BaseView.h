#pragma once
#include <map>

#include "base/Slots.h"
#include "display/Container.h"
#include "display/Tweens.h"
#include "layout/Button.h"
#include "layout/nodes.h"
#include "runtime/GuideAnswer.h"
#include "runtime/SocketActor.h"

class BaseMediator;
class Quad;

// The display object of a module's screen: holds the sprite that was built from its layout pack, centred on the screen,
// and fades in and out. From its making until 200 ms after it has faded in, the whole stage takes no touch.
class BaseView : public Container {
 public:
  // A layout may have a button "CloseBtn", which closes the module, and a child "DragSp", whose size is the view's.
  explicit BaseView(BaseMediator* mediator = nullptr, Ref<Container> ui = nullptr);

  const Ref<Container>& ui() const { return ui_; }
  bool mIsTweening = false;  // it is being opened

  virtual void openView();  // to the top of its layer and into the middle of the screen
  virtual void showByAnimation();
  virtual void hideByAnimation();
  virtual void updateStageSize();
  virtual void release();

  // For the tutorial, whose table names a screen's hooks: it asks one, or leaves a callback under a hook's name.
  GuideAnswer callGuide(const std::string& name);  // not ready when there is no such hook
  std::map<std::string, Callback<>> guideCallbacks;

 protected:
  // Until the view goes:   hear(RankProxy::INIT_DATA, &RankView::fill);   or with a function
  template <class Body, class Listener>
  void hear(const Notification<Body>& notification, Listener listener) {
    if constexpr (std::is_member_function_pointer_v<Listener>)
      the<Facade>().listen(scope(), {notification, this, listener});
    else
      the<Facade>().listen(scope(), {notification, std::move(listener)});
  }

  //   guide("Guide303", [this] { return list_->child<Button>("useBtn"); });
  void guide(const std::string& name, std::function<GuideAnswer()> hook) { guideHooks_[name] = std::move(hook); }
  void continueGuide(const std::string& name);  // the step that has left its callback there may be shown

  template <class T>
  T& mediator() const {
    return dynamic_cast<T&>(*mediator_);
  }
  BaseMediator* mediator() const { return mediator_; }
  virtual void onClose();         // "CloseBtn" was tapped
  virtual void updateLayout() {}  // after each opening: place what depends on the size of the screen
  void addMaskBG(double alpha = 0.8, int color = 0);

  // Of the tabs the chosen one is disabled; the sprite of "coachBtn" is "coachSpr", and only the chosen one's shows.
  std::vector<Ref<Button>> tabButtons;
  void tabChangeHandler(const Button& chosen);
  void setBtnSkin(Button& tab);  // the pack's two looks of a tab
  virtual void updateContainer(const std::string&) {}

 private:
  void toTop();
  void fitBackground();
  void giveTouchBackSoon();

  BaseMediator* mediator_;
  Ref<Container> ui_;
  Ref<Quad> mask_;
  std::map<std::string, std::function<GuideAnswer()>> guideHooks_;
  TimerId touchBack_ = 0;
  bool backgroundFitted_ = false;
};
