#include <netinet/tcp.h>

#include <array>
#include <boost/asio/connect.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/write.hpp>
#include <deque>
#include <optional>
#include <stdexcept>
#include <thread>

#include "base/Errors.h"
#include "device/LoopPart.h"
#include "device/LoopbackEnd.h"
#include "device/TcpServer.h"

namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;

namespace {
// Never destroyed: a socket may outlive the loop that served it.
asio::io_context& context() {
  static auto& context = *new asio::io_context;
  return context;
}

// All sockets are served on the main thread, at each turn of the loop.
struct Network {
  Scope scope;
  void turn() {
    context().restart();
    for (int i = 0; i < 1000 && context().poll_one(); i++) {  // two ends that answer each other can't hold up a frame
    }
  }
};

std::map<int, TcpServer*>& servers() {
  static auto& byPort = *new std::map<int, TcpServer*>;  // outlives every socket
  return byPort;
}

// A server of this same process, or null.
TcpServer* serverAt(const tcp::endpoint& address) {
  auto found = servers().find(address.port());
  return found != servers().end() && address.address() == asio::ip::address_v4::loopback() ? found->second : nullptr;
}

// A look-up can take many seconds and can't be cancelled, so each name gets a thread of its own: Asio's resolver has
// one queue for all. Connections to a name that is being looked up share that answer.
using Resolved = std::function<void(const error_code&, const tcp::resolver::results_type&)>;
void lookUp(const std::string& host, Resolved resolved) {
  static auto& waiting = *new std::map<std::string, std::vector<Resolved>>;  // the main thread's
  if (!waiting.contains(host))
    std::thread([host] {
      error_code error;
      auto found = tcp::resolver(context()).resolve(host, "0", tcp::resolver::numeric_service, error);
      asio::post(context(), [=] {
        auto entry = waiting.extract(host);
        for (auto& tell : entry.mapped()) tell(error, found);
      });
    }).detach();
  waiting[host].push_back(std::move(resolved));
}

void checkAddress(const std::string& host, int port) {
  bool named = !host.empty() && host.size() < 254;
  for (unsigned char c : host) named = named && (std::isalnum(c) || c == '.' || c == '-' || c == '_' || c == ':');
  if (!named) throw std::invalid_argument("no host name: " + host);
  if (port < 1 || port > 65535) throw std::invalid_argument("no port: " + std::to_string(port));
}
}  // namespace

struct TcpClient::Link : std::enable_shared_from_this<Link> {
  explicit Link(TcpClient& client) : owner(&client) {}

  TcpClient* owner;  // null once it has closed: whatever comes then is for nobody
  tcp::socket socket{context()};
  std::vector<tcp::endpoint> addresses;
  std::deque<tcp::socket> attempts;  // one an address, in their order; each handler refers to its own
  size_t failed = 0;
  Scope headStarts;
  std::optional<EventLoop::Work> connecting{std::in_place};
  LoopbackEnd loopback;
  bool connected = false;
  Bytes waiting, sending;
  std::array<uint8_t, 65536> buffer;

  void connect(const std::string& host, int port) {
    error_code noAddress;
    auto address = asio::ip::make_address(host, noAddress);
    if (!noAddress) {
      addresses = {{address, static_cast<uint16_t>(port)}};
      return tryNext();
    }
    lookUp(host, [this, weak = weak_from_this(), port](error_code error, const tcp::resolver::results_type& found) {
      auto self = weak.lock();
      if (!self || !owner) return;
      if (error) return end(error);
      for (auto& entry : found) addresses.emplace_back(entry.endpoint().address(), port);
      tryNext();
    });
  }

  // Each address has a short head start only, as those of IPv6 are often silent. The first that answers is taken.
  void tryNext() {
    constexpr double headStartMs = 250;
    if (attempts.size() == addresses.size()) return;
    const tcp::endpoint& address = addresses[attempts.size()];
    TcpServer* here = serverAt(address);
    if (here && here->refuses && here->refuses())
      return asio::post(context(), [this, self = shared_from_this()] {
        if (owner) end(asio::error::connection_refused);
      });
    tcp::socket& attempt = attempts.emplace_back(context());
    error_code ignored;  // the connecting itself fails then
    attempt.open(address.protocol(), ignored);
    if (here) {
      attempt.bind({address.address(), 0}, ignored);
      loopback.connect(attempt.local_endpoint(ignored).port());
    }
    timers().after(headStartMs, headStarts, [this] { tryNext(); });
    attempt.async_connect(address, [this, self = shared_from_this(), &attempt](error_code error) {
      if (!owner || connected) return;
      if (error) return ++failed == addresses.size() ? end(error) : tryNext();
      socket = std::move(attempt);
      stopTrying();
      start();
      tell(owner->onConnect);
    });
  }

