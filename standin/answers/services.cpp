// What else a client talks to on the web: the log's collector, and the YB store's server.
#include "base/Slots.h"
#include "codec/Json.h"
#include "codec/Md5.h"
#include "device/Files.h"
#include "device/Http.h"
#include "standin/Web.h"
#include "utils/Settings.h"

namespace answers::services {
// Into the folder "logs" of the stand-in's storage.
Web::Reply collectLog(const Web::Request& asked, StandIn&) {
  auto form = asked.form;
  if (asked.path != "/" || form["filename"].empty()) return {"", 404};
  files::append(folders().storage + "/logs/" + http::encode(form["filename"]) + ".log", form["content"]);
  return {"ok"};
}

// The session "of-NAME" is that of the account NAME.
Web::Reply verifySession(const Web::Request& asked, StandIn&) {
  Value request = json::parse(asked.body);
  std::string sid = request["data"]["sid"].toText();
  bool valid = sid.starts_with("of-") && request["game"]["gameId"].toInt() == the<Settings>().ybGameId &&
               request["sign"].toText() == md5::hex("sid=" + sid + the<Settings>().ybApiKey);
  Value state = Value::map({{"code", valid ? 1 : 11}, {"msg", valid ? "" : "unknown session " + sid}});
  return {
      json::write(Value::map({{"state", state}, {"data", Value::map({{"accountId", valid ? sid.substr(3) : ""}})}}))};
}

const Web::Pages pages{{"/", collectLog}, {"/cp/account.verifySession", verifySession}};
}  // namespace answers::services
