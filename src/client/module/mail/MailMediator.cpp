/*
 * Ties the mail screen together: makes the MailView for an opened body and passes MailProxy's
 * notifications on to it, a new list to fill and a claimed mail to claimed.
 */
#include "module/mail/MailMediator.h"

#include "module/mail/MailProxy.h"
#include "module/mail/MailView.h"

MailMediator::MailMediator(Ref<OpenBody> body) : BaseMediator("MailMediator", std::move(body)) { title = "邮件"; }

Ref<BaseView> MailMediator::createView() { return make<MailView>(*this); }

std::vector<NotificationInterest> MailMediator::listNotificationInterests() {
  return {{MailProxy::GETMAILLIST, onView<&MailView::fill>()}, {MailProxy::GETMAILAWARD, onView<&MailView::claimed>()}};
}

Ref<BaseMediator> createMailMediator(Ref<OpenBody> body) { return make<MailMediator>(std::move(body)); }
