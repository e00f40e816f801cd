#pragma once
#include "stage3d/Base3DView.h"

// The one owner of the 3D windows. The newest is shown; those beneath it wait until it has ended.
//
//   the<SceneManager>().setView(make<Player3DView>(player));
class SceneManager {
 public:
  SceneManager();
  ~SceneManager();

  // Loads the window's models, puts it on top and calls its `open2dWin`. While it is loading, another window or a
  // screen that closes all others takes its place.
  void setView(Ref<Base3DView> window);

  void remove(Base3DView& window);  // ends it; nothing happens a second time
  void removeExistingView();        // ends all, as the return to the login does

  // The window that has opened a module; null when the module was opened without one.
  template <class T = Base3DView>
  Ref<T> windowOf(const OpenBody& body) const {
    return std::dynamic_pointer_cast<T>(find(body));
  }

 private:
  Ref<Base3DView> find(const OpenBody& body) const;
  void dropLoading();
  void showTop();

  std::vector<Ref<Base3DView>> windows_;  // from the bottom up; only the last may be loading
  Scope scope_;
};
