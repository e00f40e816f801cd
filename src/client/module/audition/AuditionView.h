#pragma once
#include "module/audition/AuditionProxy.h"
#include "runtime/BaseView.h"

// The audition: the season's rewards and clock, the eight best, and the five teams within the manager's reach.
class AuditionView : public BaseView {
 public:
  explicit AuditionView(BaseMediator& mediator);
  void release() override;

 private:
  void showAwards();
  void fill();
  void showCountdown();
  void updateChallengeTimes();
  void onTap(const Node& target);
  void challenge(const AuditionTeamVO& target);
  void offerChallenges();
  AuditionProxy& proxy() const;

  Ref<Container> dialog_;
};
