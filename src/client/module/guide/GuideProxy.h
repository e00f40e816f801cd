#pragma once
#include <set>

#include "module/guide/GuideRunner.h"
#include "runtime/BaseProxy.h"

// The tutorial: takes it up where the manager has left it, and passes on to the runner what screens ask
// (quick/guide.h).
class GuideProxy : public BaseProxy {
 public:
  GuideProxy() : BaseProxy("GuideProxy") {}

  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;
  void onRemove() override;

 private:
  void onTrigger(const Value& body);
  void resume();
  void run(int id);
  bool waitsElsewhere() const;
  void takeUp();
  void skipTo(int id);
  void watchForStraying();
  void end() { runner_->end(); }
  void next() { runner_->next(); }
  void dropMask() { runner_->dropMask(); }
  void putBack() { runner_->putBack(); }

  std::unique_ptr<GuideRunner> runner_ = std::make_unique<GuideRunner>();
  std::unique_ptr<Scope> watch_;
  std::set<int> strayedFrom_;  // steps, since the login
};
