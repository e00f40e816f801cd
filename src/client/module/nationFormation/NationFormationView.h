#pragma once
#include "module/nationFormation/ForwardLesson.h"
#include "module/nationFormation/NationFormationProxy.h"
#include "module/nationFormation/OtherPlayers.h"
#include "runtime/BaseView.h"

// The national team's standing line-up. Whatever is changed shows at once what the team is worth now, and is saved when
// another screen opens; only "closeBtn" leaves without saving.
class NationFormationView : public BaseView {
 public:
  explicit NationFormationView(BaseMediator& mediator);
  void showByAnimation() override;
  void hideByAnimation() override;

 private:
  NationFormationProxy& proxy() const;
  void fill();
  void save();
  void onTriggered(const Node& target);
  void askToUnlock(const RoleBackUpVO& seat);
  void slide(bool in, double seconds);

  const Ref<Container> bottom_;
  const double bottomY_;
  LineupEditor editor_;
  OtherPlayers others_;
  ForwardLesson lesson_;
  bool discarded_ = false;
};
