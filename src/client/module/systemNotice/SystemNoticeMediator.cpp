#include "module/systemNotice/SystemNoticeMediator.h"

#include "module/systemNotice/SystemNoticeView.h"

SystemNoticeMediator::SystemNoticeMediator(Ref<OpenBody> body) : BaseMediator("SystemNoticeMediator", std::move(body)) {
  isTopShow = openBody()["loginCallBack"].isNull();
  isUseCache = false;
}

Ref<BaseView> SystemNoticeMediator::createView() { return make<SystemNoticeView>(*this); }

void SystemNoticeMediator::back(const std::string& toModule) {
  Value goOn = openBody()["loginCallBack"];
  if (goOn.isNull()) return BaseMediator::back(toModule);
  closeMediator();
  goOn.call();
}

Ref<BaseMediator> createSystemNoticeMediator(Ref<OpenBody> body) { return make<SystemNoticeMediator>(std::move(body)); }
