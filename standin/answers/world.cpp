/*
 * Lists the cities that a client can choose and sets the account's home to the one it asks for,
 * both from the CityInfoStatic table.
 */
#include "model/Cmd.h"
#include "model/table/CityInfo.h"
#include "standin/Answers.h"

namespace answers::world {
// The last city of each nation hasn't opened yet.
Value openServers(const Value&, Account&) {
  List open;
  for (const auto& nation : CityInfoStatic::serverArr())
    for (const auto& city : nation->childServers) {
      auto entry = make<ServerVO>();
      entry->code = city->code;
      if (city != nation->childServers.back()) open.push_back(entry);
    }
  return make<List>(std::move(open));
}

Value changeHome(const Value& asked, Account& account) {
  auto city = CityInfoStatic::getInfoByCode(asked.toText());
  // An unknown code, or that of a nation instead of a city, changes nothing and answers false.
  if (!city || city->isNation()) return false;
  account.role->atServer = city->serialNumber;
  account.role->atAServer = city->region;
  // If thisServer already is that city, only the two role fields above are written.
  if (account.role->thisServer != city->serialNumber) account.moveTo(city->serialNumber);
  return true;
}

const Answers answers{{Cmd::SERVER_LIST, openServers}, {Cmd::CHANGE_SERVER, changeHome}};
}  // namespace answers::world
