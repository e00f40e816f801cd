#include "module/login/LoginMediator.h"

#include "load/SoundUtil.h"
#include "model/Dynamic.h"
#include "module/login/LoginProxy.h"
#include "module/login/LoginView.h"
#include "quick/waiting.h"
#include "runtime/Session.h"

LoginMediator::LoginMediator(Ref<OpenBody> body) : BaseMediator("LoginMediator", std::move(body)) {
  isUseCache = useShowTween = useHideTween = false;
}

void LoginMediator::onRegister() {
  the<Dynamic>().isLogin = false;
  Quick::hideBusy();
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_LOGINBG);
  BaseMediator::onRegister();
  removeLoadUIBG();
}

Ref<BaseView> LoginMediator::createView() { return make<LoginView>(*this); }

std::vector<NotificationInterest> LoginMediator::listNotificationInterests() {
  return {{LoginProxy::NEW_AREA, onView<&LoginView::openNewAreaTimerDialog>()}};
}

Ref<BaseMediator> createLoginMediator(Ref<OpenBody> body) { return make<LoginMediator>(std::move(body)); }
