/*
 * Keeps the connection to the game server and the order of requests on it. At most one numbered
 * request is open at a time; it stays in `LoginInfoCache` until its answer comes, so it can be
 * sent again after a break. A frame goes from `onData` through `handle`, which settles the numbers
 * and the waiting sign, to `dispatch`, which hands out its messages. A break during the game leads
 * to `reconnectLater`, other errors to an alert. Whoever logs in again after a reconnect must call
 * `reconnectSuccess`, which releases what was held back.
 */
#include "socket/GameSocket.h"

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/EventLoop.h"
#include "base/Slots.h"
#include "codec/Amf3.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "model/registerRecords.h"
#include "model/wire/MsgPacket.h"
#include "socket/ConnectionScreens.h"
#include "socket/frames.h"
#include "utils/Constants.h"
#include "utils/Log.h"

namespace {
// Three integers of four bytes: length of the body, command, sequence.
constexpr size_t headerSize = 12;
constexpr double heartBeatMs = 600'000;

// A reference into the cache, so assigning to it opens or ends the request. Null means that none
// is open.
Ref<CommandData>& pending() { return the<LoginInfoCache>().commandMap; }

// Records show only their class, so an account that logs in stays secret.
std::string textOf(const Value& data) { return data.isNull() ? "null" : data.toText(); }
std::string commentOf(int command) { return " ##" + std::string(Cmd::comment(command)); }

// Match rooms and matches need a manager. The role data will say where he stands.
bool comesTooEarly(int command) {
  bool isOfRoom = command >= Cmd::JOIN_ROOM && command <= Cmd::LEAVE_ROOM_SYSTEM;
  return !the<Dynamic>().isLogin && (isOfRoom || command >= Cmd::MATCH_REALTIME_REQ);
}

std::string address() { return the<Constants>().host + ", " + std::to_string(the<Constants>().port); }
}  // namespace

GameSocket::GameSocket() {
  registerRecords();
  client_.onConnect = [this] { onConnect(); };
  client_.onData = [this] { onData(); };
  client_.onClose = [this] { onClose(); };
  // Not reported as a lost connection, so it ends in an alert even during the game.
  client_.onError = [this](const std::string&) { loginError("202 无法连接到服务！"); };
}

void GameSocket::connect() {
  // Unlike `reconnect`, a first connection starts from nothing: `close` also forgets open
  // requests, unsent frames and the growing delay.
  close();
  Quick::logs("连接游戏服务器：" + address());
  connectionScreens().showConnectTip("连接游戏服务器...");
  open(LoginInfoCache::first);
}

void GameSocket::changeConnect() {
  close();
  Quick::logs("切换游戏服务器：" + address());
  open(LoginInfoCache::otherServer);
}

void GameSocket::reconnect() {
  // Only `drop`: the open request, the held one and the unsent frames must survive for
  // `reconnectSuccess`.
  drop();
  Quick::logs("重新连接游戏服务器：" + address());
  connectionScreens().showConnectTip("重连游戏服务器...");
  open(LoginInfoCache::again);
}

void GameSocket::open(LoginInfoCache::ConnectType type) {
  // Set before "connecting" is sent, so that listeners see which kind of connection it is.
  the<LoginInfoCache>().connectType = type;
  send("connecting");
  try {
    client_.connect(the<Constants>().host, the<Constants>().port);
  } catch (const std::exception& error) {
    Quick::logs(error.what(), Log::error);
    loginError(type == LoginInfoCache::first   ? "205 错误：连接服务器！"
               : type == LoginInfoCache::again ? "206 错误：重新连接服务器！"
                                               : "206 错误：切换连接服务器！");
  }
}

void GameSocket::drop() {
  if (connected()) Quick::logs("=====GameSocket - close()==== socket.close()");
  client_.close();
  client_.received.clear();
  timers().cancel(greeting_);
  connectionScreens().hideWaiting();
  stopHeartBeat();
  // Allows the next connection to report an error again; until then `loginError` only logs further
  // ones.
  reporting_ = false;
}

