#pragma once
#include "runtime/BaseMediator.h"
#include "runtime/SceneFrame.h"

class ShareSceneView;

// The scene lies below all screens from the login on, and no screen closes it.
class ShareSceneMediator : public BaseMediator, public SceneFrame {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  void onRemove() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

  void showScene() override;
  void hideScene() override;
  void showAnimation() override;
  void hideAnimation() override;
  void closeMenu() override;
  void moveMap(double x, Callback<> arrived) override;
  void enableResources(bool enabled) override;

 private:
  void onModuleOpened(const BaseMediator& module);
  void onManager();
  void onNoticeList(const Value& notices);
  ShareSceneView& scene() const;
};
