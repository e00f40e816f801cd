/*
 * Reads the registration form, checks it locally and hands a valid account to RegisterProxy. Taps
 * arrive in onTriggered, which tells the buttons apart by name: one leads back to the login, the
 * other starts the checks.
 */
#include "module/register/RegisterView.h"

#include "layout/LayoutPack.h"
#include "module/register/RegisterProxy.h"
#include "quick/ShowAlertMessage.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/texts.h"

RegisterView::RegisterView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_register_ui")) {
  auto area = ui()->child<Container>("center_area");
  username_ = area->child<TextInput>("username");
  password_ = area->child<TextInput>("password");
  again_ = area->child<TextInput>("okpassword");
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event); });
}

void RegisterView::onTriggered(Event& event) {
  if (event.target->name == "back") Module::OpenModule("LoginModule");
  if (event.target->name == "register") registerAccount();
}

void RegisterView::registerAccount() {
  auto user = make<UserVO>();
  user->username = username_->text();
  user->password = password_->text();
  constexpr int noName = 52003, noPassword = 52004, notAgain = 52005, another = 52006;
  // The first failing check wins, so one message is shown at a time: with both name and password
  // empty it is 52003. 0 means that these checks have passed.
  int problem = user->username.empty()             ? noName
                : user->password.empty()           ? noPassword
                : again_->text().empty()           ? notAgain
                : again_->text() != user->password ? another
                                                   : 0;
  if (problem) return ShowAlertMessage::onShow(Quick::getLanguage(problem), {.style = Dialog::YES});
  // By now both texts are known to be non-empty.
  if (user->username == user->password) return Quick::openPrompt("用户名和密码不能相同");
  mediator()->proxy<RegisterProxy>().registerAccount(user);
}