  void stopTrying() {
    headStarts.end();
    attempts.clear();
    connecting.reset();
  }

  // A line that dies, as when the network changes, tells nobody: what was sent must be acknowledged in time. An idle
  // one isn't probed: it outlives an outage, in which a new connection would fail.
  void start() {
    constexpr int longestSilenceMs = 40'000;
    error_code ignored;
    socket.set_option(tcp::no_delay(true), ignored);
    setsockopt(socket.native_handle(), IPPROTO_TCP, TCP_USER_TIMEOUT, &longestSilenceMs, sizeof longestSilenceMs);
    connected = true;
    read();
  }

  void read() {
    socket.async_read_some(asio::buffer(buffer), [this, self = shared_from_this()](error_code error, size_t count) {
      if (!owner) return;
      if (error) return end(error);
      owner->received.insert(owner->received.end(), buffer.begin(), buffer.begin() + count);
      loopback.taken(count);
      tell(owner->onData);
      if (owner) read();
    });
  }

  void write(std::span<const uint8_t> bytes) {
    waiting.insert(waiting.end(), bytes.begin(), bytes.end());
    loopback.sent(bytes.size());
    if (sending.empty()) send();
  }

  void send() {
    sending.swap(waiting);
    if (sending.empty()) return;
    asio::async_write(socket, asio::buffer(sending), [this, self = shared_from_this()](error_code error, size_t) {
      sending.clear();
      if (error) {
        if (owner) end(error);
        return;
      }
      send();
      if (!owner && sending.empty()) shut();
    });
  }

  void shut() {
    error_code ignored;
    socket.shutdown(tcp::socket::shutdown_both, ignored);
    socket.close(ignored);
  }

  void leave() {  // the owner needs it no more
    owner = nullptr;
    stopTrying();
    loopback.close();
    if (sending.empty()) shut();
  }

  void end(const error_code& error) {
    bool left = connected && (error == asio::error::eof || !owner->breakIsError);
    auto onClose = owner->onClose;
    auto onError = owner->onError;
    owner->close();
    guarded("socket", [&] {
      if (left && onClose) onClose();
      if (!left && onError) onError(error.message());
    });
  }

  static void tell(std::function<void()> callback) {  // a copy: the owner may go meanwhile
    if (callback) guarded("socket", callback);
  }
};

void TcpClient::connect(const std::string& host, int port) {
  checkAddress(host, port);
  close();
  received.clear();
  loopPart<Network>();
  link_ = make<Link>(*this);
  link_->connect(host, port);
}

bool TcpClient::connected() const { return link_ && link_->connected; }

void TcpClient::write(std::span<const uint8_t> bytes) {
  if (!connected()) throw std::runtime_error("not connected");
  link_->write(bytes);
}

void TcpClient::write(std::string_view text) { write({reinterpret_cast<const uint8_t*>(text.data()), text.size()}); }

void TcpClient::close() {
  if (auto link = std::exchange(link_, nullptr)) link->leave();
}

struct TcpServer::Listener : std::enable_shared_from_this<Listener> {
  Listener(TcpServer& server, int port)
      : owner(&server), acceptor(context(), {asio::ip::address_v4::loopback(), static_cast<uint16_t>(port)}) {}

  TcpServer* owner;
  tcp::acceptor acceptor;

  void accept() {
    auto client = make<TcpClient>();
    client->link_ = make<TcpClient::Link>(*client);
    client->link_->connecting.reset();
    acceptor.async_accept(client->link_->socket, [this, self = shared_from_this(), client](error_code error) {
      if (!owner) return;
      accept();
      error_code gone;
      auto peer = client->link_->socket.remote_endpoint(gone);
      if (error || gone) return;
      client->link_->loopback.accept(peer.port());
      client->link_->start();
      auto call = owner->onAccept;
      if (call) guarded("server", [&] { call(client); });
    });
  }
};

TcpServer::TcpServer(int port) try {
  loopPart<Network>();
  listener_ = make<Listener>(*this, port);
  servers()[this->port()] = this;
  listener_->accept();
} catch (const boost::system::system_error& error) {
  throw std::runtime_error("can't listen at port " + std::to_string(port) + ": " + error.code().message());
}

TcpServer::~TcpServer() {
  servers().erase(port());
  listener_->owner = nullptr;
  error_code ignored;
  listener_->acceptor.close(ignored);
}

int TcpServer::port() const { return listener_->acceptor.local_endpoint().port(); }
