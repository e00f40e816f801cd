#pragma once
#include "layout/LayoutPack.h"
#include "module/playerUpgrade/PlayerUpgradeProxy.h"

// One of the screen's tabs. Before anything is spent it asks.
class UpgradePage {
 public:
  UpgradePage(Ref<Container> page, PlayerUpgradeProxy& proxy, Ref<LayoutPack> pack)
      : page_(std::move(page)), proxy_(proxy), pack_(std::move(pack)) {}
  ~UpgradePage();
  Ref<Node> okButton() const { return dialog_ ? dialog_->findChild("btnOk") : nullptr; }  // null without a dialog

 protected:
  using Texts = std::initializer_list<std::pair<std::string, std::string>>;
  static void write(const Container& sprite, const Texts& texts);
  // Null when nobody needs to be asked: that has been agreed then.
  Ref<Container> ask(const std::string& dialog, const Texts& texts, std::function<void()> agreed,
                     bool costsDiamonds = false);

  const Ref<Container> page_;
  PlayerUpgradeProxy& proxy_;
  const Ref<LayoutPack> pack_;
  Ref<Container> dialog_;  // the latest
  Scope scope_;
};
