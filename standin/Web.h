#pragma once
#include <map>
#include <optional>

#include "device/TcpServer.h"

class StandIn;

// The stand-in's HTTP server: `standIn.web`, or `account.web()`. A path is answered by what was `put` there, else by a
// file of a served folder, else by the page with the longest fitting prefix. A feature adds pages in a file of its own:
//
//   const Web::Pages pages{{"/log", [](const Web::Request& asked, StandIn&) { return Web::Reply{"ok"}; }}};
class Web {
 public:
  struct Request {
    std::string method, path;                 // the path without its query
    std::map<std::string, std::string> form;  // of the query and of a posted form
    std::string body;
  };
  struct Reply {
    std::string body;
    int status = 200;
  };
  using Page = std::function<std::optional<Reply>(const Request&, StandIn&)>;  // nothing is silence
  struct Pages {
    Pages(std::initializer_list<std::pair<const std::string, Page>> pages);
  };

  explicit Web(StandIn& standIn, int port = 0);

  std::string address() const;  // "http://127.0.0.1:8080"
  void put(const std::string& path, std::function<std::string()> content) { files_[path] = std::move(content); }
  void remove(const std::string& path, double afterMs = 0);
  void serve(const std::string& folder) { folders_.push_back(folder); }

 private:
  void read(TcpClient& client);
  std::optional<Reply> answer(const Request& request);

  StandIn& standIn_;
  TcpServer server_;
  std::map<TcpClient*, Ref<TcpClient>> clients_;
  std::map<std::string, std::function<std::string()>> files_;
  std::vector<std::string> folders_;
  Scope scope_;
};
