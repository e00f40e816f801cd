#include "module/mail/MailMediator.h"

#include "module/mail/MailProxy.h"
#include "module/mail/MailView.h"

MailMediator::MailMediator(Ref<OpenBody> body) : BaseMediator("MailMediator", std::move(body)) { title = "邮件"; }

Ref<BaseView> MailMediator::createView() { return make<MailView>(*this); }

std::vector<NotificationInterest> MailMediator::listNotificationInterests() {
  return {{MailProxy::GETMAILLIST, handler<&MailMediator::onList>(this)},
          {MailProxy::GETMAILAWARD, handler<&MailMediator::onClaimed>(this)}};
}

void MailMediator::onList() {
  if (view()) static_cast<MailView&>(*view()).fill();
}

void MailMediator::onClaimed(int mailId) {
  if (view()) static_cast<MailView&>(*view()).claimed(mailId);
}

Ref<BaseMediator> createMailMediator(Ref<OpenBody> body) { return make<MailMediator>(std::move(body)); }
