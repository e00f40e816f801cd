/*
 * A list row that pairs a photo button with a training mark.
 */
#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "module/playerUpgrade/PlayerUpgradeProxy.h"

// A player to choose, marked while he trains.
class MyPlayerSmallRender : public ListRow {
 public:
  MyPlayerSmallRender(const Ref<LayoutPack>& pack, const PlayerUpgradeProxy& proxy);
  void setData(const Value& item) override;
  void setSelected(bool selected) override;

 private:
  // Held by reference, so the proxy must outlive the rows.
  const PlayerUpgradeProxy& proxy_;
  const Ref<Button> button_;
  const Ref<Node> trains_;
};
