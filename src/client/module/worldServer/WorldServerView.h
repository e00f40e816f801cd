#pragma once
#include "module/worldServer/World3DView.h"
#include "module/worldServer/WorldServerBigRender.h"
#include "module/worldServer/WorldServerProxy.h"
#include "runtime/BaseView.h"

// The nations and their cities beside the globe. A city can be visited, or made the manager's home.
class WorldServerView : public BaseView {
 public:
  explicit WorldServerView(BaseMediator& mediator);
  void release() override;

 private:
  void buildList();
  void buildGlobe();
  void updateLayout() override;
  void updateBigArea();
  void showOnGlobe(const ServerVO& server);
  void chooseCity(const Button& button);
  void onTriggered(const std::string& button);
  void onStageTouch(const Touch& touch);
  Ref<WorldServerBigRender> currentNation() const;  // null before the list has come
  WorldServerProxy& proxy() const;

  const Ref<World3DView> window_;
  const Ref<Container> place_, operate_;
  const Point placeAt_;
  const Ref<WidgetList> nations_;
  const Ref<Clip> marker_;
  Ref<ServerVO> chosen_;
  Ref<Container> question_;  // whether to move, the latest
};
