/*
 * Shows a popup of actions for one friend and carries out the one that is tapped. A single
 * listener on the popup tells the buttons apart by name. A match and a removal are confirmed first
 * and then go through the proxy, while a message opens another module at once.
 */
#include "module/friend/FriendMenu.h"

#include "codec/Xml.h"
#include "quick/Alert.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
constexpr int matchQuestion = 51026, removeQuestion = 51027;
}

FriendMenu::FriendMenu(const LayoutPack& pack, FriendProxy& proxy, Ref<MyFriendVO> who)
    : ui_(Quick::ShowAlertTip("spr_haoyou_gongneng", {.closeBeside = true}, &pack)),
      proxy_(proxy),
      who_(std::move(who)) {
  ui_->on(Event::triggered, ui_->scope(), [this](Event& event) { onTriggered(event.target->name); });
}

void FriendMenu::onTriggered(const std::string& button) {
  if (button == "matchBtn") {
    Quick::AlertYESNO(Quick::getLanguage(matchQuestion), {ui_->scope(), [this] {
                                                            ui_->dispose();
                                                            proxy_.invite(*who_);
                                                          }});
  } else if (button == "deleteBtn") {
    // The name is text a player chose, so it is escaped before it joins the question; a less-than
    // sign in it must not start a tag.
    Quick::AlertYESNO(Quick::getLanguage(removeQuestion) + xml::escape(who_->friendName), {ui_->scope(), [this] {
                                                                                             ui_->dispose();
                                                                                             proxy_.remove(*who_);
                                                                                           }});
  } else if (button == "sendMailBtn") {
    ui_->dispose();
    Module::OpenModule("MessageModule", {{"friend", who_}, {"hide", true}});
  }
}
