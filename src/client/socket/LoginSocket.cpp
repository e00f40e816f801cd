/*
 * Talks to the account server in XML elements behind a length. `connect` opens the socket,
 * `onConnect` sends the gateway line and soon raises the event on which listeners ask through
 * `sendData`; answers pass from `onData` to `handle`, which dispatches them by command. One timer,
 * `patience_`, covers connecting as well as requests, and whether it still runs tells `onClose` if
 * an answer was owed. Failures meet in `loginError`, which shows one dialog at a time.
 */
#include "socket/LoginSocket.h"

#include "base/ByteWriter.h"
#include "base/EventLoop.h"
#include "base/FormatError.h"
#include "base/Number.h"
#include "base/Slots.h"
#include "codec/Xml.h"
#include "model/wire/UserVO.h"
#include "socket/ConnectionScreens.h"
#include "socket/frames.h"
#include "utils/Constants.h"
#include "utils/Log.h"

namespace {
// The header is the length alone, so the body starts right behind it.
constexpr size_t lengthSize = 4;

// Works on a copy: blanking the password and code for the log leaves the element intact that
// `handle` dispatches afterwards.
std::string withoutSecrets(XmlElement element) {
  for (auto& [name, value] : element.attributes)
    if (name == "pwd" || name == "auth") value.clear();
  return xml::write(element);
}

// The leading space lets results be strung together: "type" and "3" give " type='3'".
std::string attribute(const char* name, std::string_view value) {
  return std::string(" ") + name + "='" + xml::escape(value) + "'";
}
}  // namespace

// A missing channel is sent as the word null, not as an empty attribute.
std::string LoginSocket::loginElement(const UserVO& account, int channelType, bool force) {
  return "<root cmd='1010'" + attribute("user", account.username) + attribute("pwd", account.password) +
         (force ? " force='true'" : "") + attribute("type", std::to_string(channelType)) +
         attribute("channelId", account.channel.empty() ? "null" : account.channel) + "/>";
}

std::string LoginSocket::registerElement(const UserVO& account) {
  return "<root cmd='1008'" + attribute("user", account.username) + attribute("pwd", account.password) +
         attribute("type", std::to_string(account.type)) + " />";
}

LoginSocket::LoginSocket() {
  client_.onConnect = [this] { onConnect(); };
  client_.onData = [this] { onData(); };
  client_.onClose = [this] { onClose(); };
  client_.onError = [this](const std::string&) { loginError("102 无法连接到服务器！"); };
}

void LoginSocket::connect() {
  const Constants& servers = the<Constants>();
  connectionScreens().showConnectTip("连接帐号服务器...");
  Quick::logs("连接帐号服务器：" + servers.login_host + ", " + std::to_string(servers.login_port));
  // A greeting still pending from an earlier connection would otherwise go off on this one.
  timers().cancel(greeting_);
  try {
    client_.connect(servers.login_host, servers.login_port);
    limitWait();
  } catch (const std::exception& error) {
    Quick::logs(error.what(), Log::error);
    loginError("105 错误：连接登录服务器");
  }
}

// Whoever connects or asks hears from the server in time, or learns that he doesn't.
void LoginSocket::limitWait() {
  constexpr double mostMs = 15'000;
  // Each call starts the wait afresh: connected at 0 s and asked at 3 s, the server has until 18
  // s.
  timers().cancel(patience_);
  patience_ = timers().after(mostMs, scope_, [this] {
    // Closing comes first, so that no late answer arrives behind the dialog.
    disconnect();
    loginError("102 无法连接到服务器！");
  });
}

void LoginSocket::disconnect() {
  if (connected()) Quick::logs("=====LoginSocket - disconnect()==== socket.close()");
  client_.close();
  // Half a frame left here would be taken for the start of the next connection's first one.
  client_.received.clear();
  timers().cancel(greeting_);
  timers().cancel(patience_);
}

void LoginSocket::onConnect() {
  const Constants& servers = the<Constants>();
  Quick::logs("===已连接到账号服务器！===");
  Quick::logs("发送socket验证: hvx_l7_forward Host:" + servers.login_host + ":" + std::to_string(servers.login_port));
  // The gateway reads this line before any frame, so it has to be the first thing written.
  client_.write(frames::gatewayHeader(servers.login_host, servers.login_port));
  // Listeners send their request from within this event. The connection may have gone during the
  // 100 ms, hence the second look at it.
  greeting_ = timers().after(100, scope_, [this] {
    if (connected()) send(connectionScreens().isOpen("RegisterModule") ? "register_connect" : "login_connect");
  });
}

// The server may hang up after its answer. The next request connects anew.
void LoginSocket::onClose() {
  // `handle` cancels the timer once an answer has come, so a hang-up after that stays silent.
  if (timers().running(patience_)) loginError("教练先生，我们很努力了，但是您的网络环境不太稳定。");
  the<Log>().flush();
}

void LoginSocket::sendData(int command, const std::string& element) {
  std::string line = "LOGIN_SOCKET_SEND: " + std::to_string(command) + ":" + withoutSecrets(xml::parse(element));
  Quick::logs(line, Log::socket);
  try {
    Bytes frame;
    ByteWriter writer(frame);
    // The length counts the bytes of the body without its own four: an element of 40 bytes makes a
    // frame of 44.
    writer.writeInt(static_cast<int>(element.size()));
    writer.writeText(element);
    client_.write(frame);
    limitWait();
  } catch (const std::exception& error) {
    Quick::logs("104发送失败 " + line + " " + error.what(), Log::error);
    loginError("104 发送失败！！");
  }
}

void LoginSocket::onData() {
  try {
    // One arrival may bring several frames or part of one: complete ones are handled in order, a
    // rest stays in the buffer. Each frame is a copy, so a listener may disconnect, which empties
    // the buffer and ends the loop.
    while (auto frame = frames::take(client_.received, lengthSize))
      handle({reinterpret_cast<const char*>(frame->data()) + lengthSize, frame->size() - lengthSize});
  } catch (const FormatError& error) {
    Quick::logs(error.what(), Log::error);
    disconnect();
    loginError("102 无法连接到服务器！");
  }
}

void LoginSocket::handle(std::string_view text) {
  XmlElement element = xml::parse(text);
  int command = number::toInt(element.attribute("cmd"));
  Quick::logs("LOGIN_SOCKET_RECV: " + std::to_string(command) + ":" + withoutSecrets(element) + " 包长 " +
                  std::to_string(text.size()),
              Log::socket);
  if (!isHeard(command))  // it is no answer: the wait goes on
    return Quick::logs(
        "Warning: Socket ==> Network Message commandId " + std::to_string(command) + " is NOT processed.", Log::error);
  connectionScreens().hideConnectTip();
  // Must come before the dispatch: a listener may send the next request at once, and its new timer
  // would be cancelled here otherwise.
  timers().cancel(patience_);
  auto attributes = make<Map>();
  for (const auto& [name, value] : element.attributes) (*attributes)[name] = Value(value);
  guarded("account server", [&] { dispatchMsg(command, attributes); });
}

void LoginSocket::loginError(const std::string& text) {
  Quick::logs(text, Log::error);
  timers().cancel(patience_);
  // A second failure has been logged and has ended the wait by now, but opens no other dialog. The
  // flag falls when the user answers the first one.
  if (reporting_) return;
  reporting_ = true;
  connectionScreens().hideConnectTip();
  connectionScreens().alert(text, Callback<>(scope_, [this] {
                              reporting_ = false;
                              connectionScreens().backToLogin();
                            }));
}
