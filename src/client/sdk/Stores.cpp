/*
 * Chooses the bridge of this edition once, at construction, and passes the game's calls on to it
 * and to the extensions that are called in every edition. In the other direction, logins reported
 * by a store, the publisher or a bridge all meet in `accept`, which fills the shared account and
 * then sends LOGIN.
 */
#include "sdk/Stores.h"

#include "base/Number.h"
#include "base/Text.h"
#include "device/Extensions.h"
#include "model/Dynamic.h"
#include "model/table/CityInfo.h"
#include "sdk/PlainSDK.h"
#include "sdk/YBSDK.h"
#include "socket/LastAccount.h"
#include "socket/LoginInfoCache.h"
#include "utils/Constants.h"
#include "utils/Defined.h"
#include "utils/Log.h"

namespace {
// The extensions that are called in every edition.
constexpr const char *sarnSDK = "SarnSDK", *npSDK = "NPSDK", *jrLogin = "JRLogin";

// A setting left empty matches no application, so an unset store is never chosen.
bool isEdition(const std::string& application) {
  return !application.empty() && application == the<Constants>().applicationID;
}
}  // namespace

Value roleReport(const RoleVO& role) {
  // A server code that isn't in the table serves as its own name.
  auto server = CityInfoStatic::getInfoByCode(role.atAServer);
  return Value::map({{"roleId", std::to_string(role.id)},
                     {"roleName", role.roleName},
                     {"roleLevel", role.roleLevel},
                     {"zoneId", role.atAServer},
                     {"zoneName", server ? server->city : role.atAServer}});
}

Stores::Stores() {
  const Settings& settings = the<Settings>();
  // The first match wins, and without one `bridge_` stays null. The sarn edition gets no bridge
  // either: its extension is called directly, which is why `logsInByStore` asks for it separately.
  if (isEdition(settings.kelmarApplication))
    bridge_ = std::make_unique<PlainSDK>(*this, PlainSDK::kelmar, settings.kelmarLabel);
  else if (isEdition(settings.ybApplication))
    bridge_ = std::make_unique<YBSDK>(*this);
  else if (isEdition(settings.delvoApplication))
    bridge_ = std::make_unique<PlainSDK>(*this, PlainSDK::delvo, "delvotri");
}

bool Stores::logsInByStore() const { return bridge_ || isEdition(the<Settings>().sarnApplication); }

void Stores::init() {
  auto& extensions = the<Extensions>();
  extensions.listen(sarnSDK, scope_, [this](const Extensions::Status& status) {
    if (status.type == "login" && status.data.size() == 2)
      accept(Channel::sarn, status.data[0].toText(), status.data[1].toText());
  });
  if (!the<Defined>().isPc) listenToPublisher();
  extensions.call(npSDK, "FUNC_INIT");
  extensions.call(jrLogin, "initVrta");
  if (bridge_) bridge_->init();
}

void Stores::listenToPublisher() {
  the<Extensions>().listen(jrLogin, scope_, [this](const Extensions::Status& status) {
    // The login check is needed here although `accept` has one too: `accept` would return without
    // a new account, and the line that remembers the account would still run.
    if (status.data.toText().empty() || the<Dynamic>().isLogin) return;
    Quick::logs("[AndroidExtensions.onStatusHandler] code: " + status.type);  // the data holds the token
    // The text "u7#t9#3" means open id "u7", token "t9" and channel 3. The channel comes from the
    // publisher and isn't fixed as it is for the other stores.
    auto fields = text::split(status.data.toText(), "#");
    if (status.type != "VRTA_LOGIN_SUCC" || fields.size() < 3) return;
    accept(number::toInt(fields[2]), fields[0], fields[1]);
    LastAccount::remember(*the<LoginInfoCache>().loginAccount);
  });
}

void Stores::activate() { the<Extensions>().call(PlainSDK::kelmar.extension, "FUNC_SHOW_FLOAT_BTN"); }

void Stores::exit() {
  the<Extensions>().call(sarnSDK, "FUNC_EXIT_SDK");
  if (bridge_) bridge_->exit();
}

void Stores::login() {
  if (bridge_) bridge_->login();
  the<Extensions>().call(sarnSDK, "FUNC_INIT_AND_LOGIN");
}

void Stores::loginByPublisher() {
  // Set before the call, so the channel is known while the login is still under way; `accept` sets
  // it again from what the answer says.
  the<Defined>().CHANNEL_TYPE = Channel::publisher;
  Quick::logs("NPSDK login");
  the<Extensions>().call(npSDK, "FUNC_LOGIN");
}

void Stores::loginRefused() { the<Extensions>().call(npSDK, "FUNC_LOGOUT"); }

void Stores::loggedOut() {
  the<Extensions>().call(npSDK, "FUNC_LOGOUT");
  the<Extensions>().call(jrLogin, "jrLogout");
  the<Extensions>().call(sarnSDK, "FUNC_LOGOUT");
}

void Stores::reportRole(const Ref<RoleVO>& role) {
  for (const char* occasion : {"enterServer", "levelUp", "createRole"}) {
    // Built anew for each occasion, because the extra members are appended to the map itself; a
    // shared map would gather one `_id` after another.
    Value report = roleReport(*role);
    auto& members = (*report.get<Ref<Map>>())->members;
    members.insert(members.end(), {{"balance", "0"}, {"vip", "1"}, {"partyName", "无帮派"}, {"_id", occasion}});
    the<Extensions>().call(npSDK, "FUNC_SET_EXT_ROLE_DATA", {report});
  }
  // The bridge is told once and gets the role itself, without the extra members.
  if (bridge_) bridge_->saveRoleInf(role);
}

void Stores::accept(int channel, const std::string& openId, const std::string& token) {
  if (the<Dynamic>().isLogin) return;  // the store repeats itself: a change of account begins with a logout
  // A new object for each login. It must be complete before LOGIN is sent, since the listeners
  // take the account from the cache.
  auto account = the<LoginInfoCache>().loginAccount = make<UserVO>();
  account->username = openId;
  account->password = the<Defined>().token = token;
  account->authCode = the<Settings>().loginCode;
  account->type = the<Defined>().CHANNEL_TYPE = channel;
  send(LOGIN);
}
