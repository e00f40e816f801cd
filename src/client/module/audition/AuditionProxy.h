#pragma once
#include "model/wire/AuditionVO.h"
#include "runtime/BaseProxy.h"

// The world cup's open ladder, and the challenges that the manager has left on it.
class AuditionProxy : public BaseProxy {
 public:
  static constexpr Notification<> LADDER{"3600"}, BOUGHT{"3608"};
  AuditionProxy() : BaseProxy("AuditionProxy") {}

  Ref<AuditionVO> audition;                        // null until an answer has brought one
  std::vector<Ref<AuditionTeamVO>> auditionRanks;  // the best, from the last answer that had them
  double timeLeft() const;                         // of the season, in ms; 0 or less when it is over

  void challenge(int rank);
  void buyChallengeTimes();

  void connection(const OpenBody& body) override;
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  void onLadder(const Value& answer);
  void onChallenged();
  void onBought(int nextFee);

  double endsAt_ = 0;
};
