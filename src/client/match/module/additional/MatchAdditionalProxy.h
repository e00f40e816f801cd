#pragma once
#include "runtime/BaseProxy.h"

namespace match {

// The server's words on both sides' tactics, and its analysis of them: each is asked for once in a match. Of an answer
// only its first element is known, the id of the match.
class MatchAdditionalProxy : public BaseProxy {
 public:
  MatchAdditionalProxy() : BaseProxy("MatchAdditionalProxy") {}
  void ask(bool chakan, int64_t matchId);

  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onChakan(const Value& answer) { chakanData_ = answer; }
  void onTishi(const Value& answer) { tishiData_ = answer; }

  Value chakanData_, tishiData_;
};

}  // namespace match
