/*
 * Opens the notices and, if a `loginCallBack` came with the opening, closes the screen before
 * calling it to go on.
 */
#include "module/systemNotice/SystemNoticeMediator.h"

#include "module/systemNotice/SystemNoticeView.h"

Ref<BaseView> SystemNoticeMediator::createView() {
  frame.isTopShow = openBody()["loginCallBack"].isNull();
  return make<SystemNoticeView>(*this);
}

void SystemNoticeMediator::back(ModuleName toModule) {
  Value goOn = openBody()["loginCallBack"];
  if (goOn.isNull()) return BaseMediator::back(toModule);
  closeMediator();
  goOn.call();
}
