/*
 * Plays the account server and both game servers: it checks the opening lines of a connection,
 * cuts what follows into frames and answers each. An account request is an XML element and gets
 * one back. A game request is decoded from AMF3, and the first that carries a `UserVO` ties its
 * connection to an account; then a script answers, or else the feature registered for the command.
 * Answers and pushes to the game go through `send`, which wraps them and may delay them, while
 * `write` passes bytes on untouched.
 */
#include "standin/StandIn.h"

#include <algorithm>

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/EventLoop.h"
#include "base/Number.h"
#include "codec/Amf3.h"
#include "codec/Xml.h"
#include "model/Cmd.h"
#include "model/registerRecords.h"
#include "model/wire/MsgPacket.h"
#include "model/wire/UserVO.h"
#include "socket/frames.h"
#include "standin/Answers.h"

StandIn::StandIn(int accountPort, int gamePort)
    : web(*this, gamePort ? gamePort + 2 : 0),
      accountServer_(accountPort),
      gameServers_{TcpServer(gamePort), TcpServer(gamePort ? gamePort + 1 : 0)} {
  registerRecords();
  listen(accountServer_, -1);
  listen(gameServers_[0], 0);
  listen(gameServers_[1], 1);
}

Account& StandIn::account(const std::string& name) {
  // Counts only when the name is new; a known account stays as it was made. The map doesn't move
  // its accounts, so a connection may keep a plain pointer to one.
  bool isVeteran = everybodyBegins ? name == "demo" : !name.starts_with("new");
  return accounts_.try_emplace(name, *this, name, isVeteran).first->second;
}

Account* StandIn::playing() const {
  // Connections stand in the order they were accepted, so the newest one with an account decides.
  auto connections = loggedIn();
  return connections.empty() ? nullptr : connections.back()->account;
}

void StandIn::listen(TcpServer& server, int index) {
  // One counter serves all three servers, so `refuse(1)` may hit a connection to any of them. The
  // first test keeps it from falling below zero.
  server.refuses = [this] { return refusals_ > 0 && refusals_-- > 0; };
  server.onAccept = [this, index](Ref<TcpClient> client) {
    auto connection = make<Connection>(Connection{client, index});
    connections_.push_back(connection);
    // The connection owns the client and the client owns these callbacks; a strong reference here
    // would keep both alive forever. `lock` holds the connection while it is read, even if it
    // leaves the list meanwhile.
    std::weak_ptr<Connection> weak = connection;
    client->onData = [this, weak] {
      if (auto connection = weak.lock()) read(*connection);
    };
    client->onClose = [this, weak] { std::erase(connections_, weak.lock()); };
    client->onError = [this, weak](const std::string&) { std::erase(connections_, weak.lock()); };
  };
}

void StandIn::read(Connection& connection) {
  Bytes& received = connection.client->received;
  if (!connection.greeted) {
    constexpr std::string_view start = "hvx_l7_forward\r\nHost:", end = "\r\n\r\n";
    // The opening lines may arrive in pieces, so nothing is judged before the blank line is there.
    // Bytes after it stay, as they may already be the first frame.
    auto found = std::search(received.begin(), received.end(), end.begin(), end.end());
    if (found == received.end()) return;
    if (!std::equal(start.begin(), start.end(), received.begin())) return connection.client->close();
    received.erase(received.begin(), found + end.size());
    connection.greeted = true;
  }
  bool isAccount = connection.server < 0;
  // One arrival may hold several frames, and an unfinished one waits in `received` for the next.
  // The head of an account frame is its length alone, that of a game frame length, command and
  // sequence, four bytes each.
  while (auto frame = frames::take(received, isAccount ? 4 : 12))
    isAccount ? onAccountFrame(connection, std::span(*frame).subspan(4)) : onGameFrame(connection, *frame);
}

void StandIn::onAccountFrame(Connection& connection, std::span<const uint8_t> body) {
  XmlElement request = xml::parse({reinterpret_cast<const char*>(body.data()), body.size()});
  auto attributes = make<Map>();
  for (const auto& [name, value] : request.attributes) (*attributes)[name] = Value(value);
  int command = number::toInt(request.attribute("cmd"));
  sent.push_back({command, 0, attributes});

  // A scripted reply replaces `accountReply` altogether, so no account is made by it.
  auto script = accountScripts_.find(command);
  Value reply =
      script == accountScripts_.end() ? accountReply(command, std::string(request.attribute("user"))) : script->second;
  std::string element = "<root cmd='" + std::to_string(command) + "'";
  // A reply that isn't a map leaves the element with its `cmd` alone.
  if (auto map = reply.get<Ref<Map>>())
    for (const auto& [name, value] : (*map)->members) element += " " + name + "='" + xml::escape(value.toText()) + "'";
  element += "/>";
  Bytes frame;
  ByteWriter writer(frame);
  writer.writeInt(static_cast<int>(element.size()));
  writer.writeText(element);
  connection.client->write(frame);
}

// Registering makes an account without a coach, and leaves one that exists untouched. Any other
// command makes the account if need be and tells the client where the first game server is; the
// password isn't looked at.
Value StandIn::accountReply(int command, const std::string& user) {
  if (command == Cmd::CMD_REGISTER_USER) {
    bool isNew = accounts_.try_emplace(user, *this, user, false).second;
    return Value::map({{"msg", isNew ? "注册成功，请返回登录" : "该账号已被注册"}});
  }
  account(user);
  return Value::map(
      {{"code", 1}, {"host", "127.0.0.1"}, {"port", gamePort()}, {"username", user}, {"auth", "code of " + user}});
}

