#pragma once
#include "layout/LayoutPack.h"
#include "module/league/LeagueProxy.h"

// What one of the league's tabs shows.
class LeaguePanel : public Container {
 public:
  LeaguePanel(Ref<LayoutPack> pack, const std::string& sprite, LeagueProxy& proxy);
  void dispose() override;

  const Ref<Container>& ui() const { return ui_; }
  Ref<Node> confirmation() const { return confirmation_.lock(); }  // null unless one is open

 protected:
  // A pop-up of the pack, which rises over a mask and goes with the panel at the latest.
  Ref<Container> confirm(const std::string& sprite, std::function<void()> ok);

  const Ref<LayoutPack> pack_;
  LeagueProxy& proxy_;
  const Ref<Container> ui_;

 private:
  std::weak_ptr<Container> confirmation_;
};
