#pragma once
#include "components/Components.h"
#include "module/mail/MailProxy.h"
#include "runtime/BaseView.h"

// The mails as a list. The button below claims what came with the one that is open, or with all of them in turn.
class MailView : public BaseView {
 public:
  explicit MailView(BaseMediator& mediator);
  void fill();
  void claimed(int mailId);

 private:
  void onTriggered(const Node& target);
  void toggle(const Ref<MailVO>& mail);
  void showState();
  void claimFirst();
  void remove(int mailId);
  MailProxy& proxy() const;

  const Ref<WidgetList> list_;
  Ref<MailVO> open_;  // null: the button claims them all
  bool claimsAll_ = false;
};
