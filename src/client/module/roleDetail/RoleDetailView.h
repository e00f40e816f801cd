#pragma once
#include "lineup/MatchFormationItem.h"
#include "model/wire/OtherRoleVO.h"
#include "runtime/BaseView.h"

// Who he is, how strong, and whom he lets play.
class RoleDetailView : public BaseView {
 public:
  explicit RoleDetailView(BaseMediator& mediator);
  void show(const OtherRoleVO& role);

 private:
  void showCard(const OtherRoleVO& role);

  MatchFormationItem formation_;
};
