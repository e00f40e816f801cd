#pragma once
#include "base/Scope.h"

// The scene that frames all screens after the login, as far as the runtime knows it.
class SceneFrame {
 public:
  virtual ~SceneFrame() = default;
  virtual void showScene() = 0;
  virtual void hideScene() = 0;
  virtual void showAnimation() = 0;  // its bars slide in
  virtual void hideAnimation() = 0;
  virtual void closeMenu() = 0;  // the slide menu, at once
  virtual void moveMap(double x, Callback<> arrived) = 0;
  virtual void enableResources(bool enabled) = 0;  // the buttons that buy them
};

// Each does nothing while there is no such scene.
void showScene();
void hideScene();
void showSceneAnimation();
void hideSceneAnimation();
void closeSceneMenu();
void moveSceneMap(double x, Callback<> arrived);
void enableSceneResources(bool enabled);
