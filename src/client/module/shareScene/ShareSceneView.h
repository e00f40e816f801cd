#pragma once
#include "module/shareScene/Marquee.h"
#include "module/shareScene/SceneMap.h"
#include "module/shareScene/SlideMenu.h"
#include "runtime/BaseView.h"

// The top bar over the map, with the manager, what he owns, and the way back; and the slide menu. Each screen says by
// its flags how much of it all it wants to see.
class ShareSceneView : public BaseView {
 public:
  explicit ShareSceneView(BaseMediator& mediator);

  SceneMap& map() { return map_; }
  void moduleOpened(const BaseMediator& module);
  void updateRoleInfo();
  void updateBlood();
  void updateZhanli(int value);  // 0: the line-up's own
  void updateState();            // what is new, and what the manager may use
  void setShown(bool shown);
  void ResourceEnabled(bool enabled);
  void closeMenu() { menu_.setOpen(false, true); }
  void slideIn();
  void slideOut();

 private:
  struct Amount {
    int item;
    Ref<TextField> label;
    std::optional<double> shown;
    std::unique_ptr<Scope> counting;
  };
  void onTriggered(const std::string& name);
  void buy(int item, int command);
  void update(Amount& amount);

  const Ref<Container> top_, role_, back_, resources_, notices_;
  const double topY_;
  SceneMap map_;
  SlideMenu menu_;
  Marquee marquee_;
  Ref<Quad> shade_;  // between the map and the bars
  std::vector<Amount> amounts_;
  std::string emblem_;
};
