#pragma once
#include <map>
#include <optional>
#include <random>

#include "device/TcpServer.h"
#include "standin/Account.h"
#include "standin/Rough.h"
#include "standin/Web.h"

// The account server and two game servers, on this machine. Any name logs in, with any password, to a coach of its own;
// a name that begins with "new", or has just been registered, has none yet; to one that begins with "old" the notices
// are shown first. What the game servers answer stands in one file a feature: see Answers.h. Everything happens in the
// loop's turn, so a test that turns the clock by hand sees the same each time.
class StandIn {
 public:
  // The second game server takes the port after the first, the web server the one after that; 0: any.
  explicit StandIn(int accountPort = 0, int gamePort = 0);

  Web web;
  bool everybodyBegins = false;  // all names but "demo" are new

  int accountPort() const { return accountServer_.port(); }
  int gamePort(int server = 0) const { return gameServers_[server].port(); }
  Account& account(const std::string& name);  // made, with its coach, when nobody knows it
  Account* playing() const;                   // the one that logged in last; null when nobody is
  void seed(unsigned value) { chance_.seed(value); }

  // What is answered from now on, whoever asks.
  void reply(int command, Value data, double afterMs = 0) { scripts_[command] = {std::move(data), afterMs}; }
  void silence(int command) { scripts_[command] = {}; }
  void replyAccount(int command, Value attributes) { accountScripts_[command] = std::move(attributes); }  // a map

  void push(int command, Value data = {});           // a message by itself, to everyone who is logged in
  void drop();                                       // breaks the connections to the game servers
  void refuse(int count = 1) { refusals_ = count; }  // as many connections from now on can't be made
  void beRough(unsigned seed);                       // from now on the game servers have a bad day
  bool isRough() const { return rough_.has_value(); }
  void write(std::span<const uint8_t> bytes);  // as they are, to every game connection

  struct Sent {
    int command, sequence;
    Value data;  // of the account server's requests: their attributes
  };
  std::vector<Sent> sent;                         // all that has come in
  std::function<void(const Sent&)> onUnanswered;  // no feature answers it; null goes back, so that the client goes on

 private:
  friend class Account;
  struct Connection {
    Ref<TcpClient> client;
    int server;            // -1 the account server
    bool greeted = false;  // the line for the gateway is through
    Account* account = nullptr;
  };
  struct Script {
    std::optional<Value> data;
    double afterMs = 0;
  };
  void listen(TcpServer& server, int index);
  void read(Connection& connection);
  void onAccountFrame(Connection& connection, std::span<const uint8_t> body);
  Value accountReply(int command, const std::string& user);
  void onGameFrame(Connection& connection, std::span<const uint8_t> frame);
  std::optional<Value> answer(const Sent& request, Account& account);
  void changeServer(Account& account);  // sends him to the other one
  void send(Connection& connection, int command, int sequence, const Value& data, double afterMs = 0,
            std::optional<int> lane = {});
  void breakLater();
  void surpriseLater();
  std::vector<Ref<Connection>> loggedIn(const Account* account = nullptr) const;

  TcpServer accountServer_, gameServers_[2];
  std::vector<Ref<Connection>> connections_;
  std::map<std::string, Account> accounts_;
  std::map<int, Script> scripts_;
  std::map<int, Value> accountScripts_;
  std::mt19937 chance_{std::random_device{}()};
  std::optional<Rough> rough_;
  int refusals_ = 0;
  Scope scope_;
};
