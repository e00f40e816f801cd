#pragma once
#include "layout/LayoutPack.h"
#include "match/controllers/MatchSession.h"
#include "quick/Lanes.h"

namespace match {

// What is said during the match runs across the screen, unless the user has switched it off.
class ChatLanes {
 public:
  ChatLanes(Container& group, Ref<Button> button, const LayoutPack& pack, MatchSession& session);
  const Ref<Button> barrageBtn;

 private:
  void setOpen(bool open);
  void startBarrage();

  const Ref<Lanes> lanes_;
  const LayoutPack& pack_;
  MatchSession& session_;
};

}  // namespace match