void GameSocket::close() {
  drop();
  cancelReconnect();
  forgetRequests();
  unsent_.clear();
  isLost_ = hasError_ = false;
}

void GameSocket::forgetRequests() {
  pending() = nullptr;
  held_.reset();
  // Numbers start at 1 after this, so an `awaited_` of 0 matches no request.
  sendSequence_ = receiveSequence_ = awaited_ = 0;
}

void GameSocket::cancelReconnect() {
  timers().cancel(reconnectTimer_);
  reconnectDelay_ = 5;
  reconnectCount_ = 1;
}

void GameSocket::onConnect() {
  Quick::logs("===已连接到游戏服务器！===");
  // The gateway header must be the first thing on the connection. Listeners hear "connect" 100 ms
  // later, and only if it still stands.
  client_.write(frames::gatewayHeader(the<Constants>().host, the<Constants>().port));
  greeting_ = timers().after(100, scope_, [this] {
    if (connected()) send("connect");
  });
}

void GameSocket::onClose() {
  loginError("教练先生，我们很努力了，但是您的网络环境不太稳定。我们会继续尝试。", true);
  Quick::logs("==>>Socket onClose<<==");
  the<Log>().flush();
}

void GameSocket::loginError(const std::string& text, bool lost) {
  Quick::logs(text, Log::error);
  connectionScreens().hideWaiting();
  if (reporting_) return;
  connectionScreens().hideConnectTip();
  // A break during the game is repaired without asking the user. Before the login there is nothing
  // to resume, so it is reported like any other error.
  if (lost && the<Dynamic>().isLogin) return reconnectLater();
  // `reporting_` keeps a second alert from opening over the first; `hasError_` makes `sendData`
  // refuse until `close` clears it.
  reporting_ = hasError_ = true;
  cancelReconnect();
  connectionScreens().alert(text, Callback<>(scope_, [this] { errorClosed(); }));
}

void GameSocket::errorClosed() {
  if (!hasError_) return;  // another login is under way already
  close();
  connectionScreens().hideBusy();
  // When the login module is open and nobody is logged in, the user is already where he should be
  // and can try again.
  if (the<Dynamic>().isLogin || !connectionScreens().isOpen("LoginModule")) connectionScreens().backToLogin();
}

void GameSocket::reconnectLater() {
  // From now on `sendData` writes nothing but the command that logs in again.
  isLost_ = true;
  send("lost");
  std::string tip = "网络已异常，" + std::to_string(reconnectDelay_) + " 秒后重连游戏服务器...";
  connectionScreens().showConnectTip(tip);
  Quick::logs(tip, Log::system);
  timers().cancel(reconnectTimer_);
  reconnectTimer_ = timers().after(reconnectDelay_ * 1000, scope_, [this] { reconnect(); });
  // The delays grow by 3, 6, 9 and so on: 5, 8, 14, 23 seconds, until `cancelReconnect` starts
  // them over.
  reconnectDelay_ += 3 * reconnectCount_++;
}

void GameSocket::reconnectSuccess() {
  cancelReconnect();
  // Must come before the request is sent again: while the connection counts as lost, a numbered
  // frame is not written.
  isLost_ = false;
  readyToReSend();
  if (isAwaited()) waitAgain();
  // After the open request, in the order in which they were given to `sendData`.
  for (const Bytes& frame : std::exchange(unsent_, {})) client_.write(frame);
  startHeartBeat();
}

void GameSocket::startHeartBeat() {
  timers().cancel(heartBeat_);
  heartBeat_ = timers().every(heartBeatMs, scope_, [this] {
    if (connected()) sendData(Cmd::CMD_HEART_BEAT);
  });
  // The first beat goes out at once, the next ones every ten minutes.
  sendData(Cmd::CMD_HEART_BEAT);
}

void GameSocket::stopHeartBeat() {
  timers().cancel(heartBeat_);
  send("stopHeartBeat");
}

