/*
 * Passes notices on to whatever shows them: a prompt opens a module with its text and look in the
 * body, dialogs go to ShowAlertMessage, and connection tips share a single ConnectLoading. No
 * state is kept here.
 */
#include "quick/prompts.h"

#include "quick/ConnectLoading.h"
#include "quick/ShowAlertMessage.h"
#include "runtime/Module.h"

void Quick::openPrompt(const std::string& prompt, int color, const std::string& hAlign) {
  Module::OpenModule(
      "PromptModule",
      {{"loading", false}, {"hideAnimation", false}, {"prompt", prompt}, {"color", color}, {"hAlign", hAlign}});
}

// No style is given, so the dialog's default applies, unlike in AlertYES.
void Quick::AlertYESNO(const std::string& msg, Callback<> ok) { ShowAlertMessage::onShow(msg, {.ok = std::move(ok)}); }

void Quick::AlertYES(const std::string& msg, Callback<> ok) {
  ShowAlertMessage::onShow(msg, {.style = Dialog::YES, .ok = std::move(ok)});
}

void Quick::showConnectTip(const std::string& text) { the<ConnectLoading>().show(text); }
void Quick::hideConnectTip() { the<ConnectLoading>().hide(); }
