#pragma once
#include "layout/nodes.h"
#include "quick/Dialog.h"

// The message dialog. There is one at a time: a message that comes while it is open lies on top of the others, and any
// answer closes them all. Until it has opened, nothing on the stage takes a touch.
class ShowAlertMessage : public Container {
 public:
  static void onShow(const std::string& msg, Dialog dialog = {});
  // Counts seconds down below the text; when they have run out, it closes without an answer.
  static void onShowDialogue(const std::string& msg, int seconds, const Dialog& dialog = {});
  static void hideDialogue();                  // closes the countdown: what it waited for is settled
  static void hide(const Ref<Container>& ui);  // takes back one message, known by its `ui()`, if it is still shown

  static Ref<ShowAlertMessage> current();           // null while there is none
  const Ref<Container>& ui() const { return ui_; }  // its newest panel
  bool animation = false;                           // it is opening

 private:
  static ShowAlertMessage& open(const std::string& msg, const Dialog& dialog);
  void addPanel(const std::string& msg, const Dialog& dialog);
  void listen(Container& panel, const Dialog& dialog);
  void showAnimationScale();
  void answer(const Callback<>& call);
  void close();
  void withdraw(Container& panel);  // the others stay

  Ref<Container> ui_;
  std::vector<Callback<>> notices_;     // the `ok` of those that always run it
  std::weak_ptr<Container> countdown_;  // its panel
  bool closing_ = false;
};
