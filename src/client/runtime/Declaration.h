#pragma once
#include <string>

#include "runtime/Layers.h"

// What a feature says of itself; see Feature.h. Its mediator starts as a copy, and may change its own.
struct Declaration {
  enum Life { fromOpening, eachLogin, wholeRun };  // of the proxy: all but the last end with the login
  enum Kind {
    screen,   // counts among the open modules
    dialog,   // a screen that lies over the one from which it was opened, with a mask, and leads back to it
    fixture,  // stays whatever opens or closes
  };

  std::string stem;   // "Rank" of "RankModule", "RankProxy", "RankMediator" and "ui/Rank.bxa"
  std::string title;  // in the top bar; "normal" leaves the frame as it is
  Life life = fromOpening;
  Kind kind = screen;
  Ref<Container> Layers::*onLayer = kind == dialog ? &Layers::layerTip : &Layers::layerUI;

  bool hasPack = true;                             // a layout pack of its own
  bool isHome = false;                             // ways back lead here unless they name another module
  bool leavesTopAlone = false;                     // opening it doesn't fade the top module, or note it as the way back
  bool isWayBack = true;                           // what opens from it may lead back to it
  bool keepMode = false;                           // closing only hides the view
  bool isRemoveCommand = false;                    // closing removes the proxy too
  bool isUseCache = true;                          // the pack is kept for the next opening
  bool isCloseAllModuleWhenOpen = kind == screen;  // opening closes every other module
  bool isHideAllModuleWenOpen = false;             // or only hides them
  bool isAddMask = kind == dialog;                 // a dark quad behind the view
  double maskAlpha = 0.8;
  bool isPopUp = kind == dialog;  // the view stays, its layout is centred
  bool useShowTween = kind == screen, useHideTween = kind == screen;

  // What the scene that frames all screens does while this module is on top. A dialog leaves it as it is.
  struct Frame {
    bool isShowScene = true, isTouched = true, isPlayScene = false;
    bool isTopShow = true, isTopRoleInfoShow = false, isTopBackBtnShow = true, isTopResourceShow = true;
    bool isTopNoticeShow = false, isMenuSprShow = false;
    bool isMainUIShow = true, isMainUITouched = false, isMaskShow = true, isChatShow = false;
  } frame;
};