void StandIn::onGameFrame(Connection& connection, std::span<const uint8_t> frame) {
  ByteReader reader(frame);
  reader.readInt();
  // Braces evaluate from left to right, so the command is read before the sequence; in parentheses
  // that order wouldn't be certain.
  Sent request{reader.readInt(), reader.readInt(), {}};
  request.data = amf3::decode(reader.rest());
  sent.push_back(request);

  if (auto user = request.data.record<UserVO>()) connection.account = &account(user->username);
  // Until a login has come, requests are only recorded in `sent`.
  if (!connection.account) return;
  auto script = scripts_.find(request.command);
  bool scripted = script != scripts_.end();
  // A script goes before everything in `answer`, rough refusals included. One made by `silence`
  // has no data, so nothing is sent.
  auto data = scripted ? script->second.data : answer(request, *connection.account);
  double afterMs = scripted ? script->second.afterMs : 0;
  if (data) send(connection, request.command, request.sequence, *data, afterMs, request.command);
}

// A `Refusal`, whether drawn by `rough_` or thrown by the feature, becomes a message under its own
// command, yet travels in a frame with the command and sequence of the request. What a feature
// changed before it threw stays changed.
std::optional<Value> StandIn::answer(const Sent& request, Account& account) try {
  account.catchUp();
  // Comes before the feature runs, so a request refused here has changed nothing in it.
  if (auto refusal = rough_ ? rough_->refusal(request.command) : std::nullopt) throw *refusal;
  if (const Answer* answer = Answers::find(request.command)) return (*answer)(request.data, account);
  if (onUnanswered) onUnanswered(request);
  // With sequence 0 nothing goes back; with another, null does.
  if (request.sequence == 0) return std::nullopt;
  return Value();
} catch (const Refusal& refusal) {
  return as(refusal.command, refusal.text);
}

void StandIn::send(Connection& connection, int command, int sequence, const Value& data, double afterMs,
                   std::optional<int> lane) {
  if (!connection.client->connected()) return;
  // A packet made by `as` keeps its own command, which may differ from that in the frame's head.
  Value packet = data.record<MsgPacket>() ? data : as(command, data);
  Bytes body = amf3::encode(Value::list({packet})), frame;
  ByteWriter writer(frame);
  // The length counts the body alone, without the twelve bytes of the head.
  writer.writeInt(static_cast<int>(body.size()));
  writer.writeInt(command);
  writer.writeInt(sequence);
  writer.writeBytes(body);
  // The drawn delay comes on top of the script's. An answer passes its command as lane, a push
  // gets its lane from `laneOfPush`.
  if (rough_) afterMs += rough_->delay(lane.value_or(Rough::laneOfPush(command)));
  if (afterMs <= 0) return connection.client->write(frame);
  // The frame is encoded already, so later changes of the data don't reach it. The timer doesn't
  // keep the client alive: once he is gone, the frame is dropped.
  timers().after(afterMs, scope_, [held = std::weak_ptr(connection.client), frame] {
    if (auto client = held.lock(); client && client->connected()) client->write(frame);
  });
}

void StandIn::beRough(unsigned seed) {
  // Has to stand before both timers are set, since they ask it for their times.
  rough_.emplace(seed);
  chance_.seed(seed);
  breakLater();
  surpriseLater();
}

void StandIn::breakLater() {
  timers().after(rough_->msUntilBreak(), scope_, [this] {
    drop();
    // After a break, in 15 of 100 cases, the next connection is refused as well.
    if (rough_->staysDown()) refuse();
    breakLater();
  });
}

void StandIn::surpriseLater() {
  timers().after(rough_->msUntilUnasked(), scope_, [this] {
    // Each command that `unasked` can draw needs a registered answer, as the result of `find` is
    // used directly. A coach without a national team gets no such message.
    int command = rough_->unasked();
    if (Account* account = playing(); account && account->role && account->role->warTeamId)
      if (auto news = (*Answers::find(command))("", *account)) account->push(command, *news);
    surpriseLater();
  });
}

// Without an account it finds all that are logged in. The list is a copy that holds its
// connections, so it stays whole if one is closed while a caller goes through it.
std::vector<Ref<StandIn::Connection>> StandIn::loggedIn(const Account* account) const {
  std::vector<Ref<Connection>> found;
  for (auto& connection : connections_)
    if (connection->account && (!account || connection->account == account)) found.push_back(connection);
  return found;
}

void StandIn::push(int command, Value data) {
  // Sequence 0 marks a message that answers no request.
  for (auto& connection : loggedIn()) send(*connection, command, 0, data);
}

void StandIn::changeServer(Account& account) {
  for (auto& connection : loggedIn(&account)) {
    // Turns 0 into 1 and 1 into 0; only game connections have an account, so -1 doesn't occur
    // here.
    int other = 1 - connection->server;
    send(*connection, Cmd::CMD_CHANGE_SERVER, 0,
         Value::list({"127.0.0.1", gamePort(other), "code of server " + std::to_string(other)}));
  }
}

void StandIn::drop() {
  // Connections to the account server have index -1 and stay.
  std::erase_if(connections_, [](const auto& connection) {
    if (connection->server >= 0) connection->client->close();
    return connection->server >= 0;
  });
}

void StandIn::write(std::span<const uint8_t> bytes) {
  for (auto& connection : loggedIn()) connection->client->write(bytes);
}
