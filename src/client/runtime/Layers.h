#pragma once
#include "base/Slots.h"
#include "display/Container.h"

// The layers that every screen draws into, bottom to top. Most are scaled so that the whole design stage fits on the
// screen; those marked "pixels" are not scaled.
struct Layers {
  Ref<Container> layerRoot;
  Ref<Container> layerBG;       // the shared scene
  Ref<Container> layerScene;    // pixels: drawings and touch areas over the 3D view
  Ref<Container> layerBottom;   // holds the next seven
  Ref<Container> layerMatchUI;  // the match's banners
  Ref<Container> layerUI;       // the screens of the features
  Ref<Container> layerUIOver;   // chat, masks of dialogs
  Ref<Container> layerMenu;
  Ref<Container> layerTip;      // dialogs
  Ref<Container> layerEffect;   // celebrations
  Ref<Container> layerLoading;  // spinner, black fades
  Ref<Container> layerShare;
  Ref<Container> layerOperate;     // pixels: the match's own
  Ref<Container> layerTop;         // covers the screen: reward toasts, weather
  Ref<Container> layerSystem;      // the tutorial
  Ref<Container> layerMiddle;      // pixels: holds the next
  Ref<Container> layerDrag;        // what is being dragged
  Ref<Container> layerPrompt;      // floating prompts
  Ref<Container> layerDebug;       // pixels: the log console
  Ref<Container> layerOutSideTip;  // pixels: dialogs above everything
  Ref<Container> layerBorder;      // pixels

  void build(Ref<Container> root);
};

inline Layers& layers() { return the<Layers>(); }
