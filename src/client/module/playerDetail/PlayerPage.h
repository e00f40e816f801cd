#pragma once
#include "layout/Button.h"
#include "model/PlayerVO.h"

// His card, which can be turned, and all that is known of him.
class PlayerPage {
 public:
  PlayerPage(Ref<PlayerVO> player, Ref<Container> page, bool isOnlyDetail);
  void fill(bool mayRest);  // whether the reserve can be entered and left from here
  void turn();
  std::string condition() const;  // how he can be had

 private:
  void fillAttributes();
  void fillButtons(bool mayRest);

  const bool isOnlyDetail_;  // he is shown for information: he can't be unlocked, made captain or released
  const Ref<PlayerVO> player_;
  const Ref<Container> page_;
  const Ref<Button> front_, back_;
};
