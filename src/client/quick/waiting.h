#pragma once
#include <string>

// The screens are locked, and a spinner shows, while the client waits for the server, loads files, or is busy with
// something else. Each of the three is a yes or no: however often it was shown, one hiding ends it.
namespace Quick {

// For an answer of the game server; `SocketActor::request` does both by itself. The user is told when that takes longer
// than `timeOut` ms; the request is then sent again, until the time has run out `times` times. `tipsId` names what is
// said meanwhile: a tip's number, "random", or a text.
void showWaiting(bool showTip = true, const std::string& tipsId = "random", double timeOut = 8000, int times = 5);
void hideWaiting();
bool isWaiting();

void showLoading(bool showTip = true);
void hideLoading();

// `message` is a tip's number, "random" or a text, shown after `delay` ms.
void showBusy(bool showTip = false, const std::string& message = "", double delay = 500);
void hideBusy();

}  // namespace Quick
