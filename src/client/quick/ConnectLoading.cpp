/*
 * Shows one notice above the stage and disables the root of the modules while it is up; hide()
 * reverses both. The notice is picked at the first show() and then kept.
 */
#include "quick/ConnectLoading.h"

#include "display/Engine.h"
#include "quick/LauncherParts.h"
#include "quick/SharedPacks.h"
#include "runtime/Module.h"

static Ref<Container> ownNotice() {
  auto pack = the<SharedPacks>().find("noZantUpdate");
  auto notice = pack ? pack->createSprite("spr_connectTip") : make<Container>();
  notice->scale(screen().minScale);
  notice->place(screen().fullScreenWidth / 2, screen().fullScreenHeight / 2);
  return notice;
}

void ConnectLoading::show(const std::string& text) {
  if (!notice_) notice_ = the<LauncherParts>().connectTip ? the<LauncherParts>().connectTip : ownNotice();
  notice_->child<TextField>("noticeTf")->text = text;
  notice_->touchable = false;
  notice_->visible = true;
  Engine::current().overlay->add(notice_);
  Module::EnabledRoot(false, scope_);
}

void ConnectLoading::hide() {
  // There is no notice before the first show(), but the root is enabled in either case.
  if (notice_) notice_->visible = false;
  Module::EnabledRoot();
}
