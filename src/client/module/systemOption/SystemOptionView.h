#pragma once
#include "components/Components.h"
#include "runtime/BaseView.h"

// The manager's number, logout, sound, exchange codes, and the phrases that he can say during a match.
class SystemOptionView : public BaseView {
 public:
  explicit SystemOptionView(BaseMediator& mediator);
  void clearCode();
  void updatePhrases();
  void release() override;

 private:
  void onTriggered(const std::string& name);
  void showSound();
  void exchange();
  void openPhrases();
  void editPhrase(const ListRow& row);
  void changePhrase(int id, const std::string& text);
  Container& popUp(const char* sprite);  // in the place of the last one

  Ref<Container> popUp_;
  Ref<WidgetList> phrases_;
};
