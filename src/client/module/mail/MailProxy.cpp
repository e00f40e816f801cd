/*
 * Asks for the mails at each connection, keeps the last list that came, and passes lists and
 * claims on to the screen as notifications.
 */
#include "module/mail/MailProxy.h"

#include "runtime/Module.h"

std::vector<SocketInterest> MailProxy::listSocketInterests() {
  return {{Cmd::GET_MAIL_LIST, handler<&MailProxy::onList>(this)},
          {Cmd::GET_MAIL_AWARD, handler<&MailProxy::onClaimed>(this)},
          {Cmd::READ, noted()}};
}

void MailProxy::connection(const OpenBody& body) {
  BaseProxy::connection(body);
  request(Cmd::GET_MAIL_LIST);
}

void MailProxy::onList(Mails mails) {
  // Null entries are dropped here because MailView reads each mail without checking.
  std::erase(mails, nullptr);
  mails_ = make<Mails>(std::move(mails));
  isReady = true;
  Module::SendNotification(GETMAILLIST);
}

void MailProxy::onClaimed(int mailId) { Module::SendNotification(GETMAILAWARD, mailId); }
