/*
 * Runs the HTTP client against a server in the same process and on the same loop, and checks both
 * what is sent and what is answered. A test sets the pieces of the answer, asks for a URL and
 * turns the loop; the request then lies in request and the outcome in responses. Paths listed in
 * moved get a redirect instead of the set answer. One test uses a bare socket in place of the
 * server, since it has to close a connection with the request still unread.
 */
#include <arpa/inet.h>
#include <sys/socket.h>

#include "device/DeviceTest.h"
#include "device/Http.h"
#include "device/TcpServer.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

// A server that answers every request with the same bytes, piece by piece, and may close then.
struct HttpTest : DeviceTest {
  TcpServer server;
  // Keeps the accepted clients alive, since the callbacks and send() reach them through raw
  // pointers.
  std::vector<Ref<TcpClient>> peers;
  std::string request;
  std::vector<std::string> answer;
  std::map<std::string, std::string> moved;  // path: its status and location, which are answered instead
  bool closes = true;
  std::vector<http::Response> responses;
  http::Done done = [this](http::Response response) { responses.push_back(std::move(response)); };

  HttpTest() {
    server.onAccept = [this](Ref<TcpClient> peer) {
      peers.push_back(peer);
      peer->onData = [this, raw = peer.get()] {
        request.assign(raw->received.begin(), raw->received.end());
        // The path lies between the first and the second space: "GET /6 HTTP/1.1" gives "/6".
        size_t path = request.find(' ') + 1;
        auto found = moved.find(request.substr(path, request.find(' ', path) - path));
        if (found == moved.end()) return send(raw, 0);
        // The first three characters are the status and the rest, with its leading space, is the
        // location: "302 /5" gives "Location: /5". An entry of just "302" sends an empty location.
        raw->write("HTTP/1.1 " + found->second.substr(0, 3) + " Moved\r\nLocation:" + found->second.substr(3) +
                   "\r\nContent-Length: 5\r\n\r\nmoved");
      };
    };
  }
  // Writes one piece and posts the next to the loop, so that the client can meet an answer cut at
  // odd places. After the last piece it closes the peer if closes is set, else the connection
  // stays open. A peer that has gone in the meantime ends the series.
  void send(TcpClient* peer, size_t piece) {
    if (!peer->connected()) return;
    if (piece < answer.size()) {
      peer->write(answer[piece]);
      loop.post([=, this] { send(peer, piece + 1); });
    } else if (closes) {
      peer->close();
    }
  }
  std::string url(const std::string& path) { return "http://127.0.0.1:" + std::to_string(server.port()) + path; }
};

TEST_F(HttpTest, AnswersOnceWhateverTheServerDoes) {
  struct Case {
    std::vector<std::string> answer;
    bool closes;
    const char *body, *error;
    int status;
  };
  // Where a good answer comes with closes false, the client must find the end by itself, from the
  // Content-Length or the chunk of length 0. The HTTP/1.0 answer has no length and ends with the
  // connection. A promise of 9 bytes with 5 sent is an error, but the 5 are still handed over.
  for (auto& c : {
           Case{{"HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello"}, false, "hello", "", 200},
           {{"HTTP/1.1 200 OK\r\nContent-", "Length: 5\r\n\r", "\nhe", "llo"}, false, "hello", "", 200},
           {{"HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nhel\r\n", "2\r\nlo\r\n0\r\n\r\n"},
            false,
            "hello",
            "",
            200},
           {{"HTTP/1.0 200 OK\r\n\r\n", "hello"}, true, "hello", "", 200},
           {{"HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"}, false, "", "", 200},
           {{"HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone"}, true, "none", "HTTP status 404", 404},
           {{"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhello"}, true, "hello", "broke off", 200},
           {{"HTTP/1.1 200 OK\r\nContent-Length: 99999999999\r\n\r\nhello"}, false, "", "body limit", 200},
           {{"SSH-2.0-OpenSSH\r\n\r\n"}, false, "", "bad", 0},
           {{}, true, "", "broke off", 0},
       }) {
    responses.clear();
    answer = c.answer;
    closes = c.closes;
    http::get(url("/"), {}, scope, done);
    // The answer must not come from within get() itself, but from a later turn of the loop.
    EXPECT_TRUE(responses.empty());
    settle();
    ASSERT_EQ(responses.size(), 1u);
    std::string shown = testing::PrintToString(c.answer);
    EXPECT_EQ(responses[0].text(), c.body) << shown;
    EXPECT_EQ(responses[0].status, c.status) << shown;
    EXPECT_THAT(responses[0].error, HasSubstr(c.error)) << shown;
    EXPECT_EQ(responses[0].error.empty(), !*c.error) << shown;
  }
}

