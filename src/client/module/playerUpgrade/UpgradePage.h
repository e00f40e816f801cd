#pragma once
#include "layout/LayoutPack.h"
#include "module/playerUpgrade/PlayerUpgradeProxy.h"

// One of the screen's tabs. Before anything is spent it asks.
class UpgradePage {
 public:
  UpgradePage(Ref<LayoutSprite> page, PlayerUpgradeProxy& proxy, Ref<LayoutPack> pack)
      : page_(std::move(page)), proxy_(proxy), pack_(std::move(pack)) {}
  ~UpgradePage();

 protected:
  using Texts = std::initializer_list<std::pair<std::string, std::string>>;
  static void write(const LayoutSprite& sprite, const Texts& texts);
  // Null when nobody needs to be asked: that has been agreed then.
  Ref<LayoutSprite> ask(const std::string& dialog, const Texts& texts, std::function<void()> agreed,
                        bool costsDiamonds = false);

  const Ref<LayoutSprite> page_;
  PlayerUpgradeProxy& proxy_;
  const Ref<LayoutPack> pack_;
  Ref<LayoutSprite> dialog_;  // the latest
  Scope scope_;
};
