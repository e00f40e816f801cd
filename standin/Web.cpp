/*
 * A small HTTP server for the pages around the game. `read` gathers bytes until `parseRequest`
 * finds a whole request, `answer` looks for its path among single files, then folders, then
 * registered pages, and the connection ends after one reply. `clients_` owns the connections, so
 * erasing an entry lets go of one.
 */
#include "standin/Web.h"

#include <algorithm>
#include <filesystem>

#include "base/EventLoop.h"
#include "base/Number.h"
#include "base/Text.h"
#include "device/Files.h"

namespace {
std::map<std::string, Web::Page>& webPages() {
  // `Pages` objects may register while the program starts, so the map is made at first use.
  static std::map<std::string, Web::Page> pages;
  return pages;
}

std::string percentDecoded(std::string_view text) {
  std::string plain;
  for (size_t i = 0; i < text.size(); i++) {
    // A percent sign without two characters after it stays as it is: "5%2" is unchanged, while
    // "%41" becomes "A".
    if (text[i] != '%' || i + 2 >= text.size()) {
      plain += text[i] == '+' ? ' ' : text[i];
      continue;
    }
    plain += static_cast<char>(std::strtol(std::string(text.substr(i + 1, 2)).c_str(), nullptr, 16));
    i += 2;
  }
  return plain;
}

void readForm(const std::string& pairs, Web::Request& request) {
  // Split before decoding, so an encoded "&" or "=" stays part of its name or value. Pairs without
  // "=" are skipped, and the last of equal names counts.
  for (const std::string& pair : text::split(pairs, "&"))
    if (size_t equals = pair.find('='); equals != std::string::npos)
      request.form[percentDecoded(pair.substr(0, equals))] = percentDecoded(pair.substr(equals + 1));
}

// Nothing while it is incomplete.
std::optional<Web::Request> parseRequest(std::string_view received) {
  size_t end = received.find("\r\n\r\n");
  if (end == std::string::npos) return std::nullopt;
  std::string head(received.substr(0, end));
  auto words = text::split(head, " ");
  // A missing path becomes empty, which `answer` refuses with 403. The words are copied before the
  // head is put in lower case, so the path keeps its capitals.
  words.resize(2);
  std::ranges::transform(head, head.begin(), [](unsigned char c) { return std::tolower(c); });
  size_t stated = head.find("content-length:");
  size_t length = stated == std::string::npos ? 0 : std::strtoul(head.c_str() + stated + 15, nullptr, 10);
  // The blank line takes four bytes: with `end` at 100 and a length of 20, the request is whole at
  // 124 bytes.
  if (received.size() - end - 4 < length) return std::nullopt;

  size_t query = words[1].find('?');
  Web::Request request{
      words[0], percentDecoded(words[1].substr(0, query)), {}, std::string(received.substr(end + 4, length))};
  if (query != std::string::npos) readForm(words[1].substr(query + 1), request);
  // Read after the query, so a field of the body replaces one of the same name there.
  if (head.find("x-www-form-urlencoded") != std::string::npos) readForm(request.body, request);
  return request;
}
}  // namespace

// A path that is registered already keeps its first page.
Web::Pages::Pages(std::initializer_list<std::pair<const std::string, Page>> pages) { webPages().insert(pages); }

Web::Web(StandIn& standIn, int port) : standIn_(standIn), server_(port) {
  server_.onAccept = [this](Ref<TcpClient> accepted) {
    TcpClient* client = accepted.get();
    // The callbacks hold a bare pointer, because a client that held a reference to itself would
    // never be freed.
    client->onData = [this, client] { read(*client); };
    client->onClose = [this, client] { clients_.erase(client); };
    client->onError = [this, client](const std::string&) { clients_.erase(client); };
    clients_[client] = std::move(accepted);
  };
}

std::string Web::address() const { return "http://127.0.0.1:" + std::to_string(server_.port()); }

void Web::remove(const std::string& path, double afterMs) {
  timers().after(afterMs, scope_, [this, path] { files_.erase(path); });
}

void Web::read(TcpClient& client) {
  auto request = parseRequest({reinterpret_cast<const char*>(client.received.data()), client.received.size()});
  if (!request) return;
  // Otherwise the same request would be parsed again when more data comes on a connection that is
  // still open.
  client.received.clear();
  auto reply = answer(*request);
  // A page may give no reply; the connection then stays open and nothing is written.
  if (!reply) return;
  client.write("HTTP/1.1 " + std::to_string(reply->status) + (reply->status == 200 ? " OK" : " Refused") +
               "\r\nConnection: close\r\nContent-Length: " + std::to_string(reply->body.size()) + "\r\n\r\n" +
               reply->body);
  // Comes last, since the client may be gone after it.
  clients_.erase(&client);
}

std::optional<Web::Reply> Web::answer(const Request& request) {
  // Tested on the decoded path, so an encoded ".." is refused too.
  if (!request.path.starts_with('/') || request.path.find("..") != std::string::npos) return Reply{"", 403};
  if (auto file = files_.find(request.path); file != files_.end()) return Reply{file->second()};
  for (const std::string& folder : folders_)
    if (std::filesystem::is_regular_file(folder + request.path)) return Reply{files::readText(folder + request.path)};
  // Goes through the sorted paths backwards, so the longest fitting one wins: "/shop/buy" is tried
  // before "/shop".
  for (auto page = webPages().rbegin(); page != webPages().rend(); ++page)
    if (request.path.starts_with(page->first)) return page->second(request, standIn_);
  return Reply{"", 404};
}
