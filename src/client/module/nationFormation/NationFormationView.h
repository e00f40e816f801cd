#pragma once
#include "lineup/FormationPicker.h"
#include "lineup/PlayerExchange.h"
#include "lineup/PlayerTip.h"
#include "lineup/StrengthPanels.h"
#include "module/nationFormation/NationFormationProxy.h"
#include "module/nationFormation/OtherPlayers.h"
#include "runtime/BaseView.h"

// The national team's standing line-up. Whatever is changed shows at once what the team is worth now.
class NationFormationView : public BaseView {
 public:
  explicit NationFormationView(BaseMediator& mediator);
  void fill();
  void unlock(const Ref<RoleBackUpVO>& seat) { bench_.unlock(seat); }
  void save();

  void showByAnimation() override;
  void hideByAnimation() override;

 private:
  NationFormationProxy& proxy() const;
  void add(PlayerToken& token);
  void updateStrength();
  void highlight(const std::vector<int>& playerIds);
  void onTriggered(const Node& target);
  void askToUnlock(const RoleBackUpVO& seat);
  void slide(bool in, double seconds);

  const Ref<LayoutSprite> left_, right_, bottom_, field_;
  const double rightX_, bottomY_;
  Pitch pitch_;
  Bench bench_;
  PlayerExchange exchange_;
  PlayerTip tip_;
  OtherPlayers others_;
  FormationPicker picker_;
  StrengthPanels strength_;
};
