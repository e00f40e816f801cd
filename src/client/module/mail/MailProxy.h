#pragma once
#include "model/Cmd.h"
#include "model/wire/MailVO.h"
#include "runtime/BaseProxy.h"

// The manager's mail. What came with it goes to his bag when he claims it, and the mail is gone.
class MailProxy : public BaseProxy {
 public:
  static constexpr Notification<> GETMAILLIST{"GETMAILLIST"};
  static constexpr Notification<int> GETMAILAWARD{"GETMAILAWARD"};
  MailProxy() : BaseProxy("MailProxy") {}

  using Mails = std::vector<Ref<MailVO>>;
  const Ref<Mails>& mails() const { return mails_; }  // as last heard of, while the server is asked again
  void read(const MailVO& mail) { sendData(Cmd::READ, mail.id); }
  void claim(const MailVO& mail) { request(Cmd::GET_MAIL_AWARD, mail.id); }

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onList(Mails mails);
  void onClaimed(int mailId);

  Ref<Mails> mails_ = make<Mails>();
};
