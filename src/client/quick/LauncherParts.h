#pragma once
#include "display/Clip.h"

// What the launcher leaves to the game: objects on the stage above everything. Without a launcher all are empty, and
// the game shows its own.
struct LauncherParts {
  Ref<Container> loadUI;      // the loading screen, while it is there
  Ref<Container> barUI;       // its progress bar
  Ref<Container> connectTip;  // while connections are made: text "noticeTf"
  Ref<Container> alertUI;     // texts "tfTitle" and "alert_msg", buttons "btnOk", "btnCancel" and perhaps "closeBtn"
  Ref<Clip> mcLoading;        // the spinner
  Ref<Container> xiaotieshi;  // the tip under it: text "tipTf"

  Callback<Callback<>> reloadLoadingUI;  // builds `loadUI` and `barUI` anew, then calls back
};
