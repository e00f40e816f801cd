/*
 * Handles the chat controls of a layout by the names of the tapped buttons. Phrases and typed
 * lines both leave through send(), which hides the board again; switchBarrage() keeps the two
 * switch buttons and the barrage in step.
 */
#include "module/cupMatch/ShareChatUI.h"

#include "quick/Barrage.h"
#include "quick/phrases.h"
#include "widget/TextInput.h"

ShareChatUI::ShareChatUI(Ref<Container> ui, Ref<LayoutPack> pack)
    : ui_(std::move(ui)), board_(ui_->child<Container>("chatBoardSpr")), pack_(std::move(pack)) {
  board_->visible = false;
  switchBarrage(the<Barrage>().isOpen);
  // The handler holds this object's address, so the object must not move while the scope of ui_
  // lives.
  ui_->on(Event::triggered, ui_->scope(), [this](Event& tap) { onTap(tap.target->name); });
}

void ShareChatUI::onTap(const std::string& name) {
  if (name == "speakBtn") {
    board_->visible = !board_->visible;
    Quick::listPhrases(*board_, pack_, [this](int phraseId) { send(phraseId); });
  } else if (name == "btnPopOpen" || name == "btnPopClose") {
    switchBarrage(name == "btnPopOpen");
  } else if (name == "sendMsgBtn") {
    auto input = board_->child<TextInput>("sendMsgTf");
    // -1 takes the place of a phrase id for a typed line; a picked phrase goes with empty text
    // instead.
    send(-1, input->text());
    input->setText("");
    input->clearFocus();
  }
}

void ShareChatUI::send(int phraseId, const std::string& typed) {
  the<Barrage>().sendChatMsg(phraseId, typed);
  board_->visible = false;
}

void ShareChatUI::switchBarrage(bool on) {
  ui_->child<Node>("btnPopOpen")->visible = !on;
  ui_->child<Node>("btnPopClose")->visible = on;
  on ? the<Barrage>().openBarrage() : the<Barrage>().closeBarrage();
}