bool GameSocket::sendData(int command, const Value& data, int sequence) {
  std::string line =
      std::to_string(command) + ":" + textOf(data) + ", _sequence:" + std::to_string(sequence) + commentOf(command);
  if (hasError_) {
    Quick::logs("网络异常，取消发送: " + line, Log::socket);
    return false;
  }
  Quick::logs("SOCKET_SEND: " + line, Log::socket);
  try {
    Bytes body = amf3::encode(data.isNull() ? Value("") : data), frame;
    ByteWriter writer(frame);
    // The length counts the body alone: 20 bytes of body make a frame of 32.
    writer.writeInt(static_cast<int>(body.size()));
    writer.writeInt(command);
    writer.writeInt(sequence);
    writer.writeBytes(body);
    // During a break, frames without a number are kept for later. Numbered ones aren't, because
    // `readyToReSend` builds them again from the open request; keeping them too would send them
    // twice. The result is true in either case.
    if (!isLost_ || command == Cmd::CMD_LOGIN_RECONNECT)
      client_.write(frame);
    else if (sequence == 0)
      unsent_.push_back(std::move(frame));
  } catch (const std::exception& error) {
    Quick::logs("SOCKET: " + std::to_string(command) + "发送失败 " + error.what() + commentOf(command), Log::error);
    loginError("204 cmd:" + std::to_string(command) + " 发送失败!" + error.what());
    return false;
  }
  return true;
}

bool GameSocket::sendDataWithSequence(int command, const Value& data) {
  if (pending()) {
    Quick::logs("前一个命令未收到，取消发送(" + std::to_string(command) +
                "), sendGlobalSequence:" + std::to_string(sendSequence_) +
                ", receiveGlobalSequence:" + std::to_string(receiveSequence_) + commentOf(command));
    waitAgain();
    return false;
  }
  // The number is raised only after the sending has succeeded, so a failed attempt leaves no gap.
  if (!sendData(command, data, sendSequence_ + 1)) return false;
  auto request = make<CommandData>();
  request->commandId = command;
  request->data = data;
  request->sequence = ++sendSequence_;
  pending() = request;
  return true;
}

bool GameSocket::request(int command, const Value& data, const std::string& sender) {
  // Held back when the open request is one that no user waits for. There is room for one; a
  // further request is refused by `sendDataWithSequence`, as is one made while the waiting sign is
  // up.
  if (pending() && !isAwaited() && !held_ && !hasError_ && !connectionScreens().isWaiting())
    held_ = {command, data, sender};
  else if (sendDataWithSequence(command, data))
    awaited_ = sendSequence_;
  else
    return false;
  connectionScreens().showWaiting();
  return true;
}

void GameSocket::fetch(int command, const Value& data, const std::string& sender) {
  // When the request can't be made, the data is still asked for, by a plain message that neither
  // opens a request nor locks the screens.
  if (isAwaited() || !request(command, data, sender)) sendData(command, data);
}

bool GameSocket::awaits(int command) const { return pending() && pending()->commandId == command; }

bool GameSocket::isAwaited() const { return pending() && pending()->sequence == awaited_; }

// A break or a message may have ended the wait for the open request, and with it the watchdog, which asks again. A
// match isn't held up by what was asked before it.
void GameSocket::waitAgain() {
  if (hasError_ || the<Dynamic>().inMatch || connectionScreens().isWaiting()) return;
  awaited_ = pending()->sequence;
  connectionScreens().showWaiting();
}

// After each frame. A message or a reconnect may have ended the wait, and with it the watchdog.
void GameSocket::resumeHeld() {
  if (!held_ || hasError_) return;
  if (!pending()) {
    // Taken out before it is requested again, so that `held_` is free and this request isn't
    // started a second time.
    Held held = *std::exchange(held_, std::nullopt);
    connectionScreens().hideWaiting();  // the watchdog starts anew
    request(held.command, held.data);
  } else if (!the<Dynamic>().inMatch && !connectionScreens().isWaiting()) {
    connectionScreens().showWaiting();
  }
}