TEST_F(HttpTest, AResetDoesNotEndABody) {
  // Non-blocking, so that accept() returns at once with -1 while no connection waits and
  // turnUntil() can go on turning the loop the client needs.
  int listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0), peer = -1;
  // Port 0 lets the system choose a free one, which getsockname() reads back below.
  sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
  socklen_t size = sizeof address;
  ASSERT_EQ(bind(listener, reinterpret_cast<sockaddr*>(&address), size), 0);
  listen(listener, 1);
  getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
  bool open = false;
  http::get("http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)), {}, scope, done,
            {.open = [&] { open = true; }});
  turnUntil([&] { return (peer = accept(listener, nullptr, nullptr)) >= 0; });
  std::string half = "HTTP/1.0 200 OK\r\n\r\nhel";
  ::send(peer, half.data(), half.size(), 0);
  // Closing waits until the client has seen the answer begin. As the header gives no length, an
  // orderly close would complete the body "hel", and a reset must be told apart from that.
  turnUntil([&] { return open; });
  close(peer);  // with the request unread, which resets the connection
  close(listener);
  turnUntil([this] { return !responses.empty(); });
  EXPECT_THAT(responses.at(0).error, HasSubstr("reset"));
}

TEST_F(HttpTest, AGetFollowsFiveRedirects) {
  answer = {"HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nfile"};
  std::string mirror = "localhost:" + std::to_string(server.port());
  // From /5 it takes five redirects to reach "/a b", and from /6 it takes six, one too many, so
  // the 308 of /1 is then the answer. The relative "2" resolves against /a/3 to /a/2: the slash in
  // the query must not count as part of the path.
  moved = {{"/6", "302 /5"},
           {"/5", "301 http://" + mirror + "/4"},
           {"/4", "302 /a/3?from=b/c"},
           {"/a/3?from=b/c", "303 2"},
           {"/a/2", "307 /1"},
           {"/1", "308 /a b?at=1:2"}};
  std::vector<int64_t> totals;
  http::get(url("/5"), {}, scope, done, {.progress = [&](int64_t, int64_t total) { totals.push_back(total); }});
  settle();
  EXPECT_EQ(responses.at(0).error + responses.at(0).text(), "file");
  // The redirect of /5 names another host, and the relative ones after it must stay there.
  EXPECT_THAT(request, StartsWith("GET /a%20b?at=1:2 HTTP/1.1\r\nHost: " + mirror + "\r\n"));
  // The redirects have bodies of 5 bytes, so a single total of 4 shows that they are left out of
  // the progress.
  EXPECT_THAT(totals, ElementsAre(4));

  http::get(url("/6"), {}, scope, done);
  settle();
  EXPECT_EQ(responses.at(1).error, "HTTP status 308");
  // A post is not sent on to another address: the first redirect is its answer.
  http::post(url("/1"), {{"a", "1"}}, scope, done);
  settle();
  EXPECT_EQ(responses.at(2).error, "HTTP status 308");

  // None of these may be followed: another scheme or none, a location that is missing, has no host
  // or has a space in the host, and the statuses 300 and 305.
  for (std::string other : std::vector<std::string>{"302 https://" + mirror, "302 //" + mirror, "302 file:///x", "302",
                                                    "302 http://", "302 http://a b/", "300 /file", "305 /file"}) {
    responses.clear();
    moved["/"] = other;
    http::get(url("/"), {}, scope, done);
    settle();
    ASSERT_EQ(responses.size(), 1u) << other;
    EXPECT_NE(responses[0].error, "") << other;
  }
}

