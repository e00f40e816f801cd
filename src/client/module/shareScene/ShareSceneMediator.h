#pragma once
#include "runtime/BaseMediator.h"
#include "runtime/SceneFrame.h"

class ShareSceneView;

// The scene lies below all screens from the login on, and no screen closes it.
class ShareSceneMediator : public BaseMediator, public SceneFrame {
 public:
  explicit ShareSceneMediator(Ref<OpenBody> body);
  Ref<BaseView> createView() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

  void showScene() override;
  void hideScene() override;
  void showAnimation() override;
  void hideAnimation() override;

 private:
  void onModuleOpened(Ref<BaseMediator> module);
  void onManager();
  void onNoticeList(const Value& notices);
  ShareSceneView& scene() const;
};
