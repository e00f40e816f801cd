#pragma once
#include "model/wire/RoleMatchTalkVO.h"
#include "runtime/BaseProxy.h"

// What the server says to nobody in particular: refusals and messages to the user, his phrases and titles. And what he
// is told once he is back on the main screen.
class ShareProxy : public BaseProxy {
 public:
  ShareProxy() : BaseProxy("ShareProxy") {}
  std::vector<SocketInterest> listSocketInterests() override;
  std::vector<NotificationInterest> listNotificationInterests() override;

 private:
  void onRefused();
  void onFailed(const std::string& text);
  void onPrompt(const std::string& text);
  void onSystemPrompt(const std::string& text);
  void onQuestion(const std::string& text);
  void onNoDiamonds();
  void onServerEntered();

  void onPhrases(std::vector<Ref<RoleMatchTalkVO>> phrases);
  void onPhrase(const RoleMatchTalkVO& phrase);
  void onTitleUsed(int titleId);
  void onTitleRunsOut(int left);
  void onNewTitle(int titleId);

  void onMainScreen();
  Scope scope_;
};