TEST_F(HttpTest, SendsFormsAndTexts) {
  answer = {"HTTP/1.1 204 No Content\r\n\r\n"};
  http::get(url("/log"), {{"a b", "中&"}, {"c", ""}}, scope, done);
  settle();
  EXPECT_THAT(request, StartsWith("GET /log?a%20b=%E4%B8%AD%26&c= HTTP/1.1\r\nHost: 127.0.0.1:"));
  // The URL has no path here, and the request must still ask for "/".
  http::post(url(""), {{"content", "1+1=2\n"}}, scope, done);
  settle();
  EXPECT_THAT(request, StartsWith("POST / HTTP/1.1\r\n"));
  // The plus, the equals sign and the newline of the value are escaped, so they can't be taken for
  // form syntax. "content=" has 8 characters and "1%2B1%3D2%0A" has 12, which makes the length of
  // 20.
  EXPECT_THAT(request,
              HasSubstr("application/x-www-form-urlencoded\r\nContent-Length: 20\r\n\r\ncontent=1%2B1%3D2%0A"));
  // The part after # is not sent, and the path is escaped as the bytes of its UTF-8 form.
  http::post(url("/中?q#part"), "{}", "application/json", scope, done);
  settle();
  EXPECT_THAT(request, StartsWith("POST /%E4%B8%AD?q HTTP/1.1\r\n"));
  EXPECT_THAT(request, HasSubstr("Content-Type: application/json\r\nContent-Length: 2\r\n\r\n{}"));
  EXPECT_EQ(responses.size(), 3u);
}

TEST_F(HttpTest, FailsLaterForAnAddressThatIsNone) {
  // The server is gone at the end of this statement, which leaves the number of a port it no
  // longer listens on.
  int closed = std::make_unique<TcpServer>()->port();
  for (std::string address : std::vector<std::string>{"https://a", "a", "http://", "http://a b/", "http://a:0/",
                                                      "http://127.0.0.1:" + std::to_string(closed)}) {
    responses.clear();
    http::get(address, {}, scope, done);
    // Even an address that is refused at a glance is reported in a later turn, so callers meet the
    // same order of events as with a real answer.
    EXPECT_TRUE(responses.empty());
    turnUntil([this] { return !responses.empty(); });
    EXPECT_NE(responses.at(0).error, "") << address;
  }
}

TEST_F(HttpTest, ReportsProgressAndEndsWithItsScope) {
  // The header promises 6 bytes, but 3 come and the connection stays open, so the request is still
  // under way when the scope ends.
  answer = {"HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\n", "abc"};
  closes = false;
  std::vector<std::string> log;
  auto asker = std::make_unique<Scope>();
  http::Watch watch{[&] { log.push_back("open"); },
                    [&](int64_t loaded, int64_t total) {
                      log.push_back(std::to_string(loaded) + "/" + std::to_string(total));
                      // Ends the scope from inside the request's own callback. After that the
                      // final callback must not run, and the server must see the connection close.
                      if (loaded == 3) asker->end();
                    }};
  http::get(
      url("/"), {}, *asker, [](auto) { FAIL(); }, watch);
  bool left = false;
  turnUntil([&] { return !peers.empty(); });
  peers[0]->onClose = [&] { left = true; };
  turnUntil([&] { return left; });
  EXPECT_THAT(log, ElementsAre("open", "0/6", "3/6"));
}
