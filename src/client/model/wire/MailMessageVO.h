#pragma once
#include "base/Record.h"

// A private message.
struct MailMessageVO : Record {
  int64_t id = 0, sendRoleId = 0, receiveRoleId = 0;
  std::string messageBoby;
  double sendTime = 0;  // server time in ms
  bool isRead = false, isMySend = false;
  Fields fields() const override { FIELDS(id, sendRoleId, receiveRoleId, messageBoby, sendTime, isRead, isMySend); }
};
