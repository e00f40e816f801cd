/*
 * Drives a store from a table row: each operation runs the row's list of native functions, and an
 * empty list makes it do nothing. What the extension reports comes back through one listener,
 * which turns it into a logout event or an accepted account in `Stores`.
 */
#include "sdk/PlainSDK.h"

#include "base/Slots.h"
#include "base/Text.h"
#include "device/Extensions.h"
#include "utils/Defined.h"

// With no `logout` and no `quit` here, `logout()` has no effect and `quitGameConfirm()` returns
// false, which leaves the question to the game.
const PlainSDK::Row PlainSDK::kelmar{.extension = "KelmarSDK",
                                     .channel = Channel::kelmar,
                                     .separator = "#",
                                     .login = {"FUNC_INIT_AND_LOGIN", "FUNC_REG_CHANGE_USER_RECEIVER"},
                                     .exit = {"FUNC_EXIT_SDK"},
                                     .saveRole = {"FUNC_SAVE_ROLE_INFO"}};

const PlainSDK::Row PlainSDK::delvo{.extension = "DelvtriSDK",
                                    .channel = Channel::delvo,
                                    .separator = ";",
                                    .init = {"FUNC_INIT"},
                                    .login = {"FUNC_LOGIN"},
                                    .logout = {"FUNC_LOGOUT"},
                                    .quit = {"FUNC_QUIT_GAME"},
                                    .exit = {"FUNC_EXIT_SDK"}};

PlainSDK::PlainSDK(Stores& stores, const Row& row, std::string label) : stores_(stores), row_(row) {
  analyticsChannelLabel = std::move(label);
  the<Extensions>().listen(row.extension, scope_, [this](const Extensions::Status& status) {
    if (status.type == "changeUser") stores_.send(Stores::LOGOUT);
    // With the separator "#", the text "u7#t9" gives the open id "u7" and the token "t9". A login
    // with fewer than two fields is ignored.
    auto fields = text::split(status.data.toText(), row_.separator);
    if (status.type != "login" || fields.size() < 2) return;
    isLoginSucc = true;
    stores_.accept(row_.channel, fields[0], fields[1]);
  });
}

void PlainSDK::login() {
  the<Defined>().CHANNEL_TYPE = row_.channel;
  call(row_.login);
}

void PlainSDK::logout() {
  // The event goes out at once, before the native call and without waiting for a status from the
  // store.
  if (!row_.logout.empty()) stores_.send(Stores::LOGOUT);
  call(row_.logout);
}

bool PlainSDK::quitGameConfirm() {
  call(row_.quit);
  return !row_.quit.empty();
}

void PlainSDK::call(const Calls& functions, const List& arguments) {
  for (const char* function : functions) the<Extensions>().call(row_.extension, function, arguments);
}
