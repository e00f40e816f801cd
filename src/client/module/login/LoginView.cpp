/*
 * Leads from a tap to LoginProxy::logIn: with the remembered account, with what the form holds, or
 * with a name left in the settings. The constructor fills the start screen, and showForm puts the
 * form in its place, for a launched client at once. The form's server fields go back into the
 * Constants before a login or a registration starts. When LoginProxy announces a server that opens
 * later, a dialog counts down on the shared server time, and its button decides at the tap how to
 * ask again.
 */
#include "module/login/LoginView.h"

#include "base/EventLoop.h"
#include "base/Number.h"
#include "base/Text.h"
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/Dynamic.h"
#include "quick/Alert.h"
#include "runtime/Module.h"
#include "sdk/Stores.h"
#include "socket/LastAccount.h"
#include "utils/Constants.h"
#include "utils/Defined.h"
#include "utils/format.h"
#include "utils/texts.h"

LoginView::LoginView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_youxijinru")),
      remembered_(LastAccount::read()),
      launched_(!the<Constants>().versionNumber.empty()) {
  ui()->child<Node>("sprArea")->visible = false;
  ui()->child<Node>("qwBtn")->visible = false;
  ui()->child<Node>("jrBtn")->y += 50;
  auto label = ui()->child<Button>("inputUsernameBtn")->skinSprite()->child<LayoutTextField>("usernameLabel");
  label->shrink = true;
  if (remembered_) label->text = remembered_->username;
  if (auto version = ui()->findChild<LayoutTextField>("tfVersion"); version && launched_) {
    version->text = "V" + the<Constants>().version;
    version->place(version->x + screen().fitOffsetX, version->y + screen().fitOffsetY);
  }
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event); });
  // This comes after the labels and buttons above are set up, because showForm removes all but the
  // first two children, and looking those nodes up afterwards would fail.
  if (launched_) showForm();
  hear(LoginProxy::NEW_AREA, &LoginView::openNewAreaTimerDialog);
}

void LoginView::openView() {
  BaseView::openView();
  UserVO account;
  // The name is taken out of the settings, so it logs in once and not again when the view is next
  // opened. The password is filled in only if the name is the remembered one; any other name goes
  // out with an empty password.
  account.username = std::exchange(the<Settings>().loginAs, "");
  if (account.username.empty()) return;
  if (remembered_ && remembered_->username == account.username) account.password = remembered_->password;
  logIn(account);
}

LoginProxy& LoginView::proxy() const { return mediator()->proxy<LoginProxy>(); }

// In the place of all but the background and the version, which come first.
void LoginView::showForm() {
  while (ui()->count() > 2) ui()->remove(*ui()->at(2), true);
  form_ = ui()->add(mediator()->layoutPack()->createSprite("spr_login_ui"));
  auto area = form_->child<Container>("center_area");
  area->child<Node>("sprArea")->visible = false;
  for (const char* channel : {"qwLoginBtn", "jrLoginBtn"}) area->child<Node>(channel)->visible = !launched_;

  auto name = area->child<TextInput>("username"), password = area->child<TextInput>("password");
  name->prompt = Quick::getLanguage(51031);
  password->prompt = Quick::getLanguage(51032);
  password->displayAsPassword = true;
  if (remembered_) {
    name->setText(remembered_->username);
    password->setText(remembered_->password);
  }
  auto host = form_->child<TextInput>("hostInput"), port = form_->child<TextInput>("portInput");
  host->setWidth(host->width() * 2.5);
  // The server fields are filled even when they are hidden below, because takeServerFromForm reads
  // them at each login from the form: untouched, they give back the same host and port.
  host->setText(the<Constants>().login_host);
  port->setText(std::to_string(the<Constants>().login_port));
  for (const char* server : {"tfServer", "hostInput", "portInput"})
    form_->child<Node>(server)->visible = !launched_ && the<Dynamic>().useAccountServer;
}

void LoginView::onTriggered(Event& event) {
  if (Module::IsOpening()) return;  // such as the main screen: the login is over
  const std::string& name = event.target->name;
  if (name == "enterGameBtn")
    enterGame();
  else if (name == "inputUsernameBtn")
    showForm();
  else if (name == "login_button")
    logInFromForm();
  else if (name == "btn_register")
    openRegistration();
  else if (name == "jrBtn" || name == "jrLoginBtn" || name == "qwBtn" || name == "qwLoginBtn")
    the<Stores>().loginByPublisher();
}

void LoginView::enterGame() {
  if (!remembered_) return showForm();
  LastAccount::useServer();
  logIn(*remembered_);
}

void LoginView::logInFromForm() {
  auto area = form_->child<Container>("center_area");
  UserVO account;
  account.username = area->child<TextInput>("username")->text();
  account.password = area->child<TextInput>("password")->text();
  // The server must be taken over before logIn, which begins to connect at once.
  takeServerFromForm();
  logIn(account);
  LastAccount::remember(account);
}

// A second tap while the first one connects would begin anew.
void LoginView::logIn(const UserVO& account) {
  touchable = false;
  // Touch comes back after three seconds whatever has become of the login, so that a failed one
  // can be tried again.
  timers().after(3000, scope(), [this] { touchable = true; });
  proxy().logIn(account.username, account.password);
}

void LoginView::takeServerFromForm() {
  the<Constants>().login_host = text::trim(form_->child<TextInput>("hostInput")->text());
  the<Constants>().login_port = number::toInt(form_->child<TextInput>("portInput")->text());
}

void LoginView::openRegistration() {
  takeServerFromForm();
  Module::OpenModule("RegisterModule");
}

// The user may wait until it opens, or try to enter before.
void LoginView::openNewAreaTimerDialog() {
  if (dialog_) dialog_->dispose();
  auto pack = mediator()->layoutPack();
  // Judged at the tap, not when the dialog appears: someone who has waited until the opening asks
  // without force, someone who taps earlier asks with it.
  auto enter = [this] { isNewServerOpened() ? proxy().waitNewArea() : proxy().enterGame(); };
  dialog_ = Quick::ShowAlertTip("spr_xinfu_daojishi_tishi", {.btn2 = {scope(), enter}}, pack.get());
  countDown();
  timers().every(1000, dialog_->scope(), [this, counted = now()]() mutable {
    // Adds the time that has really passed rather than a fixed second: a tick that comes after
    // 1300 ms adds 1300, so the countdown doesn't fall behind.
    the<Defined>().serverTime += now() - std::exchange(counted, now());
    countDown();
  });
}

bool LoginView::isNewServerOpened() const { return the<Defined>().serverTime > proxy().newAreaOpenTime; }

void LoginView::countDown() {
  double left = proxy().newAreaOpenTime - the<Defined>().serverTime;
  dialog_->child<LayoutTextField>("msgTf")->text = TimeUtil::convertStringToDate(number::wrapToInt(left / 1000));
}

void LoginView::release() {
  // The countdown timer hangs on the dialog's scope but uses this view, so the dialog has to go
  // before the view does.
  if (dialog_) dialog_->dispose();
  BaseView::release();
}
