/*
 * Performs HTTP requests, each on a connection of its own, and answers through a callback tied to
 * the caller's scope. get() and post() prepare the request text and start an Exchange, which
 * connects, writes the request and feeds what arrives to Beast's parser. A redirect starts the
 * same exchange over with a new address and a fresh parser. Unless the scope ends first, success
 * and failure alike end in finish(), which gives up the callback that keeps the exchange alive.
 */
#include "device/Http.h"

#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/vector_body.hpp>
#include <optional>

#include "base/Errors.h"
#include "base/EventLoop.h"
#include "base/Number.h"
#include "device/TcpClient.h"

namespace beast = boost::beast;

namespace {
constexpr size_t largestBody = 256 << 20;
constexpr int mostRedirects = 5;
constexpr std::string_view scheme = "http://";

struct Address {
  std::string host, target;  // the host with its port
  std::string name;
  int port = 80;
};

Address parse(std::string_view url) {
  if (!url.starts_with(scheme)) throw std::invalid_argument("no http address");
  url.remove_prefix(scheme.size());
  size_t end = std::min(url.find_first_of("/?#"), url.size());
  Address address;
  address.host = address.name = url.substr(0, end);
  if (size_t colon = address.host.find(':'); colon != std::string::npos) {
    address.name.resize(colon);
    address.port = number::toInt(std::string_view(address.host).substr(colon + 1));
  }
  url = url.substr(end, url.find('#') - end);
  if (!url.starts_with('/')) address.target = "/";
  for (char c : url) address.target += c > ' ' && c < 127 ? std::string(1, c) : http::encode(std::string_view(&c, 1));
  return address;
}

// Where a redirect leads. Empty for what is neither an http address nor a path.
std::string redirected(const Address& from, const std::string& location) {
  if (location.starts_with(scheme)) return location;
  if (location.find_first_of("?#") == 0 || location.starts_with("//")) return "";
  if (location.empty() || location.find(':') < location.find_first_of("/?#")) return "";
  // The search for the last slash starts at the question mark, so slashes in the query don't
  // count: from "/a/b?x=/c" the folder is "/a/", and the location "d" leads to "/a/d".
  std::string folder = from.target.substr(0, from.target.rfind('/', from.target.find('?')) + 1);
  return std::string(scheme) + from.host + (location.starts_with('/') ? "" : folder) + location;
}

// One request. It lives in its own callback, so that it goes, and its connection with it, when the scope ends.
class Exchange {
 public:
  static void start(const std::string& url, const std::string& method, const std::string& headers,
                    const std::string& body, Scope& scope, http::Done done, http::Watch watch) {
    auto exchange = make<Exchange>();
    exchange->done_ = Callback<http::Response>(scope, [exchange, done](http::Response response) {
      if (done) done(std::move(response));
    });
    exchange->opened_ = Callback<>(scope, std::move(watch.open));
    exchange->progress_ = Callback<int64_t, int64_t>(scope, std::move(watch.progress));
    exchange->method_ = method;
    // All that follows the Host line stays the same, so a redirect can send it again to another
    // host.
    exchange->afterHost_ = "Connection: close\r\n" + headers + "\r\n" + body;
    try {
      exchange->open(url);
    } catch (const std::exception& error) {
      std::string text = error.what();
      // An unusable address is known at once, but the timer keeps done from running inside the
      // caller's own get() or post().
      timers().after(0, scope, [exchange, text] { exchange->finish(text); });
    }
  }

  Exchange() {
    client_.breakIsError = true;  // or it would end a body without a stated length
    client_.onConnect = [this] {
      client_.write(method_ + " " + address_.target + " HTTP/1.1\r\nHost: " + address_.host + "\r\n" + afterHost_);
    };
    client_.onData = [this] { read(); };
    client_.onError = [this](const std::string& error) { finish(error); };
    client_.onClose = [this] {
      beast::error_code error;
      // This completes only a body without a stated length. If a stated length wasn't reached,
      // is_done() stays false and the answer counts as broken off.
      if (parser_->got_some()) parser_->put_eof(error);  // the end of a body without a stated length
      finish(parser_->is_done() ? "" : "the answer broke off");
    };
  }

 private:
  void open(const std::string& url) {
    // Comes before parse(), which may throw: finish() reads the parser even then.
    parser_.emplace();
    parser_->eager(true);
    // A larger body makes put() fail, and read() passes that error to finish().
    parser_->body_limit(largestBody);
    address_ = parse(url);
    client_.connect(address_.name, address_.port);
  }

