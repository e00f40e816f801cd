#pragma once
#include "layout/LayoutPack.h"
#include "quick/Dialog.h"

// What the buttons of a dialog do that a layout brings whole. Each also closes it.
struct DialogButtons {
  Callback<> closeBtn;
  Callback<> btn1, btn2;       // "btnCancel" and "btnOk" are other names of the two
  bool costsDiamonds = false;  // `btn2` confirms: see DiamondDialogs.h
  bool closeBeside = false;    // a tap beside it is one on "closeBtn"
};

namespace Alert {

// On the launcher's alert, above everything and in place of one that is open; without a launcher in the message dialog.
void AlertNative(const std::string& msg, const Dialog& dialog = {});

// A sprite of a layout as a dialog; null when nobody needs to be asked. Where it has a slide switch ("sprSlider"), the
// user can silence it for the day: ask `Quick::isRecordDate(uiName)` first.
Ref<Container> AlertUI(const std::string& uiName, const DialogButtons& buttons = {}, const LayoutPack* pack = nullptr);

void buyCurrency(int item);  // gold, points or stamina for diamonds: a dialog over the screen

// Something is missing; each leads to where it can be had.
void lackOfGold();
void lackOfUpgradeStarCard(const std::string& message = "");
void lackOfSkillUpgradeCard();
void lackOfRecruitCard();
void competeFailed();     // a lost match: how to get stronger
void mainCoachUpgrade();  // for beginners who have gone up a level

void GoToMatch();  // the match screen that suits the server on which the manager is

}  // namespace Alert

namespace Quick {
// A sprite of a layout as a plain pop-up over a dark screen.
Ref<Container> ShowAlertTip(const std::string& uiName, const DialogButtons& buttons = {},
                            const LayoutPack* pack = nullptr);
}  // namespace Quick
