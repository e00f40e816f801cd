/*
 * Puts the login screen up: marks nobody as logged in, hides the busy sign and changes the music,
 * then registers and takes the loading background away.
 */
#include "module/login/LoginMediator.h"

#include "load/SoundUtil.h"
#include "model/Dynamic.h"
#include "module/login/LoginProxy.h"
#include "module/login/LoginView.h"
#include "quick/Session.h"
#include "quick/waiting.h"

void LoginMediator::onRegister() {
  the<Dynamic>().isLogin = false;
  Quick::hideBusy();
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_LOGINBG);
  BaseMediator::onRegister();
  removeLoadUIBG();
}

Ref<BaseView> LoginMediator::createView() { return make<LoginView>(*this); }