  bool followRedirect() {
    int status = parser_->get().result_int();
    bool moved = (status >= 301 && status <= 303) || status == 307 || status == 308;
    // After five redirects a sixth is taken as the answer itself, which finish() reports as, say,
    // "HTTP status 302".
    if (!moved || method_ != "GET" || redirects_ == mostRedirects) return false;
    std::string url = redirected(address_, parser_->get()[beast::http::field::location]);
    if (url.empty()) return false;
    redirects_++;
    try {
      open(url);
    } catch (const std::exception& error) {
      finish(error.what());
    }
    // Also true after a failed open(): finish() has answered by then and the exchange may be gone,
    // so read() must not go on.
    return true;
  }

  void read() {
    beast::error_code error;
    // Whether the header was complete before this data came. opened_ is due just once, at the read
    // that completes it.
    bool open = parser_->is_header_done();
    size_t used = 0;
    // put() may use less than it is offered. When it needs more, the unused rest stays in received
    // and is offered again with the next data.
    while (!error && used < client_.received.size() && !parser_->is_done())
      used += parser_->put(boost::asio::buffer(client_.received) + used, error);
    client_.received.erase(client_.received.begin(), client_.received.begin() + used);
    if (error && error != beast::http::error::need_more) return finish(error.message());
    // Redirects are followed before the watcher hears anything, so it is told only of the final
    // answer.
    if (!parser_->is_header_done() || followRedirect()) return;

    Callback<http::Response> alive = done_;  // a watcher may end the scope
    if (!open) guarded("http", [this] { opened_(); });
    if (alive)
      guarded("http", [this] { progress_(parser_->get().body().size(), parser_->content_length().value_or(0)); });
    if (alive && parser_->is_done()) finish("");
  }

  void finish(std::string error) {
    http::Response response;
    // Without a complete header the status stays 0. Any status outside 200 to 299 becomes an
    // error, but the body is handed over all the same.
    if (parser_->is_header_done()) response.status = parser_->get().result_int();
    response.body = std::move(parser_->get().body());
    if (error.empty() && response.status / 100 != 2) error = "HTTP status " + std::to_string(response.status);
    response.error = std::move(error);
    Callback<http::Response> done = std::move(done_);  // this exchange goes with it
    // The local callback holds the exchange during this call. Once finish() returns it may be
    // destroyed, so callers touch no member afterwards.
    done(std::move(response));
  }

  TcpClient client_;
  Address address_;
  std::string method_, afterHost_;  // the request, but for its address
  int redirects_ = 0;
  std::optional<beast::http::response_parser<beast::http::vector_body<uint8_t>>> parser_;
  Callback<http::Response> done_;
  Callback<> opened_;
  Callback<int64_t, int64_t> progress_;
};
}  // namespace

namespace http {
void get(const std::string& url, const Form& form, Scope& scope, Done done, Watch watch) {
  Exchange::start(form.empty() ? url : url + "?" + encode(form), "GET", "", "", scope, std::move(done),
                  std::move(watch));
}

void post(const std::string& url, const Form& form, Scope& scope, Done done, Watch watch) {
  post(url, encode(form), "application/x-www-form-urlencoded", scope, std::move(done), std::move(watch));
}

void post(const std::string& url, const std::string& text, const std::string& contentType, Scope& scope, Done done,
          Watch watch) {
  std::string headers = "Content-Type: " + contentType + "\r\nContent-Length: " + std::to_string(text.size()) + "\r\n";
  Exchange::start(url, "POST", headers, text, scope, std::move(done), std::move(watch));
}

std::string encode(const Form& form) {
  std::string pairs;
  // {{"a", "1"}, {"b", "x y"}} becomes "a=1&b=x%20y".
  for (auto& [name, value] : form) pairs += (pairs.empty() ? "" : "&") + encode(name) + "=" + encode(value);
  return pairs;
}

std::string encode(std::string_view text) {
  constexpr char digits[] = "0123456789ABCDEF";
  std::string encoded;
  // Unsigned, because isalnum() isn't defined for negative values and the shift must give an index
  // from 0 to 15. The byte 0xC3 becomes "%C3".
  for (unsigned char c : text) {
    if (std::isalnum(c) || c == '-' || c == '_' || c == '.' || c == '*')
      encoded += c;
    else
      encoded += {'%', digits[c >> 4], digits[c & 15]};
  }
  return encoded;
}
}  // namespace http