void GameSocket::forgetHeld(const std::string& sender) {
  // A sender can withdraw only what it asked for itself.
  if (!held_ || held_->sender != sender) return;
  held_.reset();
  if (!isAwaited()) connectionScreens().hideWaiting();
}

void GameSocket::readyToReSend() {
  // Keeps its old number. If both sendings are answered, `handle` drops the second answer as a
  // repetition.
  if (auto request = pending()) sendData(request->commandId, request->data, request->sequence);
}

void GameSocket::clearSequence() {
  forgetRequests();
  connectionScreens().hideWaiting();
  connectionScreens().hideBusy();
  the<Log>().flush();
}

void GameSocket::onData() {
  try {
    // One arrival may bring several frames or only part of one; what is incomplete waits in
    // `received`.
    while (auto frame = frames::take(client_.received, headerSize)) {
      handle(*frame);
      resumeHeld();
    }
  } catch (const FormatError& error) {
    Quick::logs(error.what(), Log::error);
    // After a frame that can't be read, the start of the next one is unknown, so the connection is
    // given up.
    client_.close();
    client_.received.clear();
    loginError("202 无法连接到服务！");
  }
}

void GameSocket::handle(std::span<const uint8_t> frame) {
  ByteReader reader(frame);
  reader.readInt();
  int command = reader.readInt(), sequence = reader.readInt();
  // Without a positive number it is no answer to a request, and the bookkeeping is skipped.
  if (sequence > 0) {
    if (pending() && pending()->sequence == sequence) pending() = nullptr;  // a handler may send the next one
    if (sequence == awaited_) {  // before the handlers, which may begin another wait
      awaited_ = 0;
      connectionScreens().hideWaiting();
    }
    // With 4 as the last number received, another 4 or a 3 is dropped here, but has already ended
    // the wait for it above.
    if (sequence <= receiveSequence_) {
      Quick::logs("SOCKET_收到重复序号: " + std::to_string(command) + ": receiveSequence: " + std::to_string(sequence) +
                      commentOf(command),
                  Log::socket);
      return;
    }
    // After a reset both counters are 0. A late answer 7 is still handed out, but taking its
    // number over would make the new answers 1 to 7 look like repetitions.
    if (sequence <= sendSequence_) receiveSequence_ = sequence;  // otherwise it was asked before a reset
  }
  // An error in a body or a handler stays within this frame: the connection is kept and `onData`
  // goes on with the next one.
  try {
    dispatch(sequence, reader.rest());
  } catch (...) {
    connectionScreens().hideWaiting();  // perhaps for this answer, and no other comes
    if (the<Dynamic>().isTest >= 2) return reportError("message");
    ErrorReport error = currentError("message");
    Quick::logs("Take Error! commandId：" + std::to_string(command) + commentOf(command) + " errorName：" + error.name +
                    ": " + error.message + "\n" + error.stack,
                Log::error);
    connectionScreens().showBug("恭喜您发现BUG，请检查日志");
  }
}

void GameSocket::dispatch(int sequence, std::span<const uint8_t> body) {
  // An answer may be empty; its number has done its work in `handle`.
  if (body.empty()) return;
  Value messages = amf3::decode(body);
  for (const Value& item : messages.items()) {
    auto packet = item.record<MsgPacket>();
    // Ends the frame: messages before this one have been handled, those after it are lost.
    if (!packet) throw FormatError("no message but a " + item.kind());
    int command = packet->commandId;
    Quick::logs("SOCKET_RECV_ITEM: " + std::to_string(command) + ":" +
                    (command == Cmd::CMD_CHANGE_SERVER ? "" : textOf(packet->data)) +  // it carries a code
                    " receiveSequence: " + std::to_string(sequence) + commentOf(command),
                Log::socket);
    // Skips this message alone; the others in the frame are still handed out.
    if (comesTooEarly(command)) continue;
    if (!dispatchMsg(command, packet->data))
      Quick::logs("Warning: Socket ==> Network Message commandId " + std::to_string(command) + " is NOT processed.",
                  Log::error);
  }
}
