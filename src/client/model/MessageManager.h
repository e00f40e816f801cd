#pragma once
#include "model/wire/MailMessageVO.h"

// What a manager and a friend have written each other: one file for each two of them, in the user's folder, and the
// only copy that there is.
namespace MessageManager {
using Messages = std::vector<Ref<MailMessageVO>>;

Messages messageLoad(int64_t friendId);  // the oldest first
void saveMessage(int64_t friendId, const Messages& messages, bool isMySend);
void removeMessage(int64_t friendId);  // all of them
}  // namespace MessageManager
